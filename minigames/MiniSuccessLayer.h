#pragma once

#include "framework/widgets/Resources.h"
#include "minigames/MiniGameType.h"
#include "minigames/MiniResult.h"

class RewardItem;

// A mini level is won. It shows the gold, which the player already has, and stays until its screen goes.
class MiniSuccessLayer : public MiniResult {
public:
    enum Code { Claimed = 1 };

    static MiniSuccessLayer* create(MiniGameType level) { return stage::make<MiniSuccessLayer>(level); }
    void init(MiniGameType level);

    // The claim: the gold flies to its corner, once.
    void layerDissmiss() { layerDismiss(); }

private:
    void showStarted() override;
    void goAway() override;

    quorvane::Resources m_resources { "AlertLayer/MiniFailedLayer.plist" };
    // Null once it is claimed.
    RewardItem* m_gold = nullptr;
};
