/*
 * Decides when the daily bonus and the timed events are open, and moves them on when their time is
 * over. Server time arrives as an offset in didReceiveServerTime, and the checks that depend on
 * the day first go through askForServerTime, which refuses until that offset is known. Many checks
 * also change state: a new day clears the day's counters, and an ended event hands over to the
 * next. The ocean pass and the penguin share the one field season, so that at most one of them can
 * be open.
 */
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/aquarium/FishbowlData.h"
#include "data/events/CollectionData.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "data/tutorial/GuideMark.h"
#include "framework/core/QVDateKitHelper.h"

using namespace quorvane;
using namespace stage;

static constexpr int LuckyCardsADay = 3;
static constexpr double SecondsBetweenPauseAds = 300;

// Keeps the difference to the local clock, not the time itself, so that the time goes on between
// answers. A server time of 1000 at a wall time of 940 stores 60, and at 950 the result is 1010.
// Without a date the former offset stays.
void GameUser::didReceiveServerTime(Object* object)
{
    auto* date = as<QVDate>(object);
    if (!date)
        return;
    knowsServerTime = true;
    toServerTime = date->getSecondsSince1970() - wallTime();
}

// While the time is unknown this is 0, so a caller must ask askForServerTime first or expect the
// 0.
double GameUser::getCurrentLocalServerTime() const { return knowsServerTime ? wallTime() + toServerTime : 0; }

// By the last answer, also when a later request has failed.
double GameUser::nextServerMidnight() const { return midnight(wallTime() + toServerTime); }

// False while the network's time is unknown; it is asked for then, up to a limit for each run.
bool GameUser::askForServerTime()
{
    static constexpr int Requests = 16;
    auto* clock = QVDateKitHelper::sharedDateKitHelper();
    // While a request is under way the answer is false, even if an earlier one has already set the
    // offset.
    if (clock->isLoadingServerTime())
        return false;
    if (!knowsServerTime && serverTimeRequests < Requests) {
        ++serverTimeRequests;
        clock->requestServerTime(20);
    }
    return knowsServerTime;
}

// Not a plain question: the first call after nextDay has passed clears the day's counters and
// answers true. On the same day it is true while fewer than three cards are used: 2 gives true, 3
// gives false.
bool GameUser::canCollectDailyBonus()
{
    if (!askForServerTime())
        return false;
    if (!hasPassed(nextDay, LongestDay, getCurrentLocalServerTime()))
        return luckyCards < LuckyCardsADay;
    luckyCards = luckySpins = fishTouches = 0;
    showedSale = false;
    setNextDailyBonusTime();
    resetMapEventsOneDayData();
    resetSeaMonsterOneDayData();
    return true;
}

int GameUser::getLuckyCardRemainBonusNum() const { return std::max(LuckyCardsADay - luckyCards, 0); }

// Asks for the time only from the fourth win on. A true answer has also cleared claimedBonus, so
// that the bonus can be claimed again.
bool GameUser::checkDailyBonusForDaysEnable()
{
    if (gamesWon < 4 || !askForServerTime() || !hasPassed(bonusTime, LongestDay, getCurrentLocalServerTime()))
        return false;
    claimedBonus = false;
    return true;
}

void GameUser::checkCollectContinue()
{
    // bonusTime is a midnight, and half a day more leads safely into that day, whose closing
    // midnight is then the limit. With bonusTime at the start of Tuesday the row begins again at
    // day 1 from the start of Wednesday, when all of Tuesday was missed.
    if (claimedDay7Fish && checkDailyBonusForDaysEnable()
        && getCurrentLocalServerTime() >= midnight(bonusTime + Day / 2))
        bonusDay = 1;
}

void GameUser::checkDailyBonusFishID()
{
    // The loop goes over pointers so that it writes the members themselves. Zero means that no
    // fish is promised yet; one that is promised stays.
    for (FishID* promised : { &day2Fish, &day7Fish }) {
        if (!claimedDay7Fish && !*promised)
            *promised = getApportionEventsFishID();
    }
}

