#include "daily/FreeCoinsLayer.h"

#include "daily/DailyWords.h"
#include "kit/VideoOffer.h"
#include "kit/counters/GoldSprite.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr RowLook OnPlate { .scale = 0.93f, .fit = 105 / 0.93f, .gap = 5 };

bool FreeCoinsLayer::init()
{
    if (!Popup::init({ .picture = "AlertLayer/DailyChallengeHelpLayerBG.pvr.ccz" }))
        return false;
    auto [width, height] = getVisibleSize();
    m_counter
        = put(GoldSprite::create(GoldSpFrom::Bonus)).on(panel(), 10).at(inPanel(counterSpot(140_px, 40_px, 100_px)));
    closeButton(0.97f * width, 0.85f * height);
    caption("FreeCoins_Title").fit(205).on(panel()).at(width / 2, 0.922f * height);
    picture("FreeCoinsLayer/gold.png").on(panel()).at(heapPlace());
    digits(format("A%d", Gold), "FreeCoinsLayer/Num/", -2).on(panel()).at(width / 2, height - 122_px);
    caption("FreeCoins_Des").scale(0.69f).fit(340 / 0.69f).on(panel()).at(width / 2, height - 378_px);

    auto watch = [this] {
        playSound(SoundEffect::Button);
        m_video->play();
    };
    Point place { width / 2, height - 468_px };
    m_watch.button
        = captionButton(GreenPlate, videoRow("FreeCoins_Watch_Btn", OnPlate), watch, 20).on(menu()).at(place);
    m_watch.waiting = buttonFace(GreenPlate, waitingRow(OnPlate)).on(panel()).at(place).hidden();
    addVideo();
    return m_counter;
}

Point FreeCoinsLayer::heapPlace() const { return { getVisibleSize().width / 2, getVisibleSize().height - 250_px }; }

void FreeCoinsLayer::addVideo()
{
    using enum VideoButton::Look;
    m_video = VideoOffer::on(this,
        {
            .event = "Video_FreeCoins",
            .started = [this] { m_watch.show(Dimmed); },
            .unavailable = [this] { m_watch.show(Waiting); },
            .completed = [this] { layerIsLock(); },
            .reward = [this] { startGoldBonusAction(); },
            .closedEarly =
                [this] {
                    m_watch.show(Ready);
                    VideoOffer::prepare();
                },
            .cached = [this] { m_watch.show(m_isPaying ? Gone : Ready); },
        });
}

void FreeCoinsLayer::startGoldBonusAction()
{
    m_isPaying = true;
    m_watch.show(VideoButton::Look::Gone);
    float flight = m_counter->showClaimGoldAction(Gold, panel()->worldPoint(heapPlace()));
    run(sequence(wait(flight), call([this] { dismiss(); })));
}
