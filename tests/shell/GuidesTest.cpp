/*
 * Leads a new player through the guides by doing whatever the screen asks for, until the first
 * real level takes touches. The driver looks at the scene in each turn, does one thing and notes
 * its name, so a test can compare the whole way with FirstMinutes or stop after any step and
 * restart. Other tests open a single guide over the hub of a player who has seen the rest, and
 * check which touches it lets through, what it marks as done and whether the hub is free again.
 * Each button that a guide copies must also lie on the real one.
 */
#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/unlocks/FishUnlockLayer.h"
#include "data/tutorial/GuideMark.h"
#include "hub/settings/QuitLayer.h"
#include "kit/guides/GuideLayer.h"
#include "minigames/MiniSuccessLayer.h"
#include "minigames/line/LineEatFishLayer.h"
#include "minigames/line/LineFishSprite.h"
#include "minigames/rescue/SaveHummerLayer.h"
#include "minigames/rescue/SaveSuccessLayer.h"
#include "shell/level/GameLayer.h"
#include "shell/root/GameBGLayer.h"
#include "shell/root/TransitionsLayer.h"
#include "tests/support/AtGuidedTable.h"
#include "tests/support/Copies.h"
#include "tools/month/Profiles.h"

using namespace quorvane;
using namespace stage;

namespace {

class Guides : public AtGuidedTable {
protected:
    static GuideMark* marks() { return guideMark(); }
    static int fishInBowl() { return gameUser()->getInUseFishbowlData()->getAllFishCounts(); }
    GuideLayer* guide() const { return find<GuideLayer>(); }
    MainMenuLayer* hub() const { return find<MainMenuLayer>(); }
    bool guideWaits() const { return guide() && !guide()->getIsLock(); }
    // A guide or a locked bottom bar keeps the hub from taking touches, so tests wait for this
    // before they act on it.
    bool hubIsFree() const { return hub() && !guide() && !hub()->bottomBar()->isLocked(); }

    Node* pointer() const
    {
        // Only a rig that lies directly in the guide's content counts as the finger. One that is
        // nested deeper belongs to another part of the guide.
        auto rigs = findAll<SkeletonNode>(guide()->content());
        return rigs.empty() || rigs.back()->getParent() != guide()->content() ? nullptr : rigs.back();
    }
    // The copy, or else where the finger points.
    void pressWhatIsShown()
    {
        ASSERT_TRUE(until([this] { return guideWaits() && (find<MenuItem>(guide()->menu()) || pointer()); }));
        // Gives the guide time to come to rest before places are compared and touched.
        play(0.8);
        auto* copy = find<MenuItem>(guide()->menu());
        // Without a copy the touch goes to the origin of the finger's rig.
        if (!copy)
            return tap(pointer()->worldPoint({}));
        EXPECT_LT(distanceToRealOne(copy, hub()), 1) << typeid(*copy).name() << " of guide " << int(guide()->kind());
        tapOn(copy);
    }
    // Over the hub of a player who needs no other.
    void openOverHub(GuideKind kind)
    {
        launch();
        ASSERT_TRUE(until([this] { return hubIsFree(); }));
        // Cleared here, so that a test which finds the mark set later knows that the guide has set
        // it.
        marks()->setDidGuideMEAquariumShop(false);
        hub()->chain().reopen();
        ASSERT_TRUE(hub()->guides().show(kind));
    }

