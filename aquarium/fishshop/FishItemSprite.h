#pragma once

#include "aquarium/fishshop/ShopCell.h"

class LockSprite;

// Where a fish's cell is shown: in the shop's list, in its buy popup, as newly unlocked, or bare as an event's gift.
enum class FishItemFrom { List, Buy, Unlocked, Event = 4 };

// A swimming fish with its price, as a button.
class FishItemSprite : public ShopCell {
public:
    // Null without a record.
    static FishItemSprite* create(FishData* fish, stage::Callback pressed, FishItemFrom from)
    {
        return stage::make<FishItemSprite>(fish, std::move(pressed), from);
    }
    bool init(FishData* fish, stage::Callback pressed, FishItemFrom from);

    FishID getFishID() const { return ware().id(); }
    FishStatus getFishStatus() const { return ware().fish()->getFishStatus(); }
    bool getDidBuyFish() const { return ware().isSeen(); }

    // Answers the seconds until the fish is free; 0 when there is no lock to break.
    float startLockBreakAction();

    // Only a cell in view has its fish: a whole list of them would take a third of the textures' memory.
    void setVisible(bool on) override;

private:
    void showFishWhileVisible();

    stage::Node* m_body = nullptr;
    LockSprite* m_lock = nullptr;
};
