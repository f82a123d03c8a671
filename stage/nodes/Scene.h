#pragma once

#include "stage/nodes/Node.h"

namespace stage {

// What the loop shows: one at a time, replaced through a fade.
class Scene : public Node {
public:
    static Scene* create() { return make<Scene>(); }
    void init();
};

}
