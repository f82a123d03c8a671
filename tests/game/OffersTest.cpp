/*
 * Brings the game to a working hub, spoils it in one way, and expects the next leadToHub to give
 * up instead of reporting success.
 */
#include "tests/game/Offers.h"
#include "hub/MainMenuLayer.h"
#include "tests/support/Game.h"

using namespace stage;

// The search for a way home is worth nothing unless it can fail.
class DeadEnds : public Game {
protected:
    void SetUp() override
    {
        Game::SetUp();
        launch();
        ASSERT_TRUE(offers.leadToHub());
        hub = Sight().hub();
    }

    Offers offers { [this] { frame(Loop::LongestFrame); } };
    MainMenuLayer* hub = nullptr;
};

TEST_F(DeadEnds, BarsThatStayLockedAreOne)
{
    hub->layerIsLock();
    EXPECT_FALSE(offers.leadToHub());
}

TEST_F(DeadEnds, SoIsSomethingUnseenThatSwallowsTouches)
{
    auto* sheet = Layer::create();
    sheet->setTouchEnabled(true);
    // Under a popup's 2000 and not a child of the scene, the sheet is no screen to Sight, and a
    // Layer is not noted as a thing either. The hub still looks free, and just the taps show the
    // difference.
    hub->addChild(sheet, 1000);
    EXPECT_FALSE(offers.leadToHub());
}
