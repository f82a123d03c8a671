/*
 * Holds the event's arithmetic for prizes, pointer angles and multiplied items.
 */
#include "events/collection/CollectionRules.h"

Prize stepPrize(CollectionBonusType type, int amount, int multiple)
{
    int total = std::max(amount, 0) * multiple;
    return { type == CollectionBonusType::Gold ? total : 0, type == CollectionBonusType::Shells ? total : 0 };
}

int multipleAt(float degrees)
{
    if (degrees < -PointerReach || degrees > PointerReach)
        return 1;
    // The upper bounds are exclusive: -9 gives 5 but 9 gives 3, and 45 gives 2.
    if (degrees >= -9 && degrees < 9)
        return 5;
    return degrees >= -45 && degrees < 45 ? 3 : 2;
}

void multiplyLevelItems(CollectionData* collection, int multiple)
{
    multiple = std::max(multiple, 1);
    // Adds only the difference: 10 items at a multiplier of 3 gain 20.
    collection->addTempTargetAddNum(collection->getTempTargetAddNum() * (multiple - 1));
    collection->setCollectionMultipleNum(multiple);
}
