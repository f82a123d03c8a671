/*
 * Tests the rules of both mini games on their boards alone, without screen, touches or time. The
 * line tests build small levels from figures and ask the board which fish a place reaches, what an
 * attack does and what it would hint at. The tower tests play one fixed set of enemies through
 * moves, where each turn tells its outcome, the tile gained and how far the towers lift.
 */
#include "minigames/line/LineBoard.h"
#include "minigames/towers/EatFishTowers.h"
#include "stage/base/Array.h"
#include "stage/base/Text.h"

#include <gtest/gtest.h>

using namespace stage;

namespace {

struct Figure {
    MiniLineFishID id;
    int life;
    int x;
    int y = 0;
    bool first = false;
};

// Every figure is 100 x 100.
class Line : public testing::Test {
protected:
    // Builds the level the way it is stored, as rows of text under string keys, so numbers and the
    // flag are all turned into text: true becomes "1". A figure's x and y are its middle.
    LineBoard board(std::initializer_list<Figure> figures)
    {
        auto* rows = Array::create();
        for (auto [id, life, x, y, first] : figures) {
            auto* row = Dictionary::create();
            for (auto [key, value] : { std::pair { "MiniLineFishID", id }, { "LifeNum", life }, { "PosX", x },
                     { "PosY", y }, { "Width", 100 }, { "Height", 100 }, { "FirstMonster", first } })
                row->set(key, Text::create(std::to_string(value)));
            rows->add(row);
        }
        auto* level = Dictionary::create();
        level->set("Fishs", rows);
        m_level = MiniLevelConfig::create(level);
        return LineBoard(m_level);
    }
    // Lets a missing fish be compared like any other, as id 0.
    static MiniLineFishID idOf(const MiniFishConfig* fish) { return fish ? fish->getFishID() : 0; }

private:
    // Kept in the fixture so that the config outlives the call that made the board.
    Ref<MiniLevelConfig> m_level;
};

constexpr MiniLineFishID Fish = 2, OtherFish = 3, Times = 4, Divider = 15;

}

TEST_F(Line, OnlyTheStrictlyStrongerEats)
{
    struct Case {
        int life;
        MiniLineFishID id;
        int number;
        // 0: he loses.
        int after;
    };
    // Lives add up, so 10 eats 9 and has 19, but a tie loses. A fish of 0 also loses, and -9
    // leaves 1 while -10 would leave nothing. The multiplier gives 3 x 2 = 6; the divider rounds
    // up, so 10 / 3 becomes 4, while 9 / 3 stays 3.
    for (auto [life, id, number, after] :
        std::initializer_list<Case> { { 10, Fish, 9, 19 }, { 10, Fish, 10, 0 }, { 10, Fish, 0, 0 }, { 10, Fish, -9, 1 },
            { 10, Fish, -10, 0 }, { 3, Times, 2, 6 }, { 2, 14, 2, 0 }, { 10, Divider, 3, 4 }, { 9, 17, 3, 3 } }) {
        SCOPED_TRACE(format("%d against %d of kind %d", life, number, id));
        auto line = board({ { kLineRole, life, 0 }, { id, number, 200 } });
        auto outcome = line.attack(*line.targetAt({ 200, 0 }));
        EXPECT_EQ(outcome, after ? LineBoard::Outcome::Advanced : LineBoard::Outcome::Lost);
        // A lost attack leaves the life as it was.
        EXPECT_EQ(line.getLife(), after ? after : life);
    }
}

TEST_F(Line, ScrollsThreeTimesAndLeavesFishBehind)
{
    using enum LineBoard::Outcome;
    // Three fish share the column at 200. Eating the one straight ahead scrolls, its neighbour at
    // (200, 200) does not, and the one at (200, -200) is out of reach after the scroll to 400.
    auto line = board({ { kLineRole, 9, 0 }, { 2, 1, 200 }, { 3, 1, 200, 200 }, { 5, 1, 200, -200 }, { 6, 1, 400 },
        { 7, 1, 600 }, { 8, 1, 800 }, { kLinePrincess, 1, 1000 } });
    auto eat = [&](Point place) { return line.attack(*line.targetAt(place)); };
    EXPECT_EQ(eat({ 200, 0 }), Advanced);
    EXPECT_FALSE(line.targetAt({ 200, 0 }));
    EXPECT_EQ(eat({ 200, 200 }), Eaten);
    EXPECT_EQ(eat({ 400, 0 }), Advanced);
    EXPECT_FALSE(line.targetAt({ 200, -200 }));
    EXPECT_EQ(eat({ 600, 0 }), Advanced);
    // After the third scroll the princess can be reached, and the hint prefers her to the fish at
    // 800 that is still there.
    EXPECT_EQ(idOf(line.hint()), kLinePrincess);
    EXPECT_EQ(eat({ 800, 0 }), Eaten);
    EXPECT_EQ(eat({ 1000, 0 }), Won);
    EXPECT_EQ(line.getScrolls(), 3);
}