    // One thing that a new player is led to do. Answers its name; none while he has to wait.
    std::string doWhatIsAsked()
    {
        if (find<TransitionsLayer>())
            return "";
        if (guideWaits()) {
            // The name is put together before the touch, since the touch may close the guide.
            std::string name = format("guide %d", int(guide()->kind()));
            pressWhatIsShown();
            return name;
        }
        // The open tab of the hub is a popup too, but it must stay open. A popup under a guide is
        // left alone as well, because the guide takes the touches.
        if (auto* popup = find<Popup>(); popup && !guide() && !(hub() && popup == hub()->tabScreen()))
            return answer(popup);
        if (auto* game = find<LineEatFishLayer>(); game && !game->getIsLock()) {
            // One move only, with no name: the game is reported as done when its success layer is
            // answered.
            tapOn(game->getFishSpriteForIndex(game->getBoard().hint()->getFishID()));
        } else if (isPlayed() && !table()->getIsLock()) {
            // One tap in the middle, and then the hints are followed through the whole table, so
            // the rescue is a single step.
            tap(windowCentre());
            followHintsTo();
            return "rescue";
        } else if (hub() && !guide()) {
            // The tab of the cards, and once it is open, Play.
            auto* closed = showing("MainMenu/play.png", hub()->bottomBar());
            tap(closed ? middleOf(closed) : Point { windowCentre().x, 40 });
        }
        return "";
    }
    std::string answer(Popup* popup)
    {
        // While it moves, nothing is touched; the next turn tries again.
        if (popup->isMoving())
            return "";
        if (as<MiniSuccessLayer>(popup)) {
            tapOn("LuckyCard_Claim");
            untilGone<MiniGameLayer>();
            return "mini-game";
        }
        if (as<SaveHummerLayer>(popup) || as<SaveSuccessLayer>(popup))
            tap(windowCentre());
        else
            popup->onBackKey();
        return "";
    }
    // Until the first real level takes touches, or so many things are done.
    std::vector<std::string> playOn(size_t most = 99)
    {
        std::vector<std::string> done;
        // Should nothing lead on, the check below fails once turn reaches 400, at least 120
        // seconds of play, and HasFailure then ends the loop instead of letting it run for ever.
        for (int turn = 0; done.size() < most && !HasFailure(); ++turn) {
            if (find<GameLayer>() && !find<CardLayer>()->getIsLock())
                break;
            EXPECT_LT(turn, 400) << "a dead end after " << testing::PrintToString(done);
            if (auto name = doWhatIsAsked(); !name.empty())
                done.push_back(name);
            play(0.3);
        }
        return done;
    }
    void expectArrived()
    {
        // A level without the guided table is the first real one.
        EXPECT_TRUE(find<GameLayer>() && !table());
        EXPECT_EQ(fishInBowl(), 1);
        // Gold that has been won but not yet added to the purse counts too, so the sum is 1000
        // whether or not it has arrived. A purchase or a reward that came twice after a restart
        // would change it.
        EXPECT_EQ(gameUser()->getGoldCoinsNum() + gameUser()->getGoldChangeNum(), 1500 - 800 + 300);
        EXPECT_EQ(gameUser()->getFishDataInAllFishForID(2)->getSavedNum(), 1);
    }
};

struct Phone {
    Size pixels;
    int notch;
    QVLanguageType language;
};
void PrintTo(const Phone& phone, std::ostream* out) { *out << phone.pixels.height << " " << int(phone.language); }

class GuidesOn : public Guides, public testing::WithParamInterface<Phone> {
protected:
    void SetUp() override
    {
        Guides::SetUp();
        // Screen and language are set before the test launches, so the game is laid out for them
        // from its first frame.
        useScreen(GetParam().pixels, GetParam().notch);
        speak(GetParam().language);
    }
};

class GuidesEndedAfter : public Guides, public testing::WithParamInterface<int> { };

// One entry for each thing done, so a guide with several presses stands here several times: guide
// 3 takes three in a row. The number of entries also sets how many places GuidesEndedAfter stops
// at.
const std::vector<std::string> FirstMinutes { "guide 2", "guide 3", "guide 3", "guide 3", "guide 8", "guide 8",
    "mini-game", "guide 4", "rescue", "guide 9" };

}

TEST_P(GuidesOn, AFreshInstallIsLedToItsFirstLevel)
{
    launchWithGuides();
    EXPECT_EQ(playOn(), FirstMinutes);
    expectArrived();
}

TEST_P(GuidesOn, TheMapEventsBowlIsEntered)
{
    openOverHub(GuideKind::MapEventsBowl);
    pressWhatIsShown();
    pressWhatIsShown();
    // What is checked next has to come from the save, not from what was still in memory.
    restart();
    EXPECT_EQ(gameUser()->getFishbowlID(), MapEventsBowl);
    EXPECT_TRUE(marks()->getDidGuideMEAquariumShop());
}

TEST_P(GuidesOn, TheClownStaysInViewWhereverTheShopsIconStands)
{
    // At the head of its column, and below the collection's bar and three others.
    for (float belowTop : { 120.0f, 300.0f, 485.0f }) {
        // Opened without a hub, straight over the scene, with only the place of the icon given.
        auto* overlay
            = GuideLayer::open(GuideKind::MapEventsShop, scene, nullptr, { 50, windowSize().height - belowTop });
        play(1.5);
        EXPECT_GT(find<GuideSprite>()->boundingBox().y, 60) << belowTop;
        auto* bubble = showing("GuideLayer/textBGSm.png");
        // The middle plus half the height is the upper edge of the bubble, which must stay 50
        // points below the top.
        EXPECT_LT(middleOf(bubble).y + bubble->getContentSize().height / 2, windowSize().height - 50) << belowTop;
        // The next round searches the same scene and would otherwise find this clown again.
        overlay->removeFromParent();
    }
}

INSTANTIATE_TEST_SUITE_P(Phones, GuidesOn,
    testing::Values(Phone { { 768, 1280 }, 0, QVLanguageType::English },
        Phone { { 1080, 2340 }, 80, QVLanguageType::English }, Phone { { 1080, 1920 }, 0, QVLanguageType::Arabic }));

// Ended without a word, then with the save that the home key makes.
TEST_P(GuidesEndedAfter, AStepTheyStillLeadThere)
{
    launchWithGuides();
    // Two numbers share each step: 0 and 1 stop after the first, 18 and 19 after the tenth. The
    // odd one of each pair saves before the restart.
    playOn(size_t(GetParam() / 2 + 1));
    if (GetParam() % 2)
        DataSource::saveDataSource();
    restart();
    playOn();
    expectArrived();
}

// Ten steps, each without and with a save, make the numbers 0 to 19.
INSTANTIATE_TEST_SUITE_P(Steps, GuidesEndedAfter, testing::Range(0, 2 * int(FirstMinutes.size())));

