#pragma once

#include "kit/popups/UnlockPopup.h"

class AquariumSquareNode;

// A map event's bowl is the player's, from the moment at which this is made. Its lock breaks, and its card jumps to
// the tab of the bowls.
class MEUnlockFishbowlLayer : public UnlockPopup {
public:
    static MEUnlockFishbowlLayer* create(FishbowlID bowl) { return stage::make<MEUnlockFishbowlLayer>(bowl); }
    void init(FishbowlID bowl);

    READ_PROPERTY(FishbowlID, FishbowlID, m_bowl) = 0;

private:
    void showStarted() override;
    void panelArrived() override;
    void goAway() override;

    AquariumSquareNode* m_card = nullptr;
};
