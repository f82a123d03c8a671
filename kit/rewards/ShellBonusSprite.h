#pragma once

#include "stage/nodes/Node.h"

// A large shell on its light, with how many were won.
class ShellBonusSprite : public stage::Node {
public:
    static ShellBonusSprite* create(int count) { return stage::make<ShellBonusSprite>(count); }
    bool init(int count);
};