TEST_F(Guides, NothingButTheCopyTakesATouchAndThatOnce)
{
    // Leaves the player with less than the fish costs. The guided purchase must still go through,
    // and may not take the gold below zero.
    gameUser()->addGoldCoinsNum(-1000);
    marks()->setDidGuideWelcome(true);
    launchWithGuides();
    ASSERT_TRUE(until([this] { return guideWaits(); }));
    // The settings, the tab at the bottom and the back key all lie outside the copy, so the guide
    // has to swallow them.
    tapOn("CommonResources/setting.png");
    tap(Point { windowCentre().x, 40 });
    backKey();
    play(1);
    EXPECT_TRUE(guideWaits() && !find<Popup>());

    pressWhatIsShown();
    pressWhatIsShown();
    ASSERT_TRUE(until([this] { return guideWaits(); }));
    // The place is noted first, because the button may be gone after the first touch. The second
    // touch on the same spot must not buy another fish.
    Point buy = middleOf(find<MenuItem>(guide()));
    tap(buy);
    tap(buy);
    play(3);
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 0) << "it sells for what the player has";
    EXPECT_EQ(fishInBowl(), 1);
}

TEST_F(Guides, TheWayToPlayIsMarkedForTheNextSaveWhereverItIsTouched)
{
    // The first place is the tab at the bottom, which starts a level. The second is away from it
    // and only closes the guide. Both have to mark it as done.
    for (Point place : { Point { 240, 40 }, Point { 240, 500 } }) {
        month::skipGuides();
        marks()->setDidGuideHomePlayGame(false);
        launchWithGuides();
        ASSERT_TRUE(until([this] { return guideWaits(); }));
        play(0.4);
        // Cleared just before the touch, so only the touch can have asked for the next save.
        gameUser()->setUserDataChanged(false);
        tap(place);
        EXPECT_TRUE(marks()->getDidGuideHomePlayGame() && gameUser()->getUserDataChanged());
        EXPECT_TRUE(until([&] { return place.y < 90 ? find<GameLayer>() != nullptr : hubIsFree(); }));
    }
}

TEST_F(Guides, TheFirstDecorationLeadsIntoItsShopAndTheBackKeyWorksAfterwards)
{
    launch();
    ASSERT_TRUE(until([this] { return hubIsFree(); }));
    marks()->setDidGuideBuyDecorations(false);
    gameUser()->getDecorationDataInAllForID(1)->setDecorationStatus(DecorationStatus::NotYetAnnounced);
    hub()->chain().reopen();
    hub()->doNextAction();
    ASSERT_TRUE(untilShown<FishUnlockLayer>());
    // More than one piece of news may come, so each is dismissed once it rests, until the guide
    // for decorations waits.
    ASSERT_TRUE(until([this] {
        if (auto* news = find<FishUnlockLayer>(); news && !news->isMoving())
            news->dismiss();
        return guideWaits();
    }));
    ASSERT_EQ(guide()->kind(), GuideKind::Decorations);

    pressWhatIsShown();
    ASSERT_TRUE(until([this] { return hubIsFree(); }));
    auto* shop = untilShown<FishShopLayer>();
    ASSERT_TRUE(shop);
    EXPECT_EQ(shop->getFishShopSelectedType(), FishShopSelectedType::Decorations);
    EXPECT_TRUE(marks()->getDidGuideBuyDecorations());
    // Were the hub still locked by the guide, the back key would not bring up the question about
    // quitting.
    backKey();
    EXPECT_TRUE(untilShown<QuitLayer>(1));
}

TEST_F(Guides, EveryWayOutOfAPanelFreesTheHub)
{
    // Three panels with two ways out each, and a fresh launch for every pair, so nothing that one
    // leaves open can hide a fault in the next.
    for (auto kind : { GuideKind::Fishbowls, GuideKind::NoRoomForFish, GuideKind::NoRoomForDecoration }) {
        for (bool confirms : { true, false }) {
            SCOPED_TRACE(format("%d %d", int(kind), confirms));
            launch();
            ASSERT_TRUE(until([this] { return hubIsFree(); }));
            if (kind == GuideKind::Fishbowls) {
                hub()->chain().reopen();
                hub()->guides().show(kind);
            } else if (kind == GuideKind::NoRoomForFish) {
                hub()->guides().showEventsFishFullTips(3001);
            } else {
                hub()->guides().showEventsDecorationFullTips(1001);
            }
            ASSERT_TRUE(until([this] { return guideWaits(); }));
            // The button of the panel merely closes it. The copy leads on: to the bowls from the
            // first panel, to the shop from the other two.
            confirms ? tapOn("GuideChangedAquarium_Btn") : pressWhatIsShown();
            EXPECT_TRUE(until([this] { return hubIsFree(); }));
            EXPECT_EQ(bool(find<AquariumLayer>()), !confirms && kind == GuideKind::Fishbowls);
            EXPECT_EQ(bool(find<FishShopLayer>()), !confirms && kind != GuideKind::Fishbowls);
        }
    }
}
