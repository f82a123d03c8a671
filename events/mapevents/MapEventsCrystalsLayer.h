#pragma once

#include "events/EarnMoreLayer.h"
#include "framework/widgets/Resources.h"

class MapEventsCrystalsDelegate {
public:
    virtual void mapEventsCrystalsDelegate_DidPressItem(int item) = 0;
    // They have been paid already.
    virtual void mapEventsCrystalsDelegate_showBonusLayer(int crystals) = 0;

protected:
    ~MapEventsCrystalsDelegate() = default;
};

// What the crystal shop pushes over itself when the player is short of crystals.
class MapEventsCrystalsLayer : public EarnMoreLayer {
public:
    // The one item that it reports.
    static constexpr int Play = 1;

    static MapEventsCrystalsLayer* create() { return stage::make<MapEventsCrystalsLayer>(); }
    void init();

    PROPERTY(MapEventsCrystalsDelegate*, MEDelegate, m_shop) = nullptr;

private:
    bool hasVideosLeft() const override;
    void payVideo(int amount) override;
    void showPayment(int amount) override;
    void playLevel() override;

    quorvane::Resources m_resources { "AlertLayer/ActivityCommon.plist" };
};
