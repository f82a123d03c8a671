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
    if (isSeen())
        return;
    if (m_fish)
        m_fish->setDidBuyFish(true);
    else
        m_decoration->setDidBuy(true);
    markChanged();
}

Ware::Lack Ware::lack() const
{
    auto* user = gameUser();
    if (!stored() && (costsShells() ? user->getShellCoinsNum() : user->getGoldCoinsNum()) < price())
        return costsShells() ? Shells : Gold;
    auto* bowl = user->getInUseFishbowlData();
    return !bowl || (m_fish ? bowl->checkFishIsFull() : bowl->checkDecorationIsFull()) ? Room : Nothing;
}

void Ware::take() const
{
    auto* user = gameUser();
    if (stored())
        return m_fish ? user->addSaveFishNum(id(), -1) : user->addSaveDecorationsForID(id(), -1);
    if (costsShells())
        user->addShellCoinsNum(-price());
    else
        user->addGoldCoinsNum(-price());
    post(costsShells() ? kShellNumDidChanged : kGoldNumDidChanged);
    const char* kind = m_decoration ? "Decorations" : costsShells() ? "RareFish" : "Fish";
    QVFirebaseHelper::firebaseEvents(format("%sBuy_%d", kind, id()).c_str());
}
