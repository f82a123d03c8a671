/*
 * Draws the factor on a step's reward, 1 or 2, by doubleRate.
 */
#include "data/events/CollectionItemConfig.h"

#include "framework/core/QVRandomHelper.h"

int CollectionItemConfig::getRandomBonusMultipleNum() const
{
    return quorvane::QVRandomHelper::randomIntBetween(1, 101) <= doubleRate ? 2 : 1;
}
