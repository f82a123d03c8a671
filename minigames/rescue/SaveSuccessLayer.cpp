/*
 * Plays the finale as a chain of timed steps: the freed fish, then the banner with islet and
 * friends, then fireworks, and last the prompt. init() prepares only what must be there from the
 * start, and showStarted() sets off the rest. A tap reports Home.
 */
#include "minigames/rescue/SaveSuccessLayer.h"

#include "kit/Motions.h"
#include "kit/Turning.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr int BannerZ = 1, FishZ = 2, FireworksZ = 3;
// The clown floats so far above his origin.
static constexpr float ClownMiddle = 66;
// In authored pixels from the window's middle.
static constexpr Point Islet { 0, -64 };
static constexpr float Banner = 400, FriendSize = 150;
static constexpr std::pair<FishID, Point> Friends[] { { 1, { -262, 190 } }, { 5, { 268, 206 } }, { 3, { -280, 24 } },
    { 6, { 286, 44 } } };

void SaveSuccessLayer::init(Point stone)
{
    Popup::init({ .size = authored(Size { 650, 900 }),
        .shadow = 0,
        .blur = true,
        .z = 5,
        .animation = QVAlertAnimation::None,
        .showsLate = true });
    m_stone = stone;
    m_prompt = tapPrompt().on(panel()).within(0.5f, 0);
    // Hidden until showBanner() fades it in, so that the fish's jump begins over the plain screen.
    put(backdrop()).opacity(0);
}

void SaveSuccessLayer::showStarted()
{
    // Counted from the start, the fish comes at 0.2 seconds, the banner at 0.4, the fireworks at
    // 1.0 and the prompt at 1.2. finishShow() waits for the prompt.
    run(sequence(wait(0.2), call([this] { showFish(); }), wait(0.2), call([this] { showBanner(); }), wait(0.6),
        call([this] { showFireFlower(); }), wait(0.2), call([this] {
            m_prompt->bounceIn(1.05f, 0.97f, breathe(1, 0.95f));
            finishShow();
        })));
}

void SaveSuccessLayer::showFish()
{
    // His origin lies 66 below his middle, so it goes to 25 - 66 = -41, and his body ends up 25
    // above the window's middle.
    Point middle = windowCentre() + Point { 0, 25 - ClownMiddle };
    auto fish = rig(GameAnimationType::ClownGuide, "Clown_Praise").scale(0.25f).on(this, FishZ).at(m_stone);
    // A child of the fish, so the light jumps and grows with him from behind.
    rig(GameAnimationType::AquariumUnlockLight).scale(0.56f).on(fish, -1).at(0, ClownMiddle);
    fish.run(sequence(
        together(jumpTo(0.6, middle, 230, 1), scaleTo(0.6, 1)), scaleTo(0.15, 1.05f, 0.95f), scaleTo(0.15, 1)));
}

void SaveSuccessLayer::showIslet()
{
    // One parent for both rigs, so that a single fade brings them in together.
    auto islet = put(Node::create()).cascadingOpacity().on(this, BannerZ).at(windowCentre() + authored(Islet));
    rig("GameEffect/RewardStage/RewardStage").on(islet).at(0, 0);
    rig("SaveFishEffect/SaveFish_Rubble/SaveFish_Rubble").on(islet).at(0, 0);
    islet.opacity(0).run(fadeIn(0.3));
}

// They swim in from both sides to greet him.
void SaveSuccessLayer::showFriends()
{
    // The four friends set out 0.12 seconds apart, at 0.3, 0.42, 0.54 and 0.66.
    for (double delay = 0.3; auto [id, spot] : Friends) {
        // Each starts 200 further out on its own side and 40 lower, so the friend at -262 comes
        // from the left.
        Point place = windowCentre() + authored(spot), away { spot.x < 0 ? -200.0f : 200.0f, -40 };
        auto fish = fishPicture(id, authored(FriendSize)).on(this, FishZ).at(place + away);
        // The friends on the right are turned, so that the two sides face opposite ways.
        if (spot.x > 0)
            turnedRound(fish);
        fish.run(sequence(wait(delay), moveTo(0.7, place).eased(sineOut)));
        delay += 0.12;
    }
}

void SaveSuccessLayer::showBanner()
{
    showIslet();
    showFriends();
    Point top = windowCentre() + Point { 0, authored(Banner) };
    rig("SaveFishEffect/SaveFish_Win/SaveFish_Win", "active", false).on(this, BannerZ).at(top);
    if (auto title = caption("SaveFish_Saved", LabelStyle::Title).scale(0.85f).fit(476_px).on(this, BannerZ).at(top))
        title.run(sequence(wait(0.15), popIn(title->getScale()))).scale(0);
    getShadowLayer()->run(fadeTo(0.4, 183));
    put(backdrop()).run(fadeIn(0.3));
    playSound(SoundEffect::GameSuccessWow);
}

void SaveSuccessLayer::showFireFlower()
{
    flash("GameEffect/MiniGameFlower/MiniGameFlower", "active", 1.6)
        .on(this, FireworksZ)
        .at(windowCentre() + Point { 0, 10 });
}

bool SaveSuccessLayer::onTouchBegan(Touch*)
{
    layerDismiss();
    return true;
}

void SaveSuccessLayer::goAway()
{
    // Nothing is animated away and didDismissActionDone() is not called, so the popup stays up
    // while the owner goes home.
    setIsDismissing(true);
    report(Home);
}
