/*
 * Decides which rewards of a card can be claimed, and pays them. A claim tests the card, sets its
 * flag and then pays, so a second call finds the flag and answers an empty prize.
 */
#include "events/oceanpass/OceanPassRules.h"

Prize freePrize(const OceanPassItemData* card)
{
    return card->getGoldNum() > 0 ? Prize { .gold = card->getGoldNum() } : Prize { .shells = card->getShellNum() };
}

Prize goldCardPrize(const OceanPassItemData* card)
{
    return { card->getGoldCardGoldNum(), card->getGoldCardShellNum() };
}

bool canClaimFreePrize(const OceanPassItemData* card)
{
    return card->getDidCompletedTarget() && !card->getDidClaimBonus() && !card->isLastBonusCard();
}

bool canClaimGoldCard(const OceanPassItemData* card)
{
    return card->getDidCompletedTarget() && !card->getDidClaimGoldCardBonus();
}

Prize claimFreePrize(OceanPassItemData* card)
{
    if (!canClaimFreePrize(card))
        return {};
    card->setDidClaimBonus(true);
    return freePrize(card).pay();
}

Prize claimGoldCard(OceanPassItemData* card)
{
    if (!canClaimGoldCard(card))
        return {};
    card->setDidClaimGoldCardBonus(true);
    return goldCardPrize(card).pay();
}

bool isStepLeftFull(OceanPassData* pass)
{
    // With a target of 20, both the displayed and the temporary number must be 20. A count of zero
    // is not full, even if the target is zero too.
    int cakes = pass->getDisplayNum();
    return cakes > 0 && cakes == pass->getTargetNum() && cakes == pass->getTempDisplayNum();
}
