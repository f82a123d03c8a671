#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

class TapPrompt;

// Shows name and picture of the bowl that the player has just moved to, until he taps.
class ChangeAquariumLayer : public Popup {
public:
    static ChangeAquariumLayer* create() { return stage::make<ChangeAquariumLayer>(); }
    bool init() override;

    // Not before its content is there.
    using Popup::dismiss;
    void dismiss() override;
    bool onTouchBegan(stage::Touch*) override;

    // This is the first move, which a guide follows.
    PROPERTY(bool, GuideChangeAquarium, m_guideFollows) = false;
    READ_PROPERTY(bool, TouchDismissEnable, m_ready) = false;

private:
    void panelArrived() override;

    quorvane::Resources m_resources { "MainMenu/MEAquariumLayer.plist" };
    stage::Node* m_title = nullptr;
    stage::Node* m_picture = nullptr;
    TapPrompt* m_prompt = nullptr;
};
