#pragma once

#include "data/minigames/MiniGameData.h"
#include "data/tutorial/GuideMark.h"
#include "hub/MainMenuLayer.h"
#include "tests/support/Game.h"

// The real game at its hub, for a player who has won one level and whom no guide interrupts.
class AtTheAquarium : public Game {
protected:
    AtTheAquarium()
    {
        auto* marks = guideMark();
        for (auto done :
            { &GuideMark::setDidGuideWelcome, &GuideMark::setDidGuideBuyFish, &GuideMark::setDidGuideBuySecondFish,
                &GuideMark::setDidGuideHomePlayGame, &GuideMark::setDidGuideBuyDecorations,
                &GuideMark::setDidGuideAquariumShop, &GuideMark::setDidGuideStartMiniGame })
            (marks->*done)(true);
        miniGameData()->miniLevelSuccess();
        kind(1)->setFishStatus(FishStatus::Listed);
    }

    static FishbowlData* bowl(FishbowlID id = 1) { return gameUser()->getFishbowlDataForKey(id); }
    static FishData* kind(FishID id) { return gameUser()->getFishDataInAllFishForID(id); }
    static int gold() { return gameUser()->getGoldCoinsNum(); }
    static int shells() { return gameUser()->getShellCoinsNum(); }
    static void own(int gold, int shells)
    {
        gameUser()->addGoldCoinsNum(gold - gameUser()->getGoldCoinsNum());
        gameUser()->addShellCoinsNum(shells - gameUser()->getShellCoinsNum());
    }
    // They are in the first bowl, and their stars have been celebrated.
    static void keep(const std::vector<FishID>& fish)
    {
        for (FishID id : fish)
            gameUser()->addNewFishToFishbowl(id);
        bowl()->addTotalExpNum();
        bowl()->setDidDisplayStarIndex(bowl()->setLastStarNum(false));
        gameUser()->checkAquariumStarLevel();
    }

    MainMenuLayer* hub() const { return find<MainMenuLayer>(); }
    bool untilHubIsFree()
    {
        return until([this] {
            return hub() && gameUser()->getFishTouchEnable() && !hub()->bottomBar()->isLocked()
                && !hub()->popups().common();
        });
    }
    void arrive()
    {
        launch();
        ASSERT_TRUE(untilHubIsFree());
    }
    // As a player leaves the game: what is not in the save is gone afterwards.
    void comeBackLater()
    {
        pass(60);
        leaveFor(1);
        restart();
        ASSERT_TRUE(untilHubIsFree());
    }
    // And waits until its list has come in.
    void openTab(MainBottomItemType tab)
    {
        tapOn(Tabs[tabIndex(tab)].closed);
        play(1.5);
    }
};
