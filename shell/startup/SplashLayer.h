#pragma once

#include "stage/nodes/Layer.h"
#include "stage/nodes/Scene.h"

// The first scene: one picture, until the loading screen takes over.
class SplashLayer : public stage::Layer {
public:
    static stage::Scene* scene();
    static SplashLayer* create() { return stage::make<SplashLayer>(); }
    void init();
    void entryFinished() override;
};
