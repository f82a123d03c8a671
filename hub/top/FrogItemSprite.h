#pragma once

#include "hub/top/MainTopItemSprite.h"

// The Frog's icon counts down to its next video, and then asks to claim it.
class FrogItemSprite : public MainTopItemSprite {
public:
    bool init(MainTopItem item, stage::Callback pressed);

    void checkRefreshView() override;

    // The time and the claim share one plate: showing either hides the other.
    void showTimeLabel() override;
    void hiddenTimeLabel();
    void showClaimText();
    void hiddenClaimText() { m_claim->setVisible(false); }

private:
    Countdown* m_wait = nullptr;
    stage::Node* m_claim = nullptr;
};
