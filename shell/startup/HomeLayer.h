#pragma once

#include "stage/nodes/Layer.h"
#include "stage/nodes/Scene.h"
#include "stage/skeleton/SkeletonNode.h"

// The loading screen. Making it reads the save and the configuration; while its logo plays it starts the day, the ads
// and the store, and then gives way to the root scene.
class HomeLayer : public stage::Layer {
public:
    static stage::Scene* scene();
    static HomeLayer* create() { return stage::make<HomeLayer>(); }
    void init();
    void entryFinished() override;

    // All that is read before the screen's first frame.
    static void loadData();
    // Of that, what every screen needs: the save and the configuration, brought into step.
    static void loadRecords();
    // What a start does to the profile by the calendar.
    static void startDay();

private:
    static void loadNormalFishData();
    static void loadRareFishData();
    static void askForSettings();
    static void loadAndEnterGame();

    stage::Ref<stage::SkeletonNode> m_logo;
    stage::Ref<stage::SkeletonNode> m_fish;
};
