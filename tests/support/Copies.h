#pragma once

#include "stage/nodes/Node.h"

#include <algorithm>
#include <typeinfo>

// From a guide's copy of a control to the nearest of its kind and size below a node, hidden or not.
inline float distanceToRealOne(const stage::Node* copy, const stage::Node* below)
{
    auto middle = [](const stage::Node* node) { return node->worldPoint(node->storedSize().centre()); };
    bool alike = typeid(*below) == typeid(*copy) && below->getContentSize() == copy->getContentSize();
    float nearest = alike && below != copy ? middle(below).distanceTo(middle(copy)) : 1000;
    for (const auto& child : below->children())
        nearest = std::min(nearest, distanceToRealOne(copy, child));
    return nearest;
}
