#pragma once

#include "events/BonusLayer.h"
#include "events/mapevents/MapEventsDailySprite.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

#include <array>

class IAPProduct;
class MapEventsPackageCell;

class MapEventsPKGDelegate {
public:
    // The store has paid these already.
    virtual void mapEventsPKGDelegate_showDidPurchaseLayer(BonusLayer::Rewards rewards) = 0;

protected:
    ~MapEventsPKGDelegate() = default;
};

// The map event's two packs of crystals, and the day's free bonus below them. Opened by the hub it shows a purchase
// itself; pushed by the crystal shop it goes back there and leaves that to its delegate.
class MapEventsPackageLayer : public Popup, MapEventsDailyDelegate {
public:
    static MapEventsPackageLayer* create(bool fromHub) { return stage::make<MapEventsPackageLayer>(fromHub); }
    void init(bool fromHub);

    bool canClose() const override { return Popup::canClose() && !m_claiming && !m_showingPurchase; }

    PROPERTY(MapEventsPKGDelegate*, MEDelegate, m_shop) = nullptr;

private:
    stage::Point getBackgroundPos() override;
    void goAway() override;
    bool isBought(int pack) const;
    void setLocked(bool locked) override;
    void unlockIfIdle();

    void didPurchaseProduct(IAPProduct* product);
    void showPurchase(BonusLayer::Rewards rewards);

    void mapEventsDailyDelegate_DidPressItem() override;
    void closeDailyGap();
    void dailyBonusActionDone();

    quorvane::Resources m_resources { "AlertLayer/Shop/MapEventsPackageLayer.plist" };
    stage::Ref<MapEventsData> m_event;
    // Null for a pack that the store does not know.
    std::array<MapEventsPackageCell*, 2> m_cells {};
    MapEventsDailySprite* m_daily = nullptr;
    // It rides on the panel until the panel moves down, and then stays where it is.
    stage::Node* m_counter = nullptr;
    bool m_fromHub = false;
    bool m_claiming = false;
    bool m_showingPurchase = false;
};
