#pragma once

#include "hub/MainMenuLayer.h"
#include "tests/support/Game.h"

#include <string>
#include <vector>

// The hub alone. The test stands in for the scene below it, and notes what that is asked.
class OnHub : public Game, MainMenuLayerDelegate {
protected:
    using Names = std::vector<std::string>;

    // Has seen every guide, and has won so few levels that nothing is due.
    void beQuietPlayer();
    void skipGuides();
    void winLevels(int count);

    void enter(MainMenuFrom from = MainMenuFrom::Normal);
    // Closes every popup as a player would until the bars work, and answers their classes.
    Names sitThrough();
    void enterAtRest();

    bool barsWork() const { return !hub->bottomBar()->isLocked(); }
    MainBottomItemType openTab() const { return hub->bottomBar()->getCurSelectedBottomItem(); }
    // And waits for the bar to slide.
    void tapTab(MainBottomItemType tab);
    MainTopItemSprite* icon(MainTopItem item) const { return hub->topBar()->icon(item); }

    stage::Ref<MainMenuLayer> hub;
    Names asked;

    void TearDown() override;

private:
    void MainMenuLayerDelegate_PlayGameForGameData(int, int, int) override { asked.push_back("challenge"); }
    void MainMenuLayerDelegate_PlayGame() override { asked.push_back("level"); }
    void MainMenuLayerDelegate_PlayMiniGame() override { asked.push_back("mini-game"); }
    void MainMenuLayerDelegate_ShowNewFishAction(FishData*) override { asked.push_back("new fish"); }
    void MainMenuLayerDelegate_ShowNewDecorationsAction(int, stage::Point) override
    {
        asked.push_back("new decoration");
    }
    void MainMenuLayerDelegate_SavedDecorations(int, stage::Point, DecorationOPItemType operation) override
    {
        asked.push_back(operation == DecorationOPItemType::Store ? "store decoration" : "sell decoration");
    }
    void MainMenuLayerDelegate_HiddenAllFishSprite() override { asked.push_back("hide fish"); }
    void MainMenuLayerDelegate_ShowAllFishSprite() override { asked.push_back("show fish"); }
    void MainMenuLayerDelegate_FeedFish(stage::Point) override { asked.push_back("feed"); }
    float MainMenuLayerDelegate_DisplayTransitionsAction() override
    {
        asked.push_back("curtain");
        return 1.2f;
    }
};
