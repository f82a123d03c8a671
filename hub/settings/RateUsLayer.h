#pragma once

#include "framework/widgets/Resources.h"
#include "hub/settings/RateUsStarItem.h"
#include "kit/popups/Popup.h"
#include "stage/skeleton/SkeletonNode.h"

#include <array>

// Asks for one to five stars. Any rating is noted; only five lead on to the store's page.
class RateUsLayer : public Popup {
public:
    static RateUsLayer* create() { return stage::make<RateUsLayer>(); }
    bool init();

    // The grey one stands there until a star is chosen, the real one from then on.
    void hiddenSubmitGraySprite() { m_greyButton->setVisible(false); }
    void hiddenSubmitItemSprite() { m_button->setVisible(false); }

private:
    void choose(int stars);
    void showTipsNode();
    void submit();

    quorvane::Resources m_resources { "AlertLayer/RateUsLayer.plist" };
    std::array<RateUsStarItem*, 5> m_stars {};
    // 0 before the first choice.
    int m_rating = 0;
    stage::Node* m_verdict = nullptr;
    stage::Node* m_hint = nullptr;
    stage::Node* m_greyButton = nullptr;
    stage::Node* m_button = nullptr;
    stage::SkeletonNode* m_clown = nullptr;
};
