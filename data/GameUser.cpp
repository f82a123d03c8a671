/*
 * Keeps the player's money, props and save timing, and passes calls on to his mini games and daily
 * challenge. Changes to money set the flag that checkSaveDataAvailabel() reads and
 * setLastSaveTime() clears.
 */
#include "data/GameUser.h"

#include "cards/GameData.h"
#include "data/Ends.h"
#include "data/NotificationNames.h"
#include "data/PropData.h"
#include "data/daily/DailyChallengeData.h"
#include "data/minigames/MiniGameData.h"
#include "framework/core/Fields.h"
#include "framework/core/QVDateKitHelper.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

static constexpr double SecondsBetweenSaves = 30;

GameUser::GameUser()
{
    auto& notifications = Notifications::shared();
    notifications.observe(this, kNotificationQVDateKitDidLoadServerTime, &GameUser::didReceiveServerTime);
    notifications.observe(this, kNotificationQVDateKitLoadServerTimeFailed, &GameUser::loadServerTimeFailed);
}

GameUser::~GameUser() { Notifications::shared().removeAll(this); }

static int sum(int money, int amount, int least)
{
    // Added as long long, so that two large ints cannot overflow before the clamp.
    return int(std::clamp<long long>((long long)money + amount, least, Fields::MostMoney));
}

void GameUser::add(EncryptValue<int>& currency, int amount)
{
    // The floor of -1 serves only to reveal an overdraft: 100 - 150 gives -1 here and posts, while
    // the balance below stops at 0.
    if (sum(currency, amount, -1) < 0)
        post(kNotificationOverdraft);
    currency = sum(currency, amount, 0);
    changed = true;
}

void GameUser::addGoldChangeNum(int amount)
{
    pendingGold = sum(pendingGold, amount, -Fields::MostMoney);
    changed = true;
}

bool GameUser::checkSaveDataAvailabel() const { return changed && hasPassed(nextSave, SecondsBetweenSaves); }

void GameUser::setLastSaveTime()
{
    // Cleared before the save is made, so a change during it counts for the next one.
    changed = false;
    nextSave = wallTime() + SecondsBetweenSaves;
}

void GameUser::saveFailed()
{
    // Takes back setLastSaveTime(): the data count as unsaved again and the waiting time is
    // dropped.
    changed = true;
    nextSave = 0;
}

GameData* GameUser::getGameData()
{
    if (!deal)
        deal = GameData::create();
    return deal;
}

// Ids count from 1, the array from 0: id 1 is the item at 0.
PropData* GameUser::getPropWithID(PropID id) const { return itemAt(props, id - 1); }

int GameUser::getPropNumber(PropID id) const { return ask(getPropWithID(id), &PropData::getPropNumber); }

void GameUser::addPropNumber(PropID id, int count)
{
    if (auto* prop = getPropWithID(id))
        prop->addPropNumber(count);
}

MiniLevelData* GameUser::getMiniLevelData(int id) const { return miniGames->getMiniLevelData(id); }
int GameUser::getMiniUnlockLevel() const { return miniGames->getUnlockLevel(); }

DailyChItemData* GameUser::getSelectedDailyChItemData() const
{
    return dailyChallenge->getLastSelectedDailyChItemData();
}

void GameUser::setDailyChallengeLastDate(DailyChItemData* day) { dailyChallenge->setLastSelectedData(day); }

void GameUser::checkClearDailyCHSelectedDay()
{
    auto* day = getSelectedDailyChItemData();
    if (!day || day->getNewCrownType() == DailyChItemCrownType::None)
        setDailyChallengeLastDate(nullptr);
}
