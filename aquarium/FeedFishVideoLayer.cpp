/*
 * Fills a notice popup with a small feeding scene, a toggle for showing the offer again and a
 * button that starts a video. The video's reward goes to the feeding data, marks the change and
 * closes the popup. Pressing the button first asks whether feeding is possible already, and then
 * closes without a video. The toggle writes its choice to the app settings as soon as it is
 * pressed.
 */
#include "aquarium/FeedFishVideoLayer.h"

#include "data/AppSetting.h"
#include "data/SaveNow.h"
#include "data/aquarium/FeedFishData.h"
#include "kit/Ink.h"
#include "kit/Turning.h"
#include "kit/VideoOffer.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

static constexpr char Plate[] = "CommonResources/doubleBtn.png";
static constexpr RowLook OnPlate { .fit = 146, .gap = 5 };

// In the scene: where the flakes sink to, and the fish that gather there.
static constexpr Point Food { 280, 76 };
namespace {
struct Hungry {
    FishID fish;
    Point place;
    // In authored pixels.
    float size;
    float tilt;
};
}
static constexpr Hungry Gathering[]
    = { { 5, { 128, 268 }, 150, 14 }, { 1, { 440, 124 }, 190, 12 }, { 2, { 142, 128 }, 210, -10 } };

void FeedFishVideoLayer::init()
{
    build("Feed_Ad_Title");
    addCloseButton();
    showHungryFish();
    say("Feed_Ad_Tips", makeToggle(), menu());

    Point place = buttonPlace();
    auto watching
        = captionButton(Plate, videoRow("Feed_Ad_Btn", OnPlate), [this] { watch(); }).cascading().on(menu()).at(place);
    // Stands in the same place as the watching button and starts hidden, so the two faces don't
    // lie on top of each other.
    auto waiting = buttonFace(Plate, waitingRow(OnPlate)).on(panel()).at(place).hidden();
    m_video = VideoOffer::on(this,
        {
            .event = "Video_FeedFishSkipTime",
            .prepares = true,
            .button = { watching, waiting },
            .unavailable = [] { playSound(SoundEffect::Button); },
            .completed = [this] { layerIsLock(); },
            .reward =
                [this] {
                    feedFishData()->canStartFeedingFish();
                    markChanged();
                    layerDismiss();
                },
            .closedEarly = VideoOffer::prepare,
        });
}

void FeedFishVideoLayer::showHungryFish()
{
    facing(rig("GameEffect/FeedFishOffer/FeedFishOffer"), Food);
    for (auto [id, place, size, tilt] : Gathering) {
        // Fish to the right of the food are turned round to face it: the one at 440 is, with the
        // food at 280, while those at 128 and 142 are not.
        auto fish = fishPicture(id, authored(size), "Eat");
        facing(place.x > Food.x ? turnedRound(fish) : fish, place).rotated(onward() * tilt);
    }
}

Node* FeedFishVideoLayer::makeToggle()
{
    // Builds a whole row for either state, because a node can hang under only one parent.
    auto state = [](bool ticked) -> MenuItem* {
        auto box = picture("FeedFishVideoLayer/box.png").cascadingOpacity();
        if (ticked)
            picture("FeedFishVideoLayer/selected.png").on(box).centred();
        auto text = caption("Feed_NoShow", LabelStyle::Plain).scale(0.8f).fit(480_px).color(InkOnPaper);
        return put(PictureItem::create(readingRow(8, { box, text }), nullptr)).cascadingOpacity();
    };
    auto toggled = [](Object* toggle) {
        playSound(SoundEffect::Button);
        // Index 0 is the box without a tick and means that the offer goes on being shown. The
        // order of the two states in the ToggleItem must match this and the starting index below.
        appSetting()->setIsFeedAdLayerDisplay(static_cast<ToggleItem*>(toggle)->getSelectedIndex() == 0);
        markChanged();
    };
    auto toggle = put(ToggleItem::create({ state(false), state(true) }, toggled)).cascadingOpacity();
    toggle->setSelectedIndex(appSetting()->getIsFeedAdLayerDisplay() ? 0 : 1);
    return toggle;
}

void FeedFishVideoLayer::watch()
{
    // The wait may have run out while the popup stood open, and then there is nothing left for a
    // video to skip.
    if (feedFishData()->checkFeedFishEnable())
        layerDismiss();
    else
        m_video->play();
}
