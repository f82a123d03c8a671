/*
 * Takes the price, posts the change, and stores the ware if the bowl is full.
 */
#include "events/mapevents/CrystalRules.h"

#include "aquarium/fishshop/Ware.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "stage/base/Notifications.h"

using namespace stage;

CrystalDeal buyForCrystals(const Ware& ware)
{
    auto* user = gameUser();
    if (user->getCrystalNum() < ware.price())
        return CrystalDeal::TooDear;
    user->addCrystalNum(-ware.price());
    post(kCrystalNumDidChanged);

    // A stored ware returns here, so only a Bought one reaches logPurchase().
    if (!ware.hasRoomInBowl()) {
        ware.store(1);
        return CrystalDeal::Stored;
    }
    ware.logPurchase();
    return CrystalDeal::Bought;
}
