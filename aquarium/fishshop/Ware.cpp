/*
 * Answers the shop's questions about one item by asking whichever of two records is set, the fish
 * first, and the decoration otherwise. Money, stock and the bowl in use come from the game user. A
 * purchase asks lack() first and then calls take(), which checks no balance itself.
 */
#include "aquarium/fishshop/Ware.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "data/aquarium/FishbowlData.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

bool Ware::isLocked() const
{
    return m_fish ? m_fish->getFishStatus() == FishStatus::Locked
                  : m_decoration->getDecorationStatus() == DecorationStatus::Locked;
}

int Ware::levelsToWin() const
{
    // Not clamped: with an unlock level of 30 and 32 levels won it answers -2.
    return (m_fish ? m_fish->getUnlockLevel() : m_decoration->getUnlockLevel()) - gameUser()->getPlaySuccessNum();
}

void Ware::unlockIfDue() const
{
    int level = gameUser()->getPlaySuccessNum();
    if (m_fish)
        m_fish->checkUnlockForLevel(level);
    else
        m_decoration->checkUnlockForLevel(level);
}

void Ware::markListed() const
{
    if (m_fish)
        m_fish->setFishStatus(FishStatus::Listed);
    else
        m_decoration->setDecorationStatus(DecorationStatus::Listed);
}

void Ware::markSeen() const
{
    // Keeps the data from being marked as changed again on later visits.
    if (isSeen())
        return;
    if (m_fish)
        m_fish->setDidBuyFish(true);
    else
        m_decoration->setDidBuy(true);
    markChanged();
}

bool Ware::hasRoomInBowl() const
{
    auto* bowl = gameUser()->getInUseFishbowlData();
    // Without a bowl in use there is no room either, so lack() then answers Room.
    return bowl && !(m_fish ? bowl->checkFishIsFull() : bowl->checkDecorationIsFull());
}

void Ware::store(int count) const
{
    if (m_fish)
        gameUser()->addSaveFishNum(id(), count);
    else
        gameUser()->addSaveDecorationsForID(id(), count);
}

Ware::Lack Ware::lack() const
{
    auto* user = gameUser();
    // With none stored, a price of 300 and 200 gold, the answer is Gold even when the bowl is full
    // as well.
    if (!stored() && (costsShells() ? user->getShellCoinsNum() : user->getGoldCoinsNum()) < price())
        return costsShells() ? Shells : Gold;
    return hasRoomInBowl() ? Nothing : Room;
}

void Ware::take() const
{
    auto* user = gameUser();
    // A stored one costs nothing, so neither the money notification nor the purchase event is
    // sent.
    if (stored())
        return store(-1);
    if (costsShells())
        user->addShellCoinsNum(-price());
    else
        user->addGoldCoinsNum(-price());
    post(costsShells() ? kShellNumDidChanged : kGoldNumDidChanged);
    logPurchase();
}

void Ware::logPurchase() const
{
    const char* kind = m_decoration ? "Decorations" : costsShells() ? "RareFish" : "Fish";
    QVFirebaseHelper::firebaseEvents(format("%sBuy_%d", kind, id()).c_str());
}
