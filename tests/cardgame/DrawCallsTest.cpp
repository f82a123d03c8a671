/*
 * Draws the celebrations with all 52 cards on the table and counts the draw calls of each frame,
 * which must stay low however the cards fly.
 */
#include "tests/support/Deals.h"

#include "framework/widgets/Placing.h"
#include "media/GameBgFitSprite.h"
#include "shell/level/GameLayer.h"
#include "shell/startup/GameApplication.h"
#include "stage/loop/Loop.h"
#include "tests/support/Screen.h"

using namespace stage;

using TableDrawing = Screen;

TEST_F(TableDrawing, AllCardsInFlightAreAFewCalls)
{
    GameApplication::fitResolution();
    Ref<GameData> deal = lay("7:Ac2c3c4c5c6c7c8c9cTcJcQcKc 8:Ah2h3h4h5h6h7h8h9hThJhQhKh "
                             "9:As2s3s4s5s6s7s8s9sTsJsQsKs 10:Ad2d3d4d5d6d7d8d9dTdJdQdKd");
    auto& loop = Loop::shared();
    auto* scene = Scene::create();
    quorvane::picture(GameBgFitSprite::getGameBgFileName(1)).on(scene).at(240, 400);
    auto* level = GameLayer::create(deal);
    scene->addChild(level);
    loop.replaceScene(scene);
    for (auto celebration : Celebrations) {
        level->getCardLayer()->celebrate(celebration);
        // Half a second of each celebration, checked frame by frame so that a single costly one
        // shows. One call per card would already make 52.
        for (int i = 0; i < 30; ++i) {
            loop.frame(1.0 / 60, &canvas);
            ASSERT_LE(canvas.drawCalls(), 10);
        }
    }
    loop.replaceScene(Scene::create());
    loop.frame(0, nullptr);
}
