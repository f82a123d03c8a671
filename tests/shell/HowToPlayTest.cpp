/*
 * Plays the how-to-play guide by touch, opened in three ways: alone in an emptied scene, from the
 * settings of the hub and of a level, and over the first level. The fixture opens and closes the
 * guide, while inherited helpers follow its hints up to a given step. The tests then compare the
 * guide step, the stored guide mark and the layers that are left on the screen.
 */
#include "cardgame/howtoplay/GuideGameLayer.h"
#include "data/AppSetting.h"
#include "data/tutorial/GuideMark.h"
#include "hub/settings/SettingLayer.h"
#include "shell/level/GameLayer.h"
#include "shell/root/GameBGLayer.h"
#include "tests/support/AtGuidedTable.h"

using namespace stage;

namespace {

class HowToPlay : public AtGuidedTable {
protected:
    static GuideMark* marks() { return guideMark(); }
    void openAlone()
    {
        // Clears away a guide from an earlier pass, so that a test can open one in a loop and
        // start again from its first step.
        scene->removeAllChildren();
        GuideGameLayer::openIn(scene);
        settle();
    }
    void openFromSettings()
    {
        // The settings stay open beneath the guide, so a later call finds them already scrolled
        // and goes straight to the row.
        if (!find<SettingLayer>()) {
            tapOn("CommonResources/setting.png");
            ASSERT_TRUE(untilShown<SettingLayer>());
            Point row = middleOf(showing("Setting_QuickPlay"));
            drag(row, row + Point { 0, 220 }, 2);
            play(2);
        }
        tapOn("Setting_HowToPlay");
        ASSERT_TRUE(untilShown<GuideGameLayer>());
    }
    void playAndConfirm()
    {
        followHintsTo();
        ASSERT_TRUE(until([this] { return showing("TutorialCompleted_Title"); }));
        // Where the settings below have their rows.
        tap(windowCentre());
        tapOn("TutorialOK_Btn");
        EXPECT_FALSE(find<GuideGameLayer>());
    }
};

}

TEST_F(HowToPlay, IsPlayedAndSkippedFromBothSettings)
{
    launch();
    play(2);
    for (bool inLevel : { false, true }) {
        SCOPED_TRACE(inLevel);
        if (inLevel) {
            find<GameBGLayer>()->MainMenuLayerDelegate_PlayGame();
            play(7);
        }
        openFromSettings();
        playAndConfirm();
        openFromSettings();
        play(1);
        tapOn("Tutorial_Skip");
        EXPECT_FALSE(find<GuideGameLayer>());

        openFromSettings();
        backKey();
        // The back key closes the guide over the hub but not over the level. The settings beneath
        // remain in both.
        EXPECT_EQ(bool(find<GuideGameLayer>()), inLevel);
        EXPECT_TRUE(find<SettingLayer>());
    }
}

TEST_F(HowToPlay, CoversTheFirstLevelUntilItIsSkipped)
{
    launch();
    // Cleared after the launch and before the level is entered, since this mark decides whether
    // the guide covers it.
    marks()->setDidGuideHowToPlay(false);
    find<GameBGLayer>()->MainMenuLayerDelegate_PlayGame();
    ASSERT_TRUE(untilShown<GuideGameLayer>());
    play(1);
    // Cleared first, so that the flag found below must come from the skip.
    gameUser()->setUserDataChanged(false);
    tapOn("Tutorial_Skip");
    EXPECT_TRUE(marks()->getDidGuideHowToPlay() && gameUser()->getUserDataChanged());
    EXPECT_FALSE(find<CardLayer>()->getIsLock());
    EXPECT_EQ(gameUser()->getGameData()->getMoves(), 0);
}

TEST_F(HowToPlay, OnlyTheBrightCardMovesAndTheDeckWaitsForItsStep)
{
    openAlone();
    followHintsTo(1);
    int stock = deal()->getDeckStackRemainNum();
    // A shaded ace, the deck, and the card that has just gone up.
    for (Point place : { placeOf(Hearts, Ace), table()->layout().getPosForIndex_Deck(), placeOf(Spades, Ace) }) {
        tap(place);
        settle();
    }
    drag(placeOf(Clubs, King), table()->layout().getPosForIndex_Table(0));
    settle();
    EXPECT_EQ(table()->getGuideStep(), 1);
    EXPECT_EQ(deal()->getDeckStackRemainNum(), stock);
}

TEST_F(HowToPlay, AcesAndTheKingMayGoToAnyEmptyPileWhateverTheSettings)
{
    // Two opposite setups: pile 2 with hints and quick play on and the left hand off, then pile 5
    // with all three the other way round.
    for (auto [pile, helped] : { std::pair(2, true), std::pair(5, false) }) {
        SCOPED_TRACE(pile);
        appSetting()->setAutoHintsEnable(helped);
        appSetting()->setQuickPlayEnable(helped);
        appSetting()->setLeftHandEnable(!helped);
        openAlone();
        // The aces may go to any, too.
        drag(placeOf(Spades, Ace), table()->layout().getPosForIndex_Suit(helped ? 7 : 8));
        followHintsTo(8);
        EXPECT_EQ(table()->getGuideStep(), 8);
        drag(placeOf(Spades, King), table()->layout().getPosForIndex_Table(pile));
        settle();
        ASSERT_EQ(table()->getGuideStep(), 9);

        followHintsTo(11);
        followHint();
        // With the helps on, the game finishes by itself after the last hint. Without them the
        // button has to be tapped.
        if (!helped)
            tapOn("GameAutoCompleted");
        EXPECT_FALSE(showing("Tutorial_Skip"));
        EXPECT_TRUE(until([this] { return showing("TutorialCompleted_Title"); }));
    }
}
