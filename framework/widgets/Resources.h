#pragma once

#include <initializer_list>

namespace quorvane {

// The sheets that a screen needs, as a member of it:
//
//     quorvane::Resources m_resources { "AlertLayer/FrogLayer.plist", "MainMenu/MainMenu.plist" };
//
// They are there before the screen's first line runs.
class Resources {
public:
    Resources(std::initializer_list<const char*> sheets);
};

}
