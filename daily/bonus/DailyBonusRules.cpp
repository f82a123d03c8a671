/*
 * Holds the week's rewards and changes the player's records around a payment. The order matters:
 * prepare before the offer, then take the fish or pay the reward, and book last, since booking
 * moves on to the next day and saves.
 */
#include "daily/bonus/DailyBonusRules.h"

#include "data/DataSource.h"
#include "data/GameUser.h"

DailyReward dailyReward(DailyBonusDay day)
{
    static constexpr DailyReward Week[] = { { 200 }, { 0, 20 }, { 250 }, { 300 }, { 350 }, { 400 }, { 500, 40 } };
    return day >= 1 && day <= LastBonusDay ? Week[day - 1] : DailyReward {};
}

bool isFishDay(DailyBonusDay day)
{
    // The last day's fish ends the first round: once it is claimed, neither day counts as a fish
    // day.
    return (day == FirstFishDay || day == LastBonusDay) && !gameUser()->getDidClaimDailyD7fish();
}

FishID dailyFish(DailyBonusDay day)
{
    if (!isFishDay(day))
        return 0;
    FishID id = day == FirstFishDay ? gameUser()->getDailyD2FishID() : gameUser()->getDailyD7FishID();
    // An id that the fish data does not know counts as no fish.
    return gameUser()->getFishDataInAllFishForID(id) ? id : 0;
}

void prepareDailyBonus()
{
    gameUser()->checkCollectContinue();
    gameUser()->checkDailyBonusFishID();
}

FishID takeDailyFish()
{
    auto* user = gameUser();
    DailyBonusDay day = user->getDailyDays();
    if (!isFishDay(day) || (day == FirstFishDay && user->getDidClaimDailyD2fish()))
        return 0;
    // Asked before the flag is set: on the last day the flag would make isFishDay, and so
    // dailyFish, answer no.
    FishID fish = dailyFish(day);
    if (day == FirstFishDay)
        user->setDidClaimDailyD2fish(true);
    else
        user->setDidClaimDailyD7fish(true);
    return fish;
}

void bookDailyBonus()
{
    gameUser()->setDidClaimDailyBonus(true);
    gameUser()->setNextDailyBonusCoolTimeForDays();
    gameUser()->addDailyDays();
    DataSource::saveDataSource();
}
