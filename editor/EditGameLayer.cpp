#include "editor/EditGameLayer.h"

#include "editor/EditLevelLayer.h"
#include "framework/bridge/QVGameCommon.h"
#include "kit/SceneOf.h"
#include "media/GameBgFitSprite.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr double Fade = 0.5;

Scene* EditGameLayer::scene(GameData* deal) { return sceneOf(make<EditGameLayer>(deal)); }

bool EditGameLayer::init(GameData* deal)
{
    if (!GameLayer::init(deal))
        return false;
    // No root scene draws a bowl behind it.
    put(GameBgFitSprite::create()).on(this).anchor(0.5f, 0).at(windowSize().width / 2, 0);
    return true;
}

// After "Replay" or "New Deal" that is one of the player's own levels.
void EditGameLayer::backHomeAction()
{
    Loop::shared().replaceScene(EditLevelLayer::scene(getGameData()->getCurLevelConfig()), Fade);
}

void EditGameLayer::cardLayerDelegate_DidNoMoreMoves()
{
    QVGameCommon::showAlert("Waring", "No More Moves!", "OK");
    getCardLayer()->layerIsUnlock();
}
