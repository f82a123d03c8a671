/*
 * Pays the offered cell in shells or gold, then moves the level on and starts the next video's
 * wait.
 */
#include "events/frog/FrogRules.h"

#include "data/GameUser.h"

const FrogCellData* payFrogCell()
{
    auto* user = gameUser();
    auto* frog = frogData();
    if (frog->getFrogStatus() == FrogStatus::AllBought)
        return nullptr;
    auto* cell = FrogData::getFrogCellData(frog->getLastLevel());
    if (cell->getBonusType() == FrogBonusType::Shells)
        user->addShellCoinsNum(cell->getBonusNum());
    else
        user->addGoldCoinsNum(cell->getBonusNum());
    // Tested while the level is still that of the paid cell: 10 completes the day.
    if (frog->getLastLevel() >= TopFrogCell)
        frog->completedAllBonus();
    frog->addNextLevel();
    frog->setLastLevel(frog->getNextLevel());
    frog->setNextVideoCoolTime();
    return cell;
}
