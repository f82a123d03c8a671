/*
 * Declares the daily bonus card and the interface through which its press is reported. The card
 * pays nothing itself: it locks its menu, calls the delegate, and waits for layerIsUnlock().
 */
#pragma once

#include "data/events/MapEventsData.h"
#include "stage/nodes/Menu.h"

class MapEventsDailyDelegate {
public:
    virtual void mapEventsDailyDelegate_DidPressItem() = 0;

protected:
    // Protected, so a card cannot be made to delete its delegate through this type.
    ~MapEventsDailyDelegate() = default;
};

// The day's free crystals and gold, below the packs. Its delegate pays them.
class MapEventsDailySprite : public stage::Node {
public:
    static MapEventsDailySprite* create(MapEventsData* event) { return stage::make<MapEventsDailySprite>(event); }
    bool init(MapEventsData* event);

    // Needs the menu, which exists only after a successful init().
    void layerIsLock() { m_menu->setEnabled(false); }
    void layerIsUnlock() { m_menu->setEnabled(true); }
    // Where the two rewards lie.
    stage::Point getCrsystalPosForWorld() const;
    stage::Point getGoldPosForWorld() const;

    PROPERTY(MapEventsDailyDelegate*, Delegate, m_delegate) = nullptr;
    READ_PROPERTY(int, BonusGoldNum, m_gold) = 0;
    READ_PROPERTY(int, BonusCrystalNum, m_crystals) = 0;

private:
    stage::Menu* m_menu = nullptr;
    stage::Node* m_goldSprite = nullptr;
    stage::Node* m_crystalSprite = nullptr;
};
