#pragma once

#include "data/Ids.h"
#include "stage/base/Callback.h"

class MainMenuLayer;

// What the hub does to the bowl in use when a popup or a button asks: it changes the records, has the scene show the
// change, and keeps the bars locked meanwhile. The price has been paid before.
class BowlFlows {
public:
    explicit BowlFlows(MainMenuLayer& hub)
        : m_hub(hub)
    { }

    // False, with the bars left working, when the bowl has no room.
    bool showBuyFishAction(FishID id);
    bool showBuyDecorationsAction(DecorationsID id);
    // A fish of an event; without room a guide says where it has gone. The second form takes it from the player's
    // store.
    bool showBuyEventsFishAction(FishID id);
    void showStoredEventsFishAction(FishID id);

    // Another bowl has been made the one in use.
    void startChangeAquariumAction();
    // Draws the curtain, and goes on behind it.
    void behindCurtain(stage::Callback then);

    void startFeedFishAction();

private:
    void welcome(stage::Callback flyExperience);

    MainMenuLayer& m_hub;
    bool m_feeding = false;
};
