#pragma once

#include "data/events/OceanPassData.h"
#include "events/Prize.h"

// The two rewards of a card. The free one is gold, or shells where there is no gold; the last card has none.
Prize freePrize(const OceanPassItemData* card);
Prize goldCardPrize(const OceanPassItemData* card);

bool canClaimFreePrize(const OceanPassItemData* card);
bool canClaimGoldCard(const OceanPassItemData* card);
// Each pays once, and answers what it has paid.
Prize claimFreePrize(OceanPassItemData* card);
Prize claimGoldCard(OceanPassItemData* card);

// Filled, and left before the track moved on.
bool isStepLeftFull(OceanPassData* pass);
