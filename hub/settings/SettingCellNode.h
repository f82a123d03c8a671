#pragma once

#include "kit/ShrinkingItem.h"

// A row of the settings: a name, a control at the other end, and a line below. It follows the direction of reading.
class SettingCellNode : public ShrinkingItem {
public:
    static stage::Size size();

protected:
    // The control's middle stands so far from its edge.
    bool init(std::string_view textId, float nameWidth, stage::Node* control, float inset, stage::Callback pressed);
    virtual void arrange();

    stage::Node* m_control = nullptr;

private:
    stage::Node* m_name = nullptr;
    float m_inset = 0;
};
