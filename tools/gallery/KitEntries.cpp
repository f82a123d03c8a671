/*
 * Shows the building blocks that popups and screens share. Four small classes fill in the kit's
 * popup bases, with just enough content to make them run, and are opened over the bowl by their
 * entries. Two further entries lay loose pieces out on one scene: the counters on a menu, and the
 * count-downs, tabs and motions side by side. Pieces that react later do so through callbacks, so
 * what these capture has to be still there when they run.
 */
#include "kit/Countdown.h"
#include "kit/LockSprite.h"
#include "kit/Motions.h"
#include "kit/TabSwitch.h"
#include "kit/VideoOffer.h"
#include "kit/Words.h"
#include "kit/counters/CounterItems.h"
#include "kit/popups/HelpLayer.h"
#include "kit/popups/UnlockPopup.h"
#include "kit/rewards/RewardPopup.h"
#include "kit/rewards/ShellBonusSprite.h"
#include "media/GameAnimationType.h"
#include "stage/base/Clock.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"

using namespace quorvane;
using namespace stage;

namespace gallery {
namespace {

constexpr char GreenButton[] = "CommonResources/btn_Green.png";

// Pays for a video.
class Gift : public Popup {
public:
    // Sets up the panel first and the video offer last, because the offer takes over the two
    // button faces and the reward made before it.
    void init()
    {
        Popup::init({ .picture = "AlertLayer/QuitLayerBG.pvr.ccz", .blur = true });
        auto [width, height] = getVisibleSize();
        label("A Gift", LabelStyle::Title).scale(0.8f).on(panel()).at(width / 2, height - 48_px);
        closeButton(0.95f * width, height - 40_px);
        auto gold
            = put(GoldSprite::create(GoldSpFrom::Bonus)).on(panel()).at(inPanel(counterSpot(140_px, 40_px, 100_px)));
        picture("CommonResources/goldBig.png").on(panel()).centred();

        Point spot { width / 2, 96_px };
        // Reads m_video through this at the press. The member is still null here and is set at the
        // end of init(), so capturing its value would keep the null.
        auto play = [this] { m_video->play(); };
        auto watch = captionButton(GreenButton, videoRow("TutorialOK_Btn"), play, 20).on(menu()).at(spot);
        // Shares its spot with the button above and starts hidden; the offer is given both faces
        // to switch between.
        auto waiting = buttonFace(GreenButton, waitingRow()).on(panel()).at(spot).hidden();
        // Pays 150 gold from the middle of the window, then makes the button ready again, so that
        // the gift can be taken more than once.
        auto reward = [=, this] {
            gold->showClaimGoldAction(150, windowCentre());
            m_video->showButton(VideoButton::Look::Ready);
        };
        m_video = VideoOffer::on(this, { .button = { watch, waiting }, .reward = reward });
    }

private:
    VideoOffer* m_video = nullptr;
};

class Help : public HelpLayer {
public:
    // Only describes the content: one row of three steps and a tip. HelpLayer builds and runs the
    // popup from that.
    void init()
    {
        return HelpLayer::init({ .picture = "AlertLayer/HelpLayerBG_Lagoon.webp",
            .title = "SeashellsHelp_Title",
            .steps = { { winLevels("SeashellsHelp_Beat_Des"), { picture("CommonResources/goldBig.png"), "Score_Des" },
                { picture("CommonResources/shellBig.png"), "Moves_Des" } } },
            .tip = { picture("CommonResources/gold.png"), "SeaMonster_Help_Draw3" } });
    }
};

// Fills the hooks that RewardPopup leaves to its heirs: the rewards pop in, and the call to tap
// appears once the panel has arrived. The empty announce() leaves that hook without any effect.
class Rewards : public RewardPopup {
public:
    void init()
    {
        std::vector<RewardItem*> items;
        // Even places get gold and odd ones shells, so the usual three are gold, shell, gold. Zero
        // or a negative subject leaves the list empty.
        for (int i = 0; i < number(3); ++i)
            items.push_back(
                RewardItem::create(picture(i % 2 ? "CommonResources/shellBig.png" : "CommonResources/goldBig.png")));
        return RewardPopup::init({ .shadow = 0.8f }, "TutorialCompleted_Title", items);
    }

private:
    void showStarted() override { rewards()->popIn(0.3f, SoundEffect::CollectionBonus); }
    void panelArrived() override { showTapToContinue(); }
    void announce() override { }
};

// Plays an unlocking by itself, without a tap. The lock is a child of the fish, so it is placed
// relative to it and moves along with it.
class Unlock : public UnlockPopup {
public:
    void init()
    {
        Popup::init({ .shadow = 0.2f, .blur = true, .animation = QVAlertAnimation::Fade });
        m_fish = fishPicture(1).on(this, 1).centred();
        m_lock = put(LockSprite::create()).scale(0.5f).on(m_fish, 1).within(0.5f, 0.2f);
        m_lock->hop();
        // Leaves the lock two seconds to hop. The throw starts together with the breaking but is
        // handed LockSprite::UntilOpen, so that the fish is timed by the lock.
        scheduleOnce("throw", 2, [this] {
            m_lock->breakOpen();
            throwToTab(m_fish, 0, 0.2f, LockSprite::UntilOpen);
        });
    }

private:
    Node* m_fish = nullptr;
    LockSprite* m_lock = nullptr;
};

}

static Entry gift("Popup", "one that pays for a video", [] { return opened(make<Gift>()); });
static Entry help("HelpLayer", "steps that grow in, then a tap", [] { return opened(make<Help>()); });
static Entry rewards("RewardPopup", "SUBJECT rewards, which a tap sends away", [] { return opened(make<Rewards>()); });
static Entry unlock("UnlockPopup", "a lock breaks and the fish jumps away", [] { return opened(make<Unlock>()); });

static Entry counters("counters", "gold, shells and crystals; the first pays when pressed", "month", [] {
    Node* root = overBowl();
    // The menu sits at the origin, so its items' positions can be read as those on the scene.
    auto menu = put(Menu::create()).on(root, 1).at(0, 0);
    // The menu item passes itself as the argument, which is why it can be cast back to the counter
    // that was pressed.
    auto pay = [](Object* item) { as<GoldItemSprite>(item)->showClaimGoldAction(1500, windowCentre()); };
    // Pressed once right here, so the payment of 1500 shows without a tap.
    put(GoldItemSprite::create(pay)).on(menu).at(130, 740)->activate();
    put(ShellItemSprite::create(nullptr)).on(menu).at(350, 740);
    put(CrystalItemSprite::create(nullptr)).on(menu).at(130, 660)->showRedPointSprite();
    put(GoldSprite::create(GoldSpFrom::Shop)).on(root).at(350, 660);
    put(ShellBonusSprite::create(12)).on(root).at(240, 150);
    return root;
});

static Entry pieces("kit", "count-downs, tabs, motions, a tip", [] {
    Node* root = overBowl();
    rig(GameAnimationType::Clock).on(root).at(150, 720);
    // The end is fixed once, when the closure is made, and each call works out what remains. It
    // begins at 3725 seconds, which is 1 hour, 2 minutes and 5 seconds.
    countdown({ .digits = "CommonResources/topNum/", .left = [end = wallTime() + 3725] { return secondsUntil(end); } })
        .on(root)
        .at(240, 720);
    // The callback needs the switch that create() has yet to return. Both share this cell, which
    // is filled by the next statement and read when a tab is tapped; the closure's copy keeps it
    // alive after this function ends.
    auto tabs = std::make_shared<TabSwitch*>();
    *tabs = put(TabSwitch::create({ 400, 70 }, [=](int tab) { (*tabs)->select(tab); })).on(root).at(240, 620);
    // The two tabs are centred at 100 and 300, which halves the width of 400. One is selected only
    // after both have been added.
    for (int tab : { 0, 1 }) {
        (*tabs)->addTab(tab, { 100.0f + 200 * float(tab), 35 }, picture("CommonResources/luckyCardBlueBtn.png"),
            picture("CommonResources/luckyCardGreenBtn.png"));
    }
    (*tabs)->select(0);
    redPoint().on(root).at(80, 500);
    picture("CommonResources/gold.png").on(root).at(180, 500).run(breathe());
    // Starts at scale 0 so that it isn't seen before it pops in.
    picture("CommonResources/shell.png").on(root).at(280, 500).scale(0).run(sequence(popIn(), wait(2), popOut()));
    digits("A25", "CommonResources/goldBonusNum/").on(root).at(390, 470).run(sequence(wait(1), floatAway()));
    buttonFace(GreenButton, waitingRow()).on(root).at(240, 400);
    risingTip(gameText("Loading_Btn")).on(root).at(240, 250);
    return root;
});

}
