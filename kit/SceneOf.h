#pragma once

#include "stage/nodes/Scene.h"

// A scene of one screen.
inline stage::Scene* sceneOf(stage::Node* screen)
{
    auto* scene = stage::Scene::create();
    scene->addChild(screen);
    return scene;
}
