/*
 * Puts an event of the current player into a running state at a chosen point, by calling the same
 * records that the game uses. Each function forces the event to begin, marks it as running and
 * then steps through it. The Ocean Pass and the penguin's event are set up against each other:
 * starting one first ends the other.
 */
#include "tools/month/Seasons.h"

#include "events/penguin/PenguinRules.h"

namespace month {

CollectionData* startCollection(int step)
{
    auto* collection = collectionData();
    collection->setForceOver(false);
    collection->setCollectionStatus(CollectionStatus::Start);
    gameUser()->checkCollectionEnable();
    collection->setCollectionStatus(CollectionStatus::Running);
    // Step 1 needs no passing on; step 3 makes two calls.
    for (int passed = 1; passed < step; ++passed)
        collection->checkDoNextCollection();
    collection->checkBonusMultipleNum();
    // Whole numbers: a target of 15 adds 7.
    collection->addTargetAddNum(collection->getTargetNum() / 2);
    collection->checkSingleCollectionDone();
    return collection;
}

OceanPassData* startOceanPass(int step)
{
    auto* pass = oceanPassData();
    penguinData()->setPenguinStatus(PenguinStatus::Ended);
    gameUser()->checkPenguinAdventureEnable();
    pass->forceStartCollection();
    gameUser()->checkOceanPassEnable();
    pass->setOceanPassStatus(OceanPassStatus::Running);
    pass->setDidDisplayAllBonus(true);
    pass->setDidDisplayHelp(true);
    for (int passed = 1; passed < step; ++passed) {
        pass->setCurOceanPassItemCompleted(true);
        pass->checkDoNextCollection();
    }
    return pass;
}

PenguinData* startPenguin(int moves)
{
    auto* penguin = penguinData();
    oceanPassData()->setOceanPassStatus(OceanPassStatus::Ended);
    gameUser()->checkOceanPassEnable();
    penguin->forceStartCollection();
    penguin->setPenguinStatus(PenguinStatus::Running);
    penguin->setTileIndex(aroundTheBoard(1 + moves));
    penguin->addTotalMovesCount(moves);
    // A zero answer ends the loop, so claiming a chest has to take it out of the next answer.
    while (PenguinBoxType chest = penguin->checkBonusBoxType())
        penguin->setBonusDidClaim(chest);
    return penguin;
}

}
