/*
 * Credits a prize's coins to the player's profile and posts the counters' notifications
 * separately, skipping an amount of zero or less both times.
 */
#include "events/Prize.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "stage/base/Notifications.h"

Prize Prize::pay() const
{
    if (gold > 0)
        gameUser()->addGoldCoinsNum(gold);
    if (shells > 0)
        gameUser()->addShellCoinsNum(shells);
    return *this;
}

void Prize::announce() const
{
    if (gold > 0)
        stage::post(kGoldNumDidChanged);
    if (shells > 0)
        stage::post(kShellNumDidChanged);
}
