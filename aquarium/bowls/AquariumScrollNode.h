#pragma once

#include "aquarium/bowls/AquariumControlSprite.h"
#include "data/aquarium/FishbowlData.h"
#include "kit/CellList.h"

class BowlCard;

class AquariumScrollDelegate {
public:
    virtual ~AquariumScrollDelegate() = default;
    // The card of an open bowl was tapped. Locked ones answer by themselves.
    virtual void aquariumScrollDelegate_SelectedBowl(FishbowlData* bowl) = 0;
    virtual void aquariumScrollDelegate_SelectedItem(FishbowlType tab) = 0;
};

// The list of one kind of bowl below the tabs. Its last card says that more will come.
class AquariumScrollNode : public CellList {
public:
    static AquariumScrollNode* create(FishbowlType type) { return stage::make<AquariumScrollNode>(type); }
    void init(FishbowlType type);

    // In the window, while the map events' list shows its top.
    static stage::Point firstMapEventsCardPlace();

    void scrollLayerTouchBegin() override;

    PROPERTY(AquariumScrollDelegate*, Delegate, m_delegate) = nullptr;
    READ_PROPERTY(FishbowlType, AquariumType, m_type) = FishbowlType::Normal;

private:
    // Both answer the content's height.
    float fillShelves();
    float fillColumn();
    template <class Card> Card* addCard(FishbowlData* bowl);
    void cardTapped(BowlCard* card);
};
