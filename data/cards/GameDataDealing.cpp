/*
 * Deals a level and puts the play state back to its start. The ways in differ in where the level
 * comes from, and they meet in createCardsForLevelConigData, which refills the stacks and then
 * resets the state.
 */
#include "cards/GameData.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/daily/DailyChItemData.h"

bool GameData::createCardsForLevelConigData(LevelConfig* level, bool isRetry)
{
    // Checked before anything is touched, so a missing level leaves the running game as it was.
    if (!level)
        return false;
    levelConfig = level;
    levelType = level->getLevelType();
    for (const auto& pile : stacks) {
        pile->removeAllCards();
        pile->refreshDataforConfig(level->getCardStackConfig(pile->getCardStackIndex()));
        if (pile->isTableStack())
            pile->setLastCardFaceUp();
    }
    resetAllPlayData(isRetry);
    return true;
}

bool GameData::createCardsForLevelConig(bool isRetry)
{
    return createCardsForLevelConigData(gameUser()->getNewLevelConfig(isRetry), isRetry);
}

bool GameData::replayDailyChallengeLevel(const DailyChItemData* day)
{
    if (!day)
        return false;
    auto* level = gameUser()->getNewChallengeLevelConfig(day->getYear(), day->getMonth(), day->getDay());
    // Passed as a retry, so firstTry becomes false and displayedFirstTry keeps its value.
    return createCardsForLevelConigData(level, true);
}

bool GameData::createCardsForGuide()
{
    if (!createCardsForLevelConigData(gameConfig()->getLevelConfig(LevelConfig::Tutorial), false))
        return false;
    for (auto [stack, suit] : { std::pair(9, Clubs), std::pair(10, Diamonds) }) {
        for (CardNumTypes number = Ace; number <= King; ++number) {
            stacks[stack]->addCard(CardData::create(suit, number));
            // Turns up the last card, so it has to follow each addCard.
            stacks[stack]->setLastCardFaceUp();
        }
    }
    // Set after the deal, because resetAllPlayData has just put the status to New.
    guide = true;
    status = GameStatus::Playing;
    return true;
}

void GameData::resetAllPlayData(bool isRetry)
{
    status = GameStatus::New;
    playTime = 0;
    score = 0;
    moves = 0;
    usedMagicStick = false;
    collection = NoCollection;
    combo = 1;
    hints.clear();
    hintedStockCard = 0;
    undo.clear();
    firstTry = !isRetry;
    if (!isRetry)
        displayedFirstTry = false;
}
