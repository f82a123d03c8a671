#pragma once

#include "stage/base/Geometry.h"

class FishData;
enum class DecorationOPItemType;

// What the hub asks of the scene that holds it and draws the aquarium below it.
class MainMenuLayerDelegate {
public:
    // The daily challenge of a date, the next level, the mini-game chosen on the map.
    virtual void MainMenuLayerDelegate_PlayGameForGameData(int year, int month, int day) = 0;
    virtual void MainMenuLayerDelegate_PlayGame() = 0;
    virtual void MainMenuLayerDelegate_PlayMiniGame() = 0;

    // They have just been added to the bowl in use.
    virtual void MainMenuLayerDelegate_ShowNewFishAction(FishData* fish) = 0;
    virtual void MainMenuLayerDelegate_ShowNewDecorationsAction(int rankIndex, stage::Point place) = 0;
    // Stores or sells the decoration whose node has this tag. A stored one flies to the point of the window.
    virtual void MainMenuLayerDelegate_SavedDecorations(int tag, stage::Point target, DecorationOPItemType operation)
        = 0;
    virtual void MainMenuLayerDelegate_HiddenAllFishSprite() = 0;
    virtual void MainMenuLayerDelegate_ShowAllFishSprite() = 0;

    // Draws the curtain, and answers the seconds after which what lies behind it may change.
    virtual float MainMenuLayerDelegate_DisplayTransitionsAction() = 0;
    virtual void MainMenuLayerDelegate_FeedFish(stage::Point food) = 0;

protected:
    ~MainMenuLayerDelegate() = default;
};
