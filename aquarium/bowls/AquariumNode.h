#pragma once

#include "aquarium/bowls/BowlCard.h"
#include "kit/TipBubble.h"

// The card of a regular bowl: two of them stand on a shelf, and popups show one large.
class AquariumNode : public BowlCard {
public:
    // Null for a bowl without a picture.
    static AquariumNode* create(FishbowlData* bowl, stage::Callback pressed, AquariumNodeFrom from)
    {
        return stage::make<AquariumNode>(bowl, std::move(pressed), from);
    }
    bool init(FishbowlData* bowl, stage::Callback pressed, AquariumNodeFrom from);

    static quorvane::Placed<stage::Picture> largePicture(FishbowlID bowl);

    // On a locked bowl: a bubble with the stars that are missing for it; its lock shakes.
    void showStarUnlockSprite();
    void hiddenStarUnlockSprite() { m_tips.close(); }

    void selected() override;
    void unselected() override;

private:
    stage::Node* addGlow() override;
    void showTitle();
    void showNewSprite();

    quorvane::Resources m_resources { "MainMenu/AquariumLayer.plist" };
    TipBubble m_tips;
};
