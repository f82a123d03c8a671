#include "events/mapevents/CrystalRules.h"

#include "aquarium/fishshop/Ware.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/aquarium/FishbowlData.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "stage/base/Notifications.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

CrystalDeal buyForCrystals(const Ware& ware)
{
    auto* user = gameUser();
    if (user->getCrystalNum() < ware.price())
        return CrystalDeal::TooDear;
    user->addCrystalNum(-ware.price());
    post(kCrystalNumDidChanged);

    auto* bowl = user->getInUseFishbowlData();
    if (bowl && !(ware.fish() ? bowl->checkFishIsFull() : bowl->checkDecorationIsFull())) {
        QVFirebaseHelper::firebaseEvents(format(ware.fish() ? "FishBuy_%d" : "DecorationsBuy_%d", ware.id()).c_str());
        return CrystalDeal::Bought;
    }
    if (ware.fish())
        user->addSaveFishNum(ware.id(), 1);
    else
        user->addSaveDecorationsForID(ware.id(), 1);
    return CrystalDeal::Stored;
}
