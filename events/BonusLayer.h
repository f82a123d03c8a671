#pragma once

#include "events/BonusNode.h"
#include "framework/widgets/Resources.h"
#include "kit/rewards/RewardPopup.h"

// What the popup was opened for; its delegate gets it back.
enum class BonusLayerFromType { Prize, VideoBombs };

class BonusDelegate {
public:
    // The popup has faded out and is about to remove itself.
    virtual void bonusDelegate_DidDismiss(BonusLayerFromType from) = 0;

protected:
    ~BonusDelegate() = default;
};

// The reward popup of the events. It shows what the player has been given already, and tells the counters.
//
//     BonusLayer::create({ .gold = 200, .crystals = 10 })->showInNode(this, BonusTag);
class BonusLayer : public RewardPopup {
public:
    struct Rewards {
        int gold = 0;
        int shells = 0;
        bool removeAds = false;
        int bombs = 0;
        int crystals = 0;
        FishID fish = 0;
    };

    static BonusLayer* create(Rewards rewards) { return stage::make<BonusLayer>(rewards); }
    void init(Rewards rewards);

    // On a parent that is off the stage it waits until that returns.
    using RewardPopup::showInNode;
    void showInNode(stage::Node* parent, int tag);
    void entryFinished() override;

    FishID getFishID() const { return m_rewards.fish; }
    PROPERTY(BonusDelegate*, BonusDelegate, m_bonusDelegate) = nullptr;
    PROPERTY(BonusLayerFromType, FromType, m_from) = BonusLayerFromType::Prize;

private:
    void showStarted() override;
    void showAllBonusAction();
    void announce() override;
    void didDismissActionDone() override;

    quorvane::Resources m_resources { "AlertLayer/Shop/BonusLayer.plist" };
    Rewards m_rewards;
};
