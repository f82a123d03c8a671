/*
 * Chooses the level to play and works out what a won game brings. Draw-one and draw-three each
 * have a counter: up to DealtInOrder it gives the level directly, after that levels are drawn at
 * random, avoiding those in the list of recent ones. Choosing does not move the counters, which
 * addPlayLevelNum does, so the caller has to report each play. lastLevelID holds the choice for a
 * replay.
 */
#include "cards/LevelIndexData.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/LevelSet.h"
#include "data/daily/DailyChallengeData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/core/QVRandomHelper.h"

#include <cmath>

using namespace quorvane;

static constexpr int DealtInOrder = GameLevels::DealtInOrder;
static constexpr size_t RememberedLevels = 50;
static constexpr int FirstDrawThree = levelsets::DrawThree.front().first;
static constexpr int LastDrawThree = levelsets::DrawThree.back().last;

LevelConfig* GameUser::getNewLevelConfig(bool replay)
{
    auto* config = gameConfig();
    if (!replay) {
        lastLevelID = drawsThree ? std::min(checkGetFit3CardsLevelID(), LastDrawThree)
                                 : std::min(checkGetFitLevelID(), config->getRandomMaxLevel());
    }
    // Also lifts a maximum of 0 from the configuration, which std::min would have let through.
    lastLevelID = std::max(lastLevelID, 1);
    // A level of an earlier run need not be in the sets that this run has read.
    auto find = [=](int id) {
        auto* level = config->getLevelConfig(id);
        return level ? level : config->readLevelConfig(id);
    };
    if (auto* level = find(lastLevelID))
        return level;
    // The fallback is stored as well, so that a replay repeats the level really dealt.
    lastLevelID = drawsThree ? FirstDrawThree : 1;
    return find(lastLevelID);
}

LevelConfig* GameUser::getNewChallengeLevelConfig(int year, int month, int day)
{
    auto* level = gameConfig()->getLevelConfig(DailyChallengeData::getYearlyDaysForLevelID(year, month, day));
    return level ? level : gameConfig()->getLevelConfig(levelsets::Daily.first);
}

bool GameUser::isAmong(const Levels& played, int id)
{
    return std::ranges::any_of(played, [=](auto& level) { return level->getLevelID() == id; });
}

// Draws until a level comes that was not played lately, and remembers it; false when none came.
bool GameUser::drawLevel(Levels& played, int from, int to, int tries, int& id)
{
    while (tries-- > 0) {
        // The upper bound is exclusive, hence the 1 added; otherwise the last level would never
        // come.
        id = QVRandomHelper::randomIntBetween(from, to + 1);
        if (isAmong(played, id))
            continue;
        // New levels go in at the front, so the one at the back is the oldest.
        if (played.size() >= RememberedLevels)
            played.pop_back();
        auto* level = LevelIndexData::create();
        level->setLevelID(id);
        played.emplace(played.begin(), level);
        return true;
    }
    return false;
}

int GameUser::checkGetFitLevelID()
{
    if (nextDrawOne <= DealtInOrder)
        return nextDrawOne;
    int id = 0, last = gameConfig()->getRandomMaxLevel();
    // As many tries as the highest level id, at least one; if all fail, level 1.
    return drawLevel(playedLevels, gameConfig()->getStartLevel(), last, std::max(last, 1), id) ? id : 1;
}

int GameUser::checkGetFit3CardsLevelID()
{
    static constexpr int Tries = 760;
    // The counter starts at 1, so 1 gives 10001 - 1 + 1 = 10001.
    if (nextDrawThree <= DealtInOrder)
        return FirstDrawThree - 1 + nextDrawThree;
    auto* config = gameConfig();
    int id = 0;
    if (drawLevel(playedDrawThreeLevels, config->getStartLevel3(), config->getRandomMaxLevel3(), Tries, id))
        return id;
    QVFirebaseHelper::firebaseSelectContentEvents("ExceptionLevel", std::to_string(id).c_str());
    // After failed tries a repeat is accepted, from the remembered levels. With fewer than two of
    // them it is the first level after those dealt in order.
    int played = int(playedDrawThreeLevels.size());
    return played > 1 ? playedDrawThreeLevels[QVRandomHelper::randomInt(played)]->getLevelID()
                      : FirstDrawThree + DealtInOrder;
}

void GameUser::addPlayLevelNum(LevelType type)
{
    if (type == LevelType::DrawOne)
        ++nextDrawOne;
    else if (type == LevelType::DrawThree)
        ++nextDrawThree;
}

// A levelCap below 1 means no limit. With a cap of 5, level 5 still becomes 6, and 6 stays. The
// wins count on regardless.
void GameUser::addPlaySuccessNum()
{
    // The cap is 1 when the configuration is missing: the level waits there, but never falls.
    if (levelCap < 1 || level <= levelCap)
        ++level;
    ++winsForChest;
    ++gamesWon;
    changed = true;
}

int GameUser::getGoldBonusForLevel(int score, LevelType type)
{
    victoryGold = getGoldBonusForVictory(type);
    // Varies by up to a tenth and rounds up: 50 times 1.05 is 52.5 and gives 53. The limit of 2000
    // holds for the sum only, not for the two parts kept in members.
    movesGold = int(std::ceil(QVRandomHelper::randomFloatBetween(0.9f, 1.1f) * float(getGoldBonusForScore(score))));
    return std::min(victoryGold + movesGold + getGoldBonusForStarNum(), 2000);
}

int GameUser::getOceanPassBonusForLevel(LevelType type) const
{
    // Points come only while the pass is running, so a game won before beginOceanPass brings none.
    if (gamesWon < OceanPassData::FirstGame || oceanPass->getOceanPassStatus() != OceanPassStatus::Running)
        return 0;
    return type == LevelType::DrawThree ? 3 : 2;
}

int GameUser::getPenguinBonusForForLevel(LevelType type) const
{
    if (gamesWon < PenguinData::FirstGame || penguin->getPenguinStatus() != PenguinStatus::Running)
        return 0;
    return type == LevelType::DrawThree ? 2 : 1;
}

int GameUser::getBonusCrystalNumForPlay() const
{
    return MapEventsData::getBonusCrystalNumForPlay(drawsThree ? LevelType::DrawThree : LevelType::DrawOne);
}
