#pragma once

#include "aquarium/unlocks/ArrivalPopup.h"
#include "framework/widgets/Resources.h"

class DecorationSprite;

enum class FishUnlockLayerType { Fish, Decoration };

// Announces a fish or a decoration that has come to the shop; making it counts as the announcement. Dismissed, it
// breaks the lock and throws the item into the shop's tab.
class FishUnlockLayer : public ArrivalPopup {
public:
    // As soon as it starts to leave.
    enum Code { Leaving };

    // Null for an id without a record.
    static FishUnlockLayer* create(int id, FishUnlockLayerType type) { return stage::make<FishUnlockLayer>(id, type); }
    bool init(int id, FishUnlockLayerType type);

    using Popup::dismiss;
    void dismiss() override;
    bool getIsLock() const { return getIsDismissing(); }

    READ_PROPERTY(FishUnlockLayerType, LayerType, m_type) = FishUnlockLayerType::Fish;
    // The one that it does not show is 0.
    READ_PROPERTY(FishID, FishID, m_fishId) = 0;
    READ_PROPERTY(DecorationsID, DecorationsID, m_decorationId) = 0;
    // A guide follows the second fish.
    PROPERTY(bool, IsGuideSecondFish, m_guideFollows) = false;

private:
    bool showFish(FishID id);
    bool showDecoration(DecorationsID id);

    quorvane::Resources m_resources { "MainMenu/FishShopLayer.plist" };
    FishItemSprite* m_fish = nullptr;
    DecorationSprite* m_decoration = nullptr;
};
