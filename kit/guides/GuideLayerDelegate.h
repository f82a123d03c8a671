#pragma once

#include "data/Ids.h"

// What was pressed in a guide, or how it has ended.
enum class GuideLayerItem {
    None = -1,
    FirstFishTab = 1,
    FirstFishCell,
    FirstFishBought,
    Play,
    DecorationsTab,
    StartMiniGame = 7,
    MiniGamesTab,
    SecondFishTab,
    FishbowlsTab,
    NoRoomFishTab,
    Cannon,
    MapEventsBowlsTab,
    MapEventsBowl,
    MapEventsShop,
    MapEventsFishCell,
    MapEventsFishBought,
    Confirmed,
};

class GuideLayerDelegate {
public:
    virtual void guideLayerDidShow() { }
    // The fish is the one that the step is about, or 0.
    virtual void guideLayerDidPressItem(GuideLayerItem, FishID) { }
    virtual void guideLayerDidEndGuide(GuideLayerItem item) = 0;

protected:
    ~GuideLayerDelegate() = default;
};
