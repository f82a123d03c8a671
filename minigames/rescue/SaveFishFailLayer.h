#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// The rescue's time is up.
class SaveFishFailLayer : public Popup {
public:
    enum Code { Home, Retry };

    static SaveFishFailLayer* create() { return stage::make<SaveFishFailLayer>(); }
    void init();
    void shrinkAway();

private:
    void showStarted() override;
    // Home is for its screen to go, and it goes with that.
    void goAway() override;

    quorvane::Resources m_resources { "AlertLayer/SaveLayer.plist" };
    stage::Node* m_picture = nullptr;
};
