#pragma once

#include "aquarium/bowls/BowlCard.h"

// The wide card of a map event's bowl.
class AquariumSquareNode : public BowlCard {
public:
    static AquariumSquareNode* create(FishbowlData* bowl, stage::Callback pressed, AquariumNodeFrom from)
    {
        return stage::make<AquariumSquareNode>(bowl, std::move(pressed), from);
    }
    bool init(FishbowlData* bowl, stage::Callback pressed, AquariumNodeFrom from);

    // The picture wiggles too, also on a card without a lock.
    void startLockJumpAnimtion() override;

private:
    stage::Node* addGlow() override;
    void showLevelsToWin(int levels);

    quorvane::Resources m_resources { "MainMenu/MEAquariumLayer.plist" };
    stage::Node* m_picture = nullptr;
};
