/*
 * Checks which level a player is dealt, how the player's level goes up, and how much gold a win
 * pays. The fixture ships small level archives; load() has the configuration read one set,
 * winMany() moves the player on, and deal() asks the user for a level. Up to level 50 the deals go
 * in order, after that they come from the loaded set, so the tests load a set before they deal.
 */
#include "data/LevelSet.h"
#include "data/aquarium/FishbowlData.h"
#include "stage/base/Values.h"
#include "tests/support/Data.h"

#include <set>

using namespace stage;

namespace {

// Three sets of levels are shipped, each level with a single card.
class LevelChoice : public Data {
protected:
    LevelChoice()
    {
        for (const LevelSet* set : { &levelsets::DrawOne[0], &levelsets::DrawOne[1], &levelsets::DrawThree[0] }) {
            auto* levels = Dictionary::create();
            for (int id = set->first; id <= set->last; ++id) {
                auto* level = Dictionary::create();
                level->set("LevelID", IntValue::create(id));
                level->set("Cards", Array::of({ Text::create("1_1") }));
                levels->set(std::to_string(id), level);
            }
            auto* archive = Dictionary::create();
            archive->set(set->section, levels);
            ship(archive, set->archive);
        }
    }

    // As the loading scene does it, until the wanted set comes up.
    static void load(int set = 1)
    {
        // The set is chosen anew on each pass, so the wanted one must be within reach of the
        // player's level, or the loop does not end. The levels are read once, after the choice is
        // settled.
        auto* user = gameUser();
        do {
            gameConfig()->checkNormalLevelMaxBorder(user->getPlayLevelNum());
            gameConfig()->check3CardLevelMaxBorder(user->getPlayLevelNum3Cards());
        } while (gameConfig()->getGameMaxLevelType() != set);
        gameConfig()->decryptLevelConfig();
    }
    static int deal(bool replay = false)
    {
        // No level at all becomes -1, so a failed deal shows up as a wrong number.
        auto* level = gameUser()->getNewLevelConfig(replay);
        return level ? level->getLevelID() : -1;
    }
    static void winMany(int count, LevelType type = LevelType::DrawOne)
    {
        while (count--)
            gameUser()->addPlayLevelNum(type);
    }
};

}

TEST_F(LevelChoice, FiftyInOrderThenNoneTwiceInFifty)
{
    load();
    EXPECT_EQ(deal(), 1);
    // Level 1 and 49 wins make level 50, the last one dealt in order. The fiftieth win opens the
    // range from 51 on.
    winMany(49);
    EXPECT_EQ(deal(), 50);
    winMany(1);
    std::vector<int> dealt;
    for (int i = 0; i < 120; ++i)
        dealt.push_back(deal());
    for (size_t i = 0; i < dealt.size(); ++i) {
        EXPECT_GE(dealt[i], 51);
        EXPECT_LE(dealt[i], 300);
        // Near the end fewer than 50 deals are left: at i = 100 the window is 20. A set as large
        // as its window means that no level came twice.
        size_t window = std::min<size_t>(50, dealt.size() - i);
        EXPECT_EQ(std::set(dealt.begin() + i, dealt.begin() + i + window).size(), window);
    }
    EXPECT_EQ(gameUser()->getLastLevelID(), dealt.back());
    EXPECT_EQ(deal(true), dealt.back());
    EXPECT_TRUE(gameUser()->checkCardDidPlayed(dealt.back()));
    EXPECT_FALSE(gameUser()->checkCardDidPlayed(50));
    EXPECT_FALSE(gameUser()->check3CardDidPlayed(dealt.back()));

    // Draw three counts its own wins: after 50 of the other kind it still begins at 10001.
    gameUser()->setIs3CardsEnable(true);
    EXPECT_EQ(deal(), 10001);
    winMany(50, LevelType::DrawThree);
    EXPECT_GE(deal(), 10051);
    EXPECT_TRUE(gameUser()->check3CardDidPlayed(gameUser()->getLastLevelID()));
}