TEST_F(Line, OvershootingReachesOnlyTheFirstFishAndThePrincess)
{
    auto line
        = board({ { kLineRole, 9, 0 }, { Fish, 1, 200, 0, true }, { OtherFish, 1, 500 }, { kLinePrincess, 1, 900 } });
    // Boxes reach 50 to each side, edges included, so the fish at 500 ends at 550. The first fish
    // at 200 is also hit up to 50 beyond its box, at 300 but not 301. The princess at 900 is hit
    // far to her right if the height is within 79, but not at 81, nor at that height on her left.
    for (auto [place, id] : std::initializer_list<std::pair<Point, MiniLineFishID>> { { { 0, 0 }, 0 },
             { { 149, 0 }, 0 }, { { 300, 50 }, Fish }, { { 301, 0 }, 0 }, { { 550, -50 }, OtherFish },
             { { 551, 0 }, 0 }, { { 2000, 79 }, kLinePrincess }, { { 890, 79 }, 0 }, { { 910, 81 }, 0 } })
        EXPECT_EQ(idOf(line.targetAt(place)), id) << place.x << ", " << place.y;
}

TEST_F(Line, HintsAtNothingThatHarms)
{
    // Only the 4 is a good meal for a 5: the divider would shrink him, the other fish ties with
    // him, and the one at 0 lies behind.
    auto line = board({ { kLineRole, 5, 200 }, { 6, 1, 0 }, { Divider, 2, 400 }, { Fish, 5, 400, 200 },
        { OtherFish, 4, 400, -200 } });
    EXPECT_EQ(idOf(line.hint()), OtherFish);
    EXPECT_FALSE(board({ { kLineRole, 5, 0 }, { Fish, 5, 200 } }).hint());
    // A board without a level has no hint either.
    EXPECT_FALSE(LineBoard(nullptr).hint());
}

namespace {

class Towers : public testing::Test {
protected:
    using enum EatFishTowerType;
    using enum EatFishTowers::Outcome;

    EatFishTowers::Turn attack(int life)
    {
        // The right tower stays empty until the left one is cleared, so this picks the tower being
        // fought in. An enemy with that life must be standing there.
        auto& enemies = towers.tiles(towers.tiles(Right).empty() ? Left : Right);
        return towers.moveTo(std::ranges::find(enemies, life, &EatFishTowers::Tile::life)->id);
    }
    EatFishTowers::Turn goHome() { return towers.moveTo(towers.tiles(Middle).front().id); }

    EatFishTowers towers;
};

}

TEST_F(Towers, TheOneWinningOrder)
{
    struct Case {
        int enemy;
        EatFishTowers::Outcome outcome;
        int life;
        int lift;
        size_t ownTiles;
    };
    // Starting from 7, each enemy is just weaker than the role: 7 + 3 = 10 beats 8, 18 beats 9,
    // and so on to 81 + 80 = 161. Clearing the left tower adds two tiles to the role's own.
    for (auto step : std::initializer_list<Case> { { 3, Eaten, 10, 0, 1 }, { 8, ClearedLeft, 18, 0, 3 },
             { 9, Eaten, 27, 0, 3 }, { 19, Eaten, 46, -1, 4 }, { 35, Eaten, 81, 0, 5 }, { 80, Won, 161, -1, 7 } }) {
        SCOPED_TRACE(step.enemy);
        auto turn = attack(step.enemy);
        EXPECT_EQ(turn.outcome, step.outcome);
        EXPECT_EQ(turn.lift, step.lift);
        EXPECT_EQ(towers.getLife(), step.life);
        EXPECT_EQ(towers.tiles(Middle).size(), step.ownTiles);
    }
}

TEST_F(Towers, HomeIsOpenUntilTheRightTowerIsEntered)
{
    attack(3);
    // Moving to the tile he stands on gains nothing.
    EXPECT_FALSE(towers.moveTo(towers.getRoleTile()).gained);
    auto home = goHome();
    EXPECT_EQ(home.outcome, Moved);
    EXPECT_EQ(home.lift, 1);
    // Going home after a meal puts a new tile on top of his own tower, and the turn names it.
    EXPECT_EQ(towers.tiles(Middle).back().id, home.gained);
    EXPECT_EQ(attack(8).outcome, ClearedLeft);

    EXPECT_EQ(towers.moveTo(towers.tiles(Right).front().id).outcome, Refused);
    EXPECT_EQ(towers.moveTo(towers.tiles(Middle).back().id).outcome, Moved);
    attack(9);
    EXPECT_EQ(goHome().outcome, Refused);
    // He has 10 + 8 + 9 = 27 by now, too little for 35 without the 19 first.
    EXPECT_EQ(attack(35).outcome, Lost);
}
