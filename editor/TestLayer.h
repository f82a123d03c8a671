#pragma once

#include "stage/nodes/Layer.h"
#include "stage/nodes/MenuItem.h"
#include "stage/nodes/Scene.h"

// A developer's screen in front of the splash: language, artwork, and the way into the level editor. The gallery opens
// it, and so does a launch with a switch on in GameApplication::launch().
class TestLayer : public stage::Layer {
public:
    static stage::Scene* scene(bool language, bool resolution, bool editor);
    // With nothing to choose it enters the game at once.
    static TestLayer* create(bool language, bool resolution, bool editor)
    {
        return stage::make<TestLayer>(language, resolution, editor);
    }
    void init(bool language, bool resolution, bool editor);

    // The sources of tables and levels lie beside the game's resources, not among them. From now on they are found.
    static void useEditorResources();

    void enterSplash();
    void levelEditAction();

private:
    void switchLanguage(stage::ToggleItem* toggle);

    stage::ToggleItem* m_resolution = nullptr;
};
