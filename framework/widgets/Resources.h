#pragma once

#include <string>
#include <vector>

namespace quorvane {

// The sheets and pictures that a screen needs while it lives, as a member of it:
//
//     quorvane::Resources m_resources { "AlertLayer/FrogLayer.plist", "AlertLayer/FrogLayerTopBG.webp" };
//
// Sheets are there before the screen's first line runs. All go with it, unless somebody else still shows them.
class Resources {
public:
    Resources(std::initializer_list<const char*> files);
    ~Resources();
    Resources(const Resources&) = delete;

private:
    std::vector<std::string> m_files;
};

}
