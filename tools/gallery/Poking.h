#pragma once

#include "stage/nodes/Node.h"

#include <string>
#include <vector>

// For entries that show what a screen does after a touch.
namespace gallery {

// In the order of the tree.
template <class T> std::vector<T*> all(stage::Node* below)
{
    std::vector<T*> found;
    if (auto* one = stage::as<T>(below))
        found.push_back(one);
    for (auto& child : below->children())
        std::ranges::copy(all<T>(child.get()), std::back_inserter(found));
    return found;
}

// A finger on its middle, for a moment.
void tap(stage::Node* target);

// The last picture of this name that shows on the screen, or null.
stage::Node* showing(stage::Node* screen, std::string_view picture);

// The screen, on which so many seconds from now this happens, or a finger taps a node or a text of the game.
stage::Node* after(double seconds, stage::Node* screen, stage::Callback deed);
stage::Node* tapped(double seconds, stage::Node* screen, std::function<stage::Node*()> target);
stage::Node* tapped(double seconds, stage::Node* screen, std::string textId);

}
