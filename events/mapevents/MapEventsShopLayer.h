#pragma once

#include "aquarium/fishshop/Ware.h"
#include "events/mapevents/MapEventsCrystalsLayer.h"
#include "events/mapevents/MapEventsPackageLayer.h"

class CrystalItemSprite;

// The six fish and three decorations of the running map event, for crystals. A purchase locks it; its delegate then
// closes it and hands the ware over.
class MapEventsShopLayer : public Popup, MapEventsCrystalsDelegate, MapEventsPKGDelegate {
public:
    enum Code { PlayLevel = 3 };
    // What the reports of a full bowl carry.
    enum Stored { StoredFish = 1, StoredDecoration };

    static MapEventsShopLayer* create() { return stage::make<MapEventsShopLayer>(); }
    void init();

    // The cell of the first fish, in the window.
    static stage::Point firstFishPlace();
    // The button that buys what is looked at, in the window.
    static stage::Point buyPlace();

    // As a tap on the first fish does.
    void showSelectedtedFishForGuide();

private:
    void showTimeLeft();
    void showGrid();
    void showGridAgain();
    void hideGrid();
    void showPreview(Ware ware, stage::Point from);
    stage::Node* comeIn(stage::Node* button, float aside, double delay);
    void cancelPreview();
    void buy(const Ware& ware);
    void offerCrystals();
    void pushPackages();
    void showBonus(BonusLayer::Rewards rewards);

    void showStarted() override;
    void panelArrived() override;

    void mapEventsPKGDelegate_showDidPurchaseLayer(BonusLayer::Rewards rewards) override { showBonus(rewards); }
    void mapEventsCrystalsDelegate_DidPressItem(int item) override;
    void mapEventsCrystalsDelegate_showBonusLayer(int crystals) override { showBonus({ .crystals = crystals }); }

    quorvane::Resources m_resources { "MainMenu/MapEventsShop.plist" };
    stage::Ref<MapEventsData> m_event;
    CrystalItemSprite* m_counter = nullptr;
    std::vector<stage::Node*> m_cells;
    // All three are there only while a ware is looked at.
    stage::Node* m_preview = nullptr;
    stage::Node* m_cancel = nullptr;
    stage::Node* m_buy = nullptr;
};
