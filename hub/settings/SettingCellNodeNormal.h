/*
 * Declares the settings row with an arrow, which adds the turning of that arrow to the base row's
 * layout.
 */
#pragma once

#include "hub/settings/SettingCellNode.h"

// A row that leads somewhere else.
class SettingCellNodeNormal : public SettingCellNode {
public:
    static SettingCellNodeNormal* create(std::string_view textId, stage::Callback pressed)
    {
        return stage::make<SettingCellNodeNormal>(textId, std::move(pressed));
    }
    bool init(std::string_view textId, stage::Callback pressed);

private:
    // Reached through the base class, from its init and its alignment observer.
    void arrange() override;
};
