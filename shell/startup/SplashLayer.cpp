/*
 * Shows one picture and waits 0.1 seconds after its entry before it makes HomeLayer, so the
 * picture is already up while that layer does its blocking reads.
 */
#include "shell/startup/SplashLayer.h"

#include "framework/widgets/Placing.h"
#include "kit/SceneOf.h"
#include "shell/startup/HomeLayer.h"
#include "stage/loop/Loop.h"

using namespace quorvane;
using namespace stage;

static constexpr double Stay = 0.1, Fade = 0.2;

Scene* SplashLayer::scene() { return sceneOf(create()); }

void SplashLayer::init()
{
    Layer::init();
    picture("Android/Splash.jpg").on(this).centred();
}

void SplashLayer::entryFinished()
{
    Layer::entryFinished();
    scheduleOnce("load", Stay, [] { Loop::shared().replaceScene(HomeLayer::scene(), Fade); });
}
