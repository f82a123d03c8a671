#pragma once

#include "kit/popups/UnlockPopup.h"

class BowlCard;

// Celebrates a new star of the bowl in use, and shows the gold that each level brings from now on. If a bowl has been
// unlocked, a second page announces it and throws its card into the bowls' tab.
class NewStarsLayer : public UnlockPopup {
public:
    static NewStarsLayer* create() { return stage::make<NewStarsLayer>(); }
    void init();

    // What the button of either page does, and the back key.
    void newStarsLayerDismiss() { layerDismiss(); }
    bool canClose() const override { return UnlockPopup::canClose() && !m_locked; }

    using Popup::dismiss;
    void dismiss() override;

    // While the star flies or the page turns.
    READ_PROPERTY(bool, IsLock, m_locked) = false;

private:
    void didShowActionDone() override;
    void goAway() override;
    void showGetStarAction();
    void presentBowl(FishbowlID id);
    stage::Node* addTitle(std::string_view textId);
    stage::Node* addButton(std::string_view textId, float below);

    BowlCard* m_card = nullptr;
    BowlCard* m_unlocked = nullptr;
    std::vector<stage::Node*> m_firstPage;
};