// The next bonus is due at midnight and not a full day after the claim: one claimed at 23:00 is
// followed by the next after an hour.
void GameUser::setNextDailyBonusCoolTimeForDays() { bonusTime = nextServerMidnight(); }

// Pause ads go by the local clock and so need no network.
bool GameUser::checkCanDisplayGamePauseAds() const { return hasPassed(pauseAdTime, SecondsBetweenPauseAds); }
void GameUser::setNextGamePauseAdsCoolTime() { pauseAdTime = wallTime() + SecondsBetweenPauseAds; }

bool GameUser::checkCollectionEnable() { return collection->checkCollectionAvailable(gamesWon); }
bool GameUser::checkSeaMonsterAvaiable() { return seaMonster->checkSeaMonsterAvailable(gamesWon); }
bool GameUser::checkTreasureFrogEnable() const { return frog->checkFrogTreasureAvailable(gamesWon); }
// Map events go by level, the others by gamesWon. The two drift apart once level is held at its
// cap.
bool GameUser::checkMapEventsAvaiable() { return mapEvents->checkMapEventsAvailable(level); }
void GameUser::checkResetAllFrogData() { frog->checkResetAllData(gamesWon); }
void GameUser::resetMapEventsOneDayData() { mapEvents->resetOneDayData(); }
OceanPassItemData* GameUser::getOceanPassItemData(int id) const { return oceanPass->getOceanPassItemData(id); }

bool GameUser::checkOceanPassEnable()
{
    if (season != GameCollectionType::OceanPass)
        return false;
    // The status is read after this call, so that an end which the call itself brings about counts
    // at once. Then the season passes to the penguin and the answer is false, whatever open says.
    bool open = oceanPass->checkOceanPassAvailable(gamesWon);
    if (oceanPass->getOceanPassStatus() != OceanPassStatus::Ended)
        return open;
    season = GameCollectionType::Penguin;
    penguin->forceStartCollection();
    changed = true;
    return false;
}

bool GameUser::checkPenguinAdventureEnable()
{
    if (season != GameCollectionType::Penguin)
        return false;
    bool open = penguin->checkPenguinAvailabel(gamesWon);
    if (penguin->getPenguinStatus() != PenguinStatus::Ended)
        return open;
    season = GameCollectionType::OceanPass;
    oceanPass->forceStartCollection();
    changed = true;
    return false;
}

bool GameUser::beginCollection()
{
    if (collection->getCollectionStatus() != CollectionStatus::Start || !checkCollectionEnable())
        return false;
    collection->setCollectionStatus(CollectionStatus::Running);
    return true;
}

bool GameUser::beginOceanPass()
{
    // The status is tested first, since checkOceanPassEnable can already change the season.
    if (oceanPass->getOceanPassStatus() != OceanPassStatus::Start || !checkOceanPassEnable())
        return false;
    oceanPass->setOceanPassStatus(OceanPassStatus::Running);
    return true;
}

bool GameUser::beginPenguin()
{
    if (penguin->getPenguinStatus() != PenguinStatus::ForcedStart)
        return false;
    // Asking about a new one starts it.
    penguin->setPenguinStatus(PenguinStatus::New);
    return checkPenguinAdventureEnable();
}

void GameUser::checkCanStartSeaMonster()
{
    // Relies on the order of the enum: Ended and whatever stands after it count as over.
    if (gamesWon >= SeaMonsterData::FirstGame && seaMonster->getSeaMonsterStatus() >= SeaMonsterStatus::Ended)
        seaMonster->forceStartSeaMonster();
}

void GameUser::addSeaMonsterBomb(int count)
{
    seaMonster->addBombNum(count);
    changed = true;
}

void GameUser::setDidBuySeaMonsterPKG(bool second)
{
    if (second)
        seaMonster->setDidBuyPkg2(true);
    else
        seaMonster->setDidBuyPkg1(true);
}

