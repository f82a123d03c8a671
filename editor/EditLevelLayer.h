#pragma once

#include "editor/EditCardLayer.h"
#include "framework/widgets/Resources.h"
#include "stage/nodes/Menu.h"
#include "stage/nodes/Scene.h"

// The editor of one level's deal. It changes the record that it is given, and tells what it finds by the phone's
// alerts.
class EditLevelLayer : public stage::Layer {
public:
    static stage::Scene* scene(LevelConfig* level);
    bool init(LevelConfig* level);

    void backToLevelPointsAction();
    void saveLevelToFileAction();
    void randomLevelAction();
    // Of the level as it was last saved.
    void checkSameLevelAction();
    void tryToPlayAction();

    // Whether all 52 cards are there; else an alert names the first that is not.
    bool checkCardsLawful() const;
    void layerIsUnlock() { m_menu->setEnabled(true); }

private:
    // With an alert when it fails.
    bool save() const;

    quorvane::Resources m_resources { "GameLayer/CardBack/CardBack.plist", "GameLayer/CardSuit.plist",
        "GameLayer/GameLayer.plist" };
    stage::Ref<LevelConfig> m_level;
    stage::Menu* m_menu = nullptr;
    EditCardLayer* m_cards = nullptr;
};
