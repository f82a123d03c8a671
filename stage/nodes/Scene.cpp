#include "stage/nodes/Scene.h"

#include "stage/loop/View.h"

namespace stage {

bool Scene::init()
{
    setContentSize(windowSize());
    return true;
}

}
