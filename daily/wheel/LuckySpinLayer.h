#pragma once

#include "daily/wheel/Wheel.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

class SpinItem;
class VideoOffer;

// The lucky wheel. It turns until the player stops it, the first time ever for nothing and after that for a video, and
// pays the slice that was drawn when it was built.
class LuckySpinLayer : public Popup {
public:
    static LuckySpinLayer* create() { return stage::make<LuckySpinLayer>(); }
    bool init();

    // The gold was doubled, and an interstitial is due when the popup has gone.
    PROPERTY(bool, DisplayAds, m_displayAds) = false;

private:
    enum class Phase { Turning, Stopping, Result, Claiming };

    void initContent();
    void addStopButton();

    void updateSpinRotation();
    void stopItemAction();
    void spend();
    void slowDown();
    void showBonusItemAction();
    void showClaimItemSprite();
    void startClaimAction(bool isDoubled);
    // While it turns nothing is paid; with the result on show, that is claimed.
    void goAway() override;

    quorvane::Resources m_resources { "AlertLayer/LuckySpinLayer.plist" };
    Wheel m_wheel;
    SpinBonusType m_drawn = 1;
    Phase m_phase = Phase::Turning;
    stage::Node* m_disc = nullptr;
    stage::Node* m_counter = nullptr;
    SpinItem* m_result = nullptr;
    VideoOffer* m_video = nullptr;
    stage::Node* m_claim = nullptr;
    stage::Node* m_claimTwice = nullptr;
};
