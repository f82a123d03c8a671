#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// Greets the player who comes back to the game. Closing it is the moment for an interstitial, now and then.
class GamePauseLayer : public Popup {
public:
    static constexpr int Tag = 1006;

    static GamePauseLayer* create() { return stage::make<GamePauseLayer>(); }
    void init();

private:
    void goAway() override;
    void left() override;

    quorvane::Resources m_resources { "AlertLayer/GamePauseLayer.plist" };
};
