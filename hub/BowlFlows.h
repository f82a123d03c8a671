#pragma once

#include "aquarium/unlocks/EventsFishUnlockLayer.h"
#include "stage/base/Callback.h"

class MainMenuLayer;
class SaleFishLayer;
class SaleTipsLayer;

// What the hub does to the bowl in use when a popup or a button asks: it changes the records, has the scene show the
// change, and keeps the bars locked meanwhile. The price has been paid before.
class BowlFlows : QVEventsFishLayerDelegate {
public:
    explicit BowlFlows(MainMenuLayer& hub)
        : m_hub(hub)
    { }

    // False, with the bars left working, when the bowl has no room.
    bool showBuyFishAction(FishID id);
    bool showBuyDecorationsAction(DecorationsID id);
    // A fish of an event; without room a guide says where it has gone.
    bool showBuyEventsFishAction(FishID id);
    // Such a fish that lies in the player's store.
    void showStoredEventsFishAction(FishID id);

    // Hands over the fish that an event has given, in a popup; while another such popup is open, straight into the
    // store. The fish is the player's by the time that `secure` runs.
    void showEventsFishUnlockLayer(FishID id, stage::Callback secure = nullptr);
    // Hands over the fish of the daily bonus, whose day is taken and saved with it.
    void claimDailyBonusFish(FishID id);

    // Choosing fish to sell or store, the yes to that or to selling a decoration, and the end of it.
    void showSaleFishLayer(FishbowlID id);
    void saleConfirmed(SaleTipsLayer* question, int code);
    void saleEnded(SaleFishLayer* sale);

    void backToPlay();
    // Another bowl has been made the one in use.
    void startChangeAquariumAction();
    // Draws the curtain, and goes on behind it.
    void behindCurtain(stage::Callback then);

    void startFeedFishAction();

private:
    void welcome(stage::Callback flyExperience);
    void eventsFishLayerDelegateDidPressMenuItem(EventsFishUnlockLayer*, FishID fish, int code) override;
    void eventsFishLayerDelegateBuyFish(EventsFishUnlockLayer*, FishID fish, int) override { showBuyFishAction(fish); }
    stage::Point eventsFishLayerDelegateGetTargetPos(EventsFishUnlockLayer*, int tab, float delay) override;

    MainMenuLayer& m_hub;
    bool m_feeding = false;
};
