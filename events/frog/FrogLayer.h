#pragma once

#include "events/BonusLayer.h"
#include "events/frog/FrogLadder.h"
#include "kit/Countdown.h"
#include "kit/VideoButton.h"
#include "kit/VideoOffer.h"

// The frog's ladder: each video pays one more cell, and the pack all that is left. On a day's first opening the frog
// jumps off his leaf and dives down the ladder, and until he has arrived the popup counts as showing.
class FrogLayer : public Popup, BonusDelegate, FrogProgressDelegate {
public:
    static FrogLayer* create() { return stage::make<FrogLayer>(); }
    void init();

    // While it is locked the ladder does not scroll, and the popup does not close.
    bool canClose() const override { return Popup::canClose() && !m_busy; }

    // Opened by the hub's entry chain, not by the player.
    PROPERTY(bool, IsForceDisplay, m_forced) = false;

private:
    void setLocked(bool locked) override;
    void addPond();
    void addTitle();
    void addButtons();

    void panelArrived() override;
    void diveEnded();

    bool isOver() const { return m_frog->getFrogStatus() >= FrogStatus::AllBought; }
    void checkRefreshView();
    void dayEnded();
    void waitEnded();

    void videoAdsCompletedAction();
    void didPurchaseProduct();
    void showRewards(int gold, int shells);
    void bonusDelegate_DidDismiss(BonusLayerFromType) override;
    void claimWholeLadder();
    void frogProgressDelegate_UpdateDone() override;

    quorvane::Resources m_resources { "AlertLayer/Shop/FrogLayer.plist" };
    stage::Ref<FrogData> m_frog;
    bool m_busy = false;
    bool m_boughtAll = false;
    // Paid, and to be ticked when its reward has been shown.
    int m_paidCell = 0;

    FrogLadder* m_ladder = nullptr;
    // Until he has jumped.
    stage::SkeletonNode* m_topFrog = nullptr;
    VideoOffer* m_video = nullptr;
    VideoButton m_videoButton;
    // In its place until the next video may be watched.
    stage::Node* m_waitFace = nullptr;
    // Held here as well: without its plate it has no parent.
    stage::Ref<Countdown> m_wait;
    stage::Node* m_buyButton = nullptr;
};
