#pragma once

#include "hub/settings/SettingCellNode.h"

// A row with a switch. It shows what it is told; a press changes nothing by itself.
class SettingCellNodeToggle : public SettingCellNode {
public:
    static SettingCellNodeToggle* create(std::string_view textId, bool on, stage::Callback pressed)
    {
        return stage::make<SettingCellNodeToggle>(textId, on, std::move(pressed));
    }
    bool init(std::string_view textId, bool on, stage::Callback pressed);

    void show(bool on);

private:
    stage::Node* m_on = nullptr;
    stage::Node* m_off = nullptr;
};
