#pragma once

#include "framework/widgets/Resources.h"
#include "minigames/MiniGameType.h"
#include "minigames/MiniResult.h"

// A mini level is lost: play it again, or go home.
class MiniFailedLayer : public MiniResult {
public:
    enum Code { Close = 1, ReplayTowers, ReplayLine };

    static MiniFailedLayer* create(MiniGameType level) { return stage::make<MiniFailedLayer>(level); }
    void init(MiniGameType level);

private:
    // Reports Close, and stays until its screen goes.
    void goAway() override;

    quorvane::Resources m_resources { "MiniGame/MiniCommon.plist" };
};

// In the window, before mirroring. The dialog's close button lies just over that of the screen.
stage::Point miniCloseSpot();