// Past the fiftieth level each run reads one set of levels, and the deal in play comes from the last run.
TEST_F(LevelChoice, ALevelOfTheLastRunIsDealtAgain)
{
    load();
    winMany(50);
    int last = deal();
    ASSERT_TRUE(DataSource::saveDataSource());
    restart();
    load(2);
    ASSERT_EQ(gameConfig()->getLevelConfig(last), nullptr);
    EXPECT_EQ(deal(true), last);
    EXPECT_EQ(gameUser()->getLastLevelID(), last);
    // The replayed level was fetched for that deal alone, the set in memory stays as it was.
    EXPECT_EQ(gameConfig()->getLevelConfig(last), nullptr);

    // A level that exists nowhere gives way to the first level, which is not in memory either.
    gameUser()->setLastLevelID(1600);
    EXPECT_EQ(deal(true), 1);
    EXPECT_EQ(gameUser()->getLastLevelID(), 1);
    EXPECT_GE(deal(), 301);
}

TEST_F(LevelChoice, ThePlayersLevelNeverFalls)
{
    auto* user = gameUser();
    for (int i = 0; i < 59; ++i)
        user->addPlaySuccessNum();
    EXPECT_EQ(user->getPlaySuccessNum(), 60);
    // At level 60 a cap of 1 stops the rise but takes nothing away. A cap of 60 lets the level get
    // to 61, one past the cap, and holds it there the second time. A cap of 0 is no cap, so 62
    // follows. The count of games rises regardless: 59 + 4 = 63.
    for (auto [cap, level] : { std::pair(1, 60), std::pair(60, 61), std::pair(60, 61), std::pair(0, 62) }) {
        user->setUserMaxLevel(cap);
        user->addPlaySuccessNum();
        EXPECT_EQ(user->getPlaySuccessNum(), level) << "cap " << cap;
    }
    EXPECT_EQ(user->getPlayGameCount(), 63);
}

TEST_F(Data, AWonLevelPaysByScoreAndStars)
{
    auto* user = gameUser();
    for (int i = 0; i < 100; ++i) {
        // The score's part varies from call to call, hence the hundred rounds: 5000 points bring
        // 90 to 110 on top of the fixed 150.
        int gold = user->getGoldBonusForLevel(5000, LevelType::DrawOne);
        EXPECT_GE(gold, 150 + 90);
        EXPECT_LE(gold, 150 + 110);
        EXPECT_EQ(gold, user->getGoldBonusVictoryNum() + user->getGoldBonusMovesNum());
    }
    // 49 points are too few to add anything, which leaves the fixed part, 250 for draw three. A
    // huge score ends at 2000 for the whole bonus.
    EXPECT_EQ(user->getGoldBonusForLevel(49, LevelType::DrawThree), 250);
    EXPECT_EQ(user->getGoldBonusForLevel(1000000, LevelType::DrawOne), 2000);

    configure({ { "FishbowlConfig",
        rows("FishbowlID", 1, 1, { { "StarExpNum1", 10 }, { "StarExpNum2", 10 }, { "StarExpNum3", 10 } }) } });
    // 30 points cover all three star steps of 10. They go in as the last gain, then into the
    // total, and the star level is worked out from there.
    user->getInUseFishbowlData()->addLastAddExpNum(30);
    user->getInUseFishbowlData()->addTotalExpNum();
    user->checkAquariumStarLevel();
    EXPECT_EQ(user->getGoldBonusForStarNum(), 15);
    EXPECT_EQ(user->getGoldBonusForLevel(49, LevelType::DrawOne), 150 + 15);
    EXPECT_EQ(user->getTouchFishGoldBonus(5000), 18);
    // Single precision: three thousandths of a thousand are a little more than three.
    EXPECT_EQ(user->getTouchFishGoldBonus(3000), 17);
    EXPECT_EQ(user->getTouchFishGoldBonus(100000), 50);
}
