#include "aquarium/FeedFishVideoLayer.h"

#include "aquarium/Furnishing.h"
#include "data/AppSetting.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "kit/VideoOffer.h"
#include "kit/Words.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

static constexpr char Plate[] = "CommonResources/luckyCardGreenBtn.png";
static constexpr RowLook OnPlate { .fit = 100, .gap = 5 };

bool FeedFishVideoLayer::init()
{
    if (!Popup::init({ .picture = "AlertLayer/CommonLayerBG.pvr.ccz" }))
        return false;
    auto [width, height] = getVisibleSize();
    caption("Feed_Ad_Title").fit(268).on(panel()).at(width / 2, height - 44_px);
    closeButton(0.97f * width, 0.85f * height);
    picture("FeedFishVideoLayer/videoIcon.png").on(panel()).at(136_px, height - 228_px);
    paragraph("Feed_Ad_Tips", LabelStyle::Plain, 231, 0.92f, -3)
        .color(InkOnPaper)
        .on(panel())
        .at(width - 249_px, height - 196_px);
    addToggle({ width - 249_px, height - 316_px });

    Point place { width / 2, height - 436_px };
    m_watch.button
        = captionButton(Plate, videoRow("Feed_Ad_Btn", OnPlate), [this] { watch(); }).cascading().on(menu()).at(place);
    m_watch.waiting = buttonFace(Plate, waitingRow(OnPlate)).on(panel()).at(place).hidden();

    m_video = VideoOffer::on(this,
        {
            .event = "Video_FeedFishSkipTime",
            .prepares = true,
            .started = [this] { m_watch.show(VideoButton::Look::Dimmed); },
            .unavailable =
                [this] {
                    playSound(SoundEffect::Button);
                    m_watch.show(VideoButton::Look::Waiting);
                },
            .completed = [this] { layerIsLock(); },
            .reward =
                [this] {
                    gameUser()->getFeedFishData()->canStartFeedingFish();
                    gameUser()->setUserDataChanged(true);
                    layerDismiss();
                },
            .closedEarly =
                [this] {
                    m_watch.show(VideoButton::Look::Ready);
                    VideoOffer::prepare();
                },
            .cached = [this] { m_watch.show(VideoButton::Look::Ready); },
        });
    return true;
}

void FeedFishVideoLayer::addToggle(Point place)
{
    auto state = [](bool ticked) -> MenuItem* {
        auto box = picture("FeedFishVideoLayer/box.png").cascadingOpacity();
        if (ticked)
            picture("FeedFishVideoLayer/selected.png").on(box).centred();
        auto text = caption("Feed_NoShow", LabelStyle::Plain).scale(0.8f).fit(159 / 0.8f).color(InkOnPaper);
        return put(PictureItem::create(row(5, { box, text }), nullptr)).cascadingOpacity();
    };
    auto toggled = [](Object* toggle) {
        playSound(SoundEffect::Button);
        appSetting()->setIsFeedAdLayerDisplay(static_cast<ToggleItem*>(toggle)->getSelectedIndex() == 0);
        gameUser()->setUserDataChanged(true);
    };
    auto toggle
        = put(ToggleItem::create({ state(false), state(true) }, toggled)).cascadingOpacity().on(menu()).at(place);
    toggle->setSelectedIndex(appSetting()->getIsFeedAdLayerDisplay() ? 0 : 1);
}

void FeedFishVideoLayer::watch()
{
    if (gameUser()->getFeedFishData()->checkFeedFishEnable())
        layerDismiss();
    else
        m_video->play();
}
