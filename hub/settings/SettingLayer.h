#pragma once

#include "framework/widgets/QVMenu.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// The settings, in the hub and on the level screen: music, sound, rating and language, and below them a list of
// switches and links. Every choice takes effect at once.
class SettingLayer : public Popup {
public:
    // The popup stays open when it reports this.
    enum Code { HowToPlay = 9 };

    static SettingLayer* create() { return stage::make<SettingLayer>(); }
    void init();

    // Closes with a click, as the back key does.
    void settingDismiss() { close(); }
    void onBackKey() override { settingDismiss(); }

private:
    void setLocked(bool locked) override;
    void addButtons();
    void addList();
    std::vector<stage::Node*> makeRows();
    void showModeChangedTipsSprite(const char* textId);

    quorvane::Resources m_resources { "AlertLayer/SettingLayer.plist" };
    stage::Menu* m_rows = nullptr;
    stage::Ref<stage::Node> m_tip;
};
