#pragma once

#include "aquarium/FishSprite.h"
#include "data/aquarium/FishbowlData.h"

// The fish of the root scene. Each crosses the window again and again; where the bowl has more than fit, they take
// turns. A fish is either in the water and counted, or in the bowl's waiting pool, and never has two sprites.
class BowlFish {
public:
    // Their sprites are children of the water.
    explicit BowlFish(stage::Node* water)
        : m_water(water)
    { }

    // They enter one by one. Those of this bowl that swim already go on; null shows none.
    void showAllFishSprite(FishbowlData* bowl);
    void hiddenAllFishSprite();
    // A fish that has just been put into the bowl is presented in the middle of the window, then joins the others.
    void createBuyNewFishSpriteForData(FishData* fish);
    // Draws up to seven to the food. False when none is there to come.
    bool startFeedFishAction(stage::Point food);

    // By their slots.
    std::vector<FishSprite*> sprites() const;

private:
    static constexpr int FirstTag = 10000;

    FishSprite* spriteAt(int slot) const { return m_water->childByTag<FishSprite>(FirstTag + slot); }
    void createNewFishSpriteForData(FishData* fish, float delay);
    void swim(FishSprite* fish, float delay);
    // At the end of a crossing: another fish, or the same one again.
    void createNewFishSprite(FishSprite* fish);
    void remove(FishSprite* fish);
    bool livesHere(const FishData* fish) const;

    void sendToFood(FishSprite* fish, stage::Point food);
    void eat(FishSprite* fish, float rotation);

    stage::Node* m_water;
    stage::Ref<FishbowlData> m_bowl;
    // Bought fish that are still being presented.
    std::vector<stage::Ref<FishData>> m_arriving;
};
