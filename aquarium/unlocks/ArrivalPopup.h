#pragma once

#include "data/aquarium/FishData.h"
#include "kit/popups/UnlockPopup.h"

class FishItemSprite;
enum class FishItemFrom;

// The base of the popups that show one new fish or decoration in a light, with a line about it and a button that
// calls dismiss().
class ArrivalPopup : public UnlockPopup {
protected:
    bool build(int tag, std::string_view descriptionId, std::string_view buttonId, bool rare);
    // On the popup itself, so that it stays when all else fades; so many authored pixels below the
    // panel's upper edge.
    void present(stage::Node* item, float below);
    FishItemSprite* presentFish(FishData* fish, FishItemFrom from);
    void throwToShop(double delay = 0) { throwToTab(m_item, ShopTab, 0.2f, delay); }

    void showStarted() override;

private:
    stage::Node* m_item = nullptr;
};
