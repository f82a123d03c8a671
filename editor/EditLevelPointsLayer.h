#pragma once

#include "framework/widgets/QVScrollLayer.h"
#include "framework/widgets/Resources.h"
#include "stage/nodes/Menu.h"
#include "stage/nodes/Scene.h"

// The level editor's first screen: a list of numbered buttons for each kind of level.
class EditLevelPointsLayer : public stage::Layer, quorvane::QVScrollLayerDelegate {
public:
    // With the list of this level, near it.
    static stage::Scene* scene(int level);
    using Layer::init;
    virtual bool init(int level);

    void drawOneItemAction() { showList(0); }
    void drawThreeItemAction() { showList(10000); }
    void drawDailyItemAction() { showList(20000, Daily); }
    void levelPointItemAction(stage::Node* button);

private:
    enum Kind { DrawOne, DrawThree, Daily, Kinds };
    struct List {
        quorvane::QVScrollLayer* view = nullptr;
        stage::Menu* menu = nullptr;
    };

    void showList(int level);
    void showList(int level, Kind kind);
    List buildList(int level, Kind kind);
    void scrollLayerDidScroll(quorvane::QVScrollLayer* view) override;

    quorvane::Resources m_resources { "LevelPoints.plist" };
    List m_lists[Kinds];
};
