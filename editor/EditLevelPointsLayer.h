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
    void init(int level);

    void drawOneItemAction() { showList(DrawOne); }
    void drawThreeItemAction() { showList(DrawThree); }
    void drawDailyItemAction() { showList(Daily); }
    void levelPointItemAction(stage::Node* button);

private:
    enum Kind { DrawOne, DrawThree, Daily, Kinds };
    struct List {
        quorvane::QVScrollLayer* view = nullptr;
        stage::Menu* menu = nullptr;
    };

    // Built when first shown, near the level.
    void showList(Kind kind, int level = 0);
    List buildList(Kind kind, int level);
    void scrollLayerDidScroll(quorvane::QVScrollLayer* view) override;

    quorvane::Resources m_resources { "LevelPoints.plist" };
    List m_lists[Kinds];
};
