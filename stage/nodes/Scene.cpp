/*
 * Gives a scene the window's size when it is set up.
 */
#include "stage/nodes/Scene.h"

#include "stage/loop/View.h"

namespace stage {

void Scene::init() { setContentSize(windowSize()); }

}
