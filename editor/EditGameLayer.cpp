#include "editor/EditGameLayer.h"

#include "editor/EditLevelLayer.h"
#include "editor/PlainText.h"
#include "framework/bridge/QVGameCommon.h"
#include "media/GameBgFitSprite.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

Scene* EditGameLayer::scene(GameData* deal) { return sceneOf(make<EditGameLayer>(deal)); }

bool EditGameLayer::init(GameData* deal)
{
    if (!GameLayer::init(deal))
        return false;
    m_level = deal->getCurLevelConfig();
    // No root scene draws a bowl behind it.
    put(GameBgFitSprite::create()).on(this).anchor(0.5f, 0).at(windowSize().width / 2, 0);
    return true;
}

void EditGameLayer::backHomeAction() { Loop::shared().replaceScene(EditLevelLayer::scene(m_level), 0.5); }

void EditGameLayer::cardLayerDelegate_DidNoMoreMoves()
{
    QVGameCommon::showAlert("Waring", "No More Moves!", "OK");
    if (auto* table = getCardLayer())
        table->layerIsUnlock();
}
