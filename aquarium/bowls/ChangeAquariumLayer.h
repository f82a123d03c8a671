#pragma once

#include "framework/widgets/Resources.h"
#include "kit/TapPrompt.h"
#include "kit/popups/Popup.h"

// Shows name and picture of the bowl that the player has just moved to, until he taps.
class ChangeAquariumLayer : public Popup {
public:
    static ChangeAquariumLayer* create() { return stage::make<ChangeAquariumLayer>(); }
    void init();

    // Not before its content is there.
    using Popup::dismiss;
    void dismiss() override;
    bool onTouchBegan(stage::Touch*) override;
    bool getTouchDismissEnable() const { return m_prompt->isReady(); }

    // This is the first move, which a guide follows.
    PROPERTY(bool, GuideChangeAquarium, m_guideFollows) = false;

private:
    void panelArrived() override;

    quorvane::Resources m_resources { "MainMenu/MEAquariumLayer.plist" };
    stage::Node* m_title = nullptr;
    stage::Node* m_picture = nullptr;
    TapPrompt* m_prompt = nullptr;
};
