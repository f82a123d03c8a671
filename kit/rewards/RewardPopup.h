#pragma once

#include "kit/TapPrompt.h"
#include "kit/popups/Popup.h"
#include "kit/rewards/RewardRow.h"

// The base of the popups that celebrate what the player has already been given: confetti, a stage and a row of rewards,
// which a tap or the back key sends to the corner. Without any reward it closes all the same.
class RewardPopup : public Popup {
public:
    bool onTouchBegan(stage::Touch*) override;

protected:
    // It shows late, whatever the look says.
    void init(Look look, std::string_view titleId, const std::vector<RewardItem*>& items);

    RewardRow* rewards() const { return m_row; }
    // Ends the show.
    void showTapToContinue();
    // The rewards have reached the corner: tell the counters.
    virtual void announce() = 0;

private:
    void goAway() override;

    RewardRow* m_row = nullptr;
    TapPrompt* m_prompt = nullptr;
};
