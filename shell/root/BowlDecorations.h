#pragma once

#include "aquarium/DecorationOPNode.h"
#include "data/aquarium/FishbowlData.h"

// The decorations of the root scene: one sprite for each that stands in the bowl, tagged by its slot.
class BowlDecorations {
public:
    // The sprites are children of the water, and tell the delegate of a tap.
    BowlDecorations(stage::Node* water, DecorationSpriteDelegate* delegate)
        : m_water(water)
        , m_delegate(delegate)
    { }

    // In place of those that are there; null shows none.
    void showAllDecorationsSprite(FishbowlData* bowl);
    void hiddenAllDecorationsSprite();
    // A decoration that has just been put into the bowl drops in at a point of the window.
    void creatBuyNewDecorationsSpForData(int slot, stage::Point place);

    // Both take the decoration with this tag out of the bowl; false when there is none. The price becomes pending gold.
    bool sell(int tag);
    bool store(int tag, stage::Point shelf);

private:
    DecorationSprite* add(int slot, int z);
    DecorationSprite* takeOut(int tag);

    stage::Node* m_water;
    DecorationSpriteDelegate* m_delegate;
    stage::Ref<FishbowlData> m_bowl;
};
