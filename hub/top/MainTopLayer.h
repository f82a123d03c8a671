#pragma once

#include "aquarium/bowls/AquariumSprite.h"
#include "hub/top/CollectionItemSprite.h"
#include "hub/top/MainTopItemSprite.h"
#include "hub/top/MainTopVideoCardItem.h"
#include "kit/counters/CounterItems.h"
#include "stage/nodes/Menu.h"

#include <map>

class MainTopLayerDelegate {
public:
    virtual void mainTopLayerDelegate_SelectedItem(MainTopItem item) = 0;
    // From the bowl's button: a star that is new, and the end of an amount of experience.
    virtual void mainTopLayerDelegate_DisplayStarChange() = 0;
    virtual void mainTopLayerDelegate_AddExpActionDone() = 0;
    // An icon has counted what a level has paid. Its step is not full, or that of the collection is, or that of the
    // pass.
    virtual void mainTopLayerDelegate_DoNextAction() = 0;
    virtual void mainTopLayerDelegate_showBonusLayer(
        CollectionBonusType type, int amount, stage::Point from, int multiple)
        = 0;
    virtual void mainTopLayerDelegate_showOceanPassLayer() = 0;

protected:
    ~MainTopLayerDelegate() = default;
};

// The top of the hub: the bowl's button, the gold and the settings; below them the collection's bar, and a column of
// event icons on each side.
class MainTopLayer : public stage::Layer, AquariumSpriteDelegate, CollectionItemDelegate, MainTopItemDelegate {
public:
    static MainTopLayer* create() { return stage::make<MainTopLayer>(); }
    bool init();

    void layerIsLock() { m_menu->setEnabled(false); }
    void layerIsUnlock() { m_menu->setEnabled(true); }
    void stopAllUpdate();

    // --- Events

    // Null while there is none.
    MainTopItemSprite* icon(MainTopItem item) const;
    CollectionItemSprite* collection() const { return m_collection; }
    bool getCollectionEnable() const { return m_collection && m_collection->isVisible(); }
    stage::Point getMapEventsShopItemPos() const;

    // Starts the first that has something to count: the collection, then the icons in the order of their items. False
    // when none has.
    bool startNextCollectionAction();
    void startNewCollectionAction();
    void hiddenCollectionBonusIconSprite();

    // For events that the entry chain has just started.
    void reloadCheckCollectionEnable();
    void reloadOceanPassSprite() { reload(MainTopItem::OceanPass); }
    void reloadPenguinItemSprite() { reload(MainTopItem::Penguin); }

    // After an event's screen or its end: the icon follows the record, and goes when the event is closed.
    void refreshOceanPassView() { refresh(MainTopItem::OceanPass); }
    void refreshPenguinView() { refresh(MainTopItem::Penguin); }
    void refreshSeaMonsterView() { refresh(MainTopItem::SeaMonster); }
    void refreshMapEventsView() { refresh(MainTopItem::MapEventsShop); }
    void refreshTreasureFrogView() { refresh(MainTopItem::Frog); }
    void refreshEndlessTreasureView() { refresh(MainTopItem::EndlessTreasure); }
    void checkShowVideoCardItem();

    // Whatever the records say. A hidden icon of the right column keeps its row.
    void hiddenCollectionSprite();
    void hiddenOceanPassSprite() { quorvane::put(icon(MainTopItem::OceanPass)).hidden(); }
    void hiddenPenguinSprite() { quorvane::put(icon(MainTopItem::Penguin)).hidden(); }
    void hiddenFrogItemSprite() { removeIcon(MainTopItem::Frog); }
    void hiddenEndlessTrItemSprite() { removeIcon(MainTopItem::EndlessTreasure); }
    void hiddenSeaMonsterItemSprite() { removeIcon(MainTopItem::SeaMonster); }
    void hiddenMapEventsShopItemSprite() { removeIcon(MainTopItem::MapEventsShop); }
    // As if a button for the card themes had been pressed; the bar has none.
    void themesItemActionI() { reporting(MainTopItem::Themes)(); }

    // --- The bowl

    void refreshAquariumView() { m_bowl->refreshViewData(); }
    // Makes the bowl's new experience count, and answers whether a star comes with it.
    bool checkForceUserWaittingAction() { return m_bowl->checkForceUserWaittingAction(); }
    // Flies it in: from a new fish, from a decoration's point of the window.
    void startAquariumStarAction();
    void startAquariumStarActionForDecrations(stage::Point from) { m_bowl->checkShowAquariumAddAction(from); }
    void startSubAquariumStarAction() { m_bowl->startSubExpAction(); }
    void hiddenStarTipsSprite() { m_bowl->hiddenGetStarTipsSp(); }

    // --- Gold. Each adds the amount to the profile, and answers the seconds of the flight.

    // From the middle of the window. Nothing is added, and the answer is 0, while another such flight is under way.
    float checkStarGoldAction(int amount);
    // The same from a point of the window.
    float checkStarGoldActionForPos(int amount, stage::Point from);
    float startFeedGoldAction(int amount, stage::Point from, float delay)
    {
        return m_gold->showSingleGoldAction(amount, from, delay);
    }

    PROPERTY(MainTopLayerDelegate*, Delegate, m_delegate) = nullptr;

private:
    void aquariumSpriteDelegate_ActionDone() override;
    void aquariumSpriteDelegate_DisplayStarChange() override;
    void collectionItemDelegate_showBonusLayer(
        CollectionBonusType type, int amount, stage::Point start, int multiple) override;
    void collectionItemDelegate_updateDone() override;
    void collectionItemDelegate_ColelctionCompleted() override;
    void mainTopItemDelegate_TimeOver(MainTopItem item) override { refresh(item); }
    void mainTopItemDelegate_CollectionActionDone(MainTopItem item, bool full) override;

    void addEvents();
    stage::Callback reporting(MainTopItem item);
    void showCollectionSprite();
    void addIcon(MainTopItem item);
    void removeIcon(MainTopItem item);
    void reload(MainTopItem item);
    void refresh(MainTopItem item);
    void refreshTopMenuItemPos();

    quorvane::Resources m_resources { "MainMenu/MainTopLayer.plist" };
    stage::Menu* m_menu = nullptr;
    AquariumSprite* m_bowl = nullptr;
    GoldItemSprite* m_gold = nullptr;
    MainTopVideoCardItem* m_luckyCards = nullptr;
    CollectionItemSprite* m_collection = nullptr;
    std::map<MainTopItem, MainTopItemSprite*> m_icons;
    bool m_goldFlies = false;
};