void GameUser::resetSeaMonsterOneDayData()
{
    seaMonster->resetOneDayData();
    changed = true;
}

static constexpr int FirstEndlessTreasureGame = 9;

// Only reads. It neither requests the time nor starts a round; checkEndlessTreasureStart does
// both.
bool GameUser::checkEndlessTreasureEnable() const
{
    double now = getCurrentLocalServerTime();
    return gamesWon >= FirstEndlessTreasureGame && endlessTreasure->getEndlessTrStatus() != EndlessTrStatus::Over
        && now < endlessTreasure->getBonusCoolTime().at(now);
}

void GameUser::checkEndlessTreasureStart()
{
    if (gamesWon < FirstEndlessTreasureGame || !askForServerTime())
        return;
    double now = getCurrentLocalServerTime();
    if (!endlessTreasure->hasEnded(now))
        return;
    endlessTreasure->setBonusCoolTime(midnight(now, 7));
    endlessTreasure->resetAllData();
}

void GameUser::checkCanStartMapEvents()
{
    if (level < MapEventsData::FirstLevel || mapEvents->getMapEventsStatus() < MapEventsStatus::Ended)
        return;
    mapEvents->resetAllData();
    mapEvents->setMapEventsStatus(MapEventsStatus::New);
    // The next bowl that is not owned yet; who owns them all starts over.
    FishbowlID last = MapEventsBowl - 1 + gameConfig()->getAllMapEventsFishbowlCfgCount();
    // With three bowls configured, last is 1001 - 1 + 3 = 1003. If 1001 and 1002 are owned, the
    // search stops at 1003; if all are, it ends at 1004, beyond last.
    FishbowlID next = MapEventsBowl;
    while (next <= last && getFishbowlDataForKey(next)->getDidUserOwned())
        ++next;
    if (next <= last) {
        auto* bowl = getFishbowlDataForKey(next);
        // Owned from the start of the event, so that the next round's search passes over it.
        bowl->setFishbowlStatus(FishbowlStatus::NotYetAnnounced);
        bowl->setDidUserOwned(true);
    } else {
        // Goes round in a circle: after index 1 comes 1003, after index 2 comes 1004, which is
        // beyond last and turns into 1001.
        next = MapEventsBowl + mapEvents->getLastMapEventsIndex() + 1;
        if (next > last)
            next = MapEventsBowl;
    }
    // Stored from zero, 1003 as 2; getApportionMapEventsFishbowlID adds MapEventsBowl again.
    mapEvents->setLastMapEventsIndex(next - MapEventsBowl);
    changed = true;
}

FishbowlID GameUser::getApportionMapEventsFishbowlID()
{
    int event = mapEvents->getLastMapEventsIndex();
    auto* bowl
        = level >= MapEventsData::FirstLevel && event >= 0 ? getFishbowlDataForKey(MapEventsBowl + event) : nullptr;
    // Zero stands for no bowl: too low a level, no event so far, or a bowl that is open already.
    if (!bowl || bowl->getFishbowlStatus() == FishbowlStatus::Open)
        return 0;
    bowl->setFishbowlStatus(FishbowlStatus::NotYetAnnounced);
    guideMark->setAquariumRedPoint(true);
    guideMark->setAquariumTopMERedPoint(true);
    changed = true;
    return bowl->getFishbowlID();
}

bool GameUser::checkDisplayCrystalPkg() const
{
    // One package paid still leaves the other to offer; only both together end it.
    return mapEvents->getMapEventsStatus() == MapEventsStatus::Running && !mapEvents->getDidClaimDailyBonus()
        && !(mapEvents->getDidPayCrystalPKG1() && mapEvents->getDidPayCrystalPKG2())
        && !mapEvents->getDidDisplayPKGForMain();
}

void GameUser::setDidPayCrystalPkg(bool second)
{
    if (second)
        mapEvents->setDidPayCrystalPKG2(true);
    else
        mapEvents->setDidPayCrystalPKG1(true);
    changed = true;
}
