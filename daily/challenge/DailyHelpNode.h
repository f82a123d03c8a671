#pragma once

#include "framework/core/Property.h"
#include "stage/nodes/Node.h"

// 1 to 4.
using DailyHelpIndex = int;

// One page of the daily challenge's help: a picture with a text below.
class DailyHelpNode : public stage::Node {
public:
    // In pixels.
    static constexpr stage::Size Page { 600, 450 };

    static DailyHelpNode* create(DailyHelpIndex index) { return stage::make<DailyHelpNode>(index); }
    bool init(DailyHelpIndex index);

    READ_PROPERTY(DailyHelpIndex, DailyIndex, m_index) = 1;
};
