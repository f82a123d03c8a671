#pragma once

#include "aquarium/unlocks/ArrivalPopup.h"

class EventsFishUnlockLayer;

class QVEventsFishLayerDelegate {
public:
    virtual ~QVEventsFishLayerDelegate() = default;
    // With EventsFishUnlockLayer::BowlIsFull: the fish stays in the store.
    virtual void eventsFishLayerDelegateDidPressMenuItem(EventsFishUnlockLayer* layer, FishID fish, int code) = 0;
    // The fish has left the store, and is to be put into the bowl in use. The last number is 0.
    virtual void eventsFishLayerDelegateBuyFish(EventsFishUnlockLayer* layer, FishID fish, int) = 0;
    // Where a tab lies in the window; the fish lands there after the delay.
    virtual stage::Point eventsFishLayerDelegateGetTargetPos(EventsFishUnlockLayer* layer, int tab, float delay) = 0;
};

// Hands over a fish that an event has given. The fish is in the store from the moment the popup is made, and moves to
// the bowl in use when the popup is dismissed, if there is room.
class EventsFishUnlockLayer : public ArrivalPopup {
public:
    static constexpr int Tag = 1010;
    enum Code { BowlIsFull = 1 };

    // Null for a fish without a record.
    static EventsFishUnlockLayer* create(FishID fish) { return stage::make<EventsFishUnlockLayer>(fish); }
    bool init(FishID fish);

    using Popup::dismiss;
    void dismiss() override;
    bool getIsLock() const { return getIsDismissing(); }
    FishID getFishID() const { return m_fish->getFishID(); }

    PROPERTY(QVEventsFishLayerDelegate*, EventsFishDelegate, m_host) = nullptr;

private:
    stage::Point tabPlace(int tab, float flight) override;
    void thrown() override;
    void didDismissActionDone() override;

    stage::Ref<FishData> m_fish;
};
