#pragma once

#include "data/aquarium/FishData.h"
#include "kit/ShrinkingItem.h"

// One fish of a bowl on a tile. Chosen, the tile turns golden and a net comes over the fish.
class SaleFishItemSprite : public ShrinkingItem {
public:
    static SaleFishItemSprite* create(FishData* fish, stage::Callback pressed)
    {
        return stage::make<SaleFishItemSprite>(fish, std::move(pressed));
    }
    bool init(FishData* fish, stage::Callback pressed);

    FishID getFishID() const { return m_fish->getFishID(); }
    int getFishRankIndex() const { return m_fish->getFishRankIndex(); }

    bool getDidSelected() const { return m_marks[0]; }
    void showSelectedSprite();
    void hiddenSelectedSprite();
    // While the net comes down.
    bool getDidStartAction() const;

private:
    stage::Ref<FishData> m_fish;
    std::array<stage::Node*, 2> m_marks {};
};
