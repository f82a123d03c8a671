/*
 * Offers a fixed sum of gold for watching a video. init lays out the panel and two faces of one
 * button, ready and waiting, at the same place, and hands both to the video offer. The offer's
 * reward callback starts the payment, which sends the coins to the counter and dismisses the popup
 * after their flight.
 */
#include "daily/FreeCoinsLayer.h"

#include "kit/Click.h"
#include "kit/Ink.h"
#include "kit/Paragraph.h"
#include "kit/VideoOffer.h"
#include "kit/Words.h"
#include "kit/counters/GoldSprite.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr char WatchPlate[] = "CommonResources/penguinUnlockBtn.png";
static constexpr RowLook OnPlate { .fit = 150, .gap = 9 };
// In pixels from the panel's top.
static constexpr float AmountLine = 196, HeapLine = 354, TextLine = 654, ButtonLine = 774;

bool FreeCoinsLayer::init()
{
    Popup::init({ .picture = "AlertLayer/ThemesLayerBG.webp" });
    m_counter
        = put(GoldSprite::create(GoldSpFrom::Bonus)).on(panel(), 10).at(inPanel(counterSpot(156_px, 52_px, 112_px)));
    closeButtonByTitle();
    showTitle("FreeCoins_Title");
    picture("FreeCoinsLayer/gold.png").on(panel()).at(belowTop(HeapLine));
    digits(format("A%d", Gold), "FreeCoinsLayer/Num/", -2).on(panel()).at(belowTop(AmountLine));
    paragraph("FreeCoins_Des", LabelStyle::Plain, 600_px, 0.9f).color(InkOnPaper).on(panel()).at(belowTop(TextLine));

    // Reads m_video when pressed, not now, so it can be made before the offer that needs the
    // button.
    auto play = withClick([this] { m_video->play(); });
    Point place = belowTop(ButtonLine);
    auto watch = captionButton(WatchPlate, videoRow("FreeCoins_Watch_Btn", OnPlate), play, 20).on(menu()).at(place);
    auto waiting = buttonFace(WatchPlate, waitingRow(OnPlate)).on(panel()).at(place).hidden();
    m_video = VideoOffer::on(this,
        {
            .event = "Video_FreeCoins",
            .button = { watch, waiting },
            .completed = [this] { layerIsLock(); },
            .reward = [this] { startGoldBonusAction(); },
            .closedEarly = VideoOffer::prepare,
        });
    // The payment runs through the counter, so init reports failure without one.
    return m_counter;
}

void FreeCoinsLayer::startGoldBonusAction()
{
    // Set before the coins fly: from here on canClose refuses, and only the dismissal below ends
    // the popup.
    m_isPaying = true;
    m_video->showButton(VideoButton::Look::Gone);
    float flight = m_counter->showClaimGoldAction(Gold, panel()->worldPoint(belowTop(HeapLine)));
    run(sequence(wait(flight), call([this] { dismiss(); })));
}
