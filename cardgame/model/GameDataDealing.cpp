/*
 * Deals a level's cards into the existing piles and clears what an earlier round left, such as
 * score, hints and undo records.
 */
#include "cardgame/model/GameData.h"

bool GameData::createCardsForLevelConigData(LevelConfig* level, bool isRetry)
{
    if (!level)
        return false;
    levelConfig = level;
    levelType = level->getLevelType();
    for (const auto& pile : stacks) {
        pile->removeAllCards();
        pile->refreshDataforConfig(level->getCardStackConfig(pile->getCardStackIndex()));
        // Only after the refill is there a last card to turn up.
        if (pile->isTableStack())
            pile->setLastCardFaceUp();
    }
    resetAllPlayData(isRetry);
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
    undo.clear();
    firstTry = !isRetry;
    // A retry keeps this flag from the round before.
    if (!isRetry)
        displayedFirstTry = false;
}
