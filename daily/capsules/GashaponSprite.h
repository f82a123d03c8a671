#pragma once

#include "stage/nodes/Node.h"

// The capsule machine itself.
class GashaponSprite : public stage::Node {
public:
    static GashaponSprite* create() { return stage::make<GashaponSprite>(); }
    void init();
};
