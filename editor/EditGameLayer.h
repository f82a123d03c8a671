#pragma once

#include "shell/level/GameLayer.h"
#include "stage/nodes/Scene.h"

// Test play: the real level screen, which returns to the editor wherever it would leave. A win pays as any other.
class EditGameLayer : public GameLayer {
public:
    static stage::Scene* scene(GameData* deal);
    bool init(GameData* deal);

    void backHomeAction() override;

private:
    void gameTopLayerDelegate_ThemeItemAction() override { backHomeAction(); }
    void cardLayerDelegate_GameSuccess() override { backHomeAction(); }
    void cardLayerDelegate_DidTapToSkip() override { backHomeAction(); }
    void cardLayerDelegate_DidNoMoreMoves() override;
};
