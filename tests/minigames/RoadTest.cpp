/*
 * Walks the whole way between the map, a mini level and the card table in one launched game. The
 * stored profile is prepared first so that exactly one level is open, which is then won and
 * claimed. The next level still lacks card wins, so its notice leads on to the cards.
 */
#include "cardgame/CardLayer.h"
#include "minigames/MiniGameLayer.h"
#include "minigames/MiniSuccessLayer.h"
#include "minigames/line/LineEatFishLayer.h"
#include "minigames/line/LineFishSprite.h"
#include "minigames/map/MiniLevelTipsLayer.h"
#include "minigames/map/MiniMapLayer.h"
#include "shell/level/LevelRules.h"
#include "shell/root/GameBGLayer.h"
#include "tests/minigames/MiniGames.h"

TEST_F(MiniGames, FromTheMapThroughALevelAndBackToTheCards)
{
    playAs("week");
    gameUser()->setDidSaveFish(true);
    int level = gameUser()->getMiniUnlockLevel() + 1;
    // Stops one card win short of what the level asks for, so the paid win on the next line is the
    // one that opens it.
    passLevels(level - 1, gameUser()->getMiniLevelData(level)->getUnlockLevel() - 1);
    payWonLevel(gameUser()->getGameData());
    launch();
    // As after a mini level: the hub opens on the map, and announces nothing.
    find<GameBGLayer>()->miniGameLayerDelegate_BackHome();
    auto tapOnceTheMapRests = [&](int id) {
        ASSERT_TRUE(untilShown<MiniMapLayer>());
        // The map may still be moving when it appears, and a tap on a moving point could miss.
        play(2);
        tapOn(point(id));
    };
    tapOnceTheMapRests(level);

    auto* game = untilShown<LineEatFishLayer>();
    ASSERT_TRUE(game);
    int gold = gameUser()->getGoldCoinsNum();
    // Waits for the next free move or the result, and taps the hinted fish only if there is no
    // result yet. The hint is used unchecked, so an unfinished board has to offer one.
    while (until([&] { return !game->getIsLock() || find<MiniSuccessLayer>(); }) && !find<MiniSuccessLayer>())
        tapOn(game->getFishSpriteForIndex(game->getBoard().hint()->getFishID()));
    ASSERT_TRUE(untilShown<MiniSuccessLayer>());
    tapOn("LuckyCard_Claim");
    ASSERT_TRUE(untilGone<MiniGameLayer>());
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold + 300);

    tapOnceTheMapRests(level + 1);
    ASSERT_TRUE(untilShown<MiniLevelTipsLayer>());
    backKey();
    ASSERT_TRUE(untilGone<MiniLevelTipsLayer>());
    tapOn(point(level + 1));
    // The button is looked for inside the notice only.
    tapOn("SeaCollection_Play_Btn", untilShown<MiniLevelTipsLayer>());
    EXPECT_TRUE(untilShown<CardLayer>());
}
