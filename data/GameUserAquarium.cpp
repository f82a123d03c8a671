/*
 * Runs the aquarium: keeps records of fish, bowls and decorations, puts new ones into bowls, and
 * opens what the level or the stars allow. Lookups go through the getters at the top, which make a
 * missing record when its id is in range, so even a question can add records. A rare fish or a
 * bowl that unlocks goes from Locked to NotYetAnnounced and is reported again on later calls until
 * its status changes. The stars of the bowls are summed and in turn open the next bowl.
 */
#include "data/Ends.h"
#include "data/FindOrCreate.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/aquarium/FeedFishData.h"
#include "data/aquarium/FishbowlData.h"
#include "data/cards/CardThemeData.h"
#include "data/tutorial/GuideMark.h"
#include "framework/core/QVRandomHelper.h"

#include <cmath>

using namespace stage;

static constexpr double SecondsBetweenTouches = 60;

FishData* GameUser::getFishDataInAllFishForID(FishID id)
{
    // The last argument says whether a missing record may be made: with 4 configured, ids up to
    // MapEventsFish + 3.
    if (::isMapEventsFish(id))
        return findOrCreate<FishData>(
            mapEventsFish, id, id < MapEventsFish + gameConfig()->getAllMapEventsFishCfgCount());
    if (::isEventsFish(id))
        return findOrCreate<FishData>(eventsFish, id, id < EventsFish + gameConfig()->getAllEventsFishConfigCount());
    // Asked before findOrCreate(), after which there would be a record either way. Fish 1 starts
    // out as NotYetAnnounced, so checkFishUnlockForLevel() names it without asking for a level.
    bool isNew = !fish->get(id);
    auto* record = findOrCreate<FishData>(fish, id, id > 0);
    if (isNew && id == 1)
        record->setFishStatus(FishStatus::NotYetAnnounced);
    return record;
}

FishbowlData* GameUser::getFishbowlDataForKey(FishbowlID id)
{
    // Ordinary bowls have no upper limit here; those of map events are held to the configured
    // count.
    if (!isMapEventsBowl(id))
        return findOrCreate<FishbowlData>(bowls, id, id > 0);
    int configured = gameConfig()->getAllMapEventsFishbowlCfgCount();
    return findOrCreate<FishbowlData>(mapEventsBowls, id, id < MapEventsBowl + configured);
}

DecorationData* GameUser::getDecorationDataInAllForID(DecorationsID id)
{
    return findOrCreate<DecorationData>(isMapEventsDecoration(id) ? mapEventsDecorations : decorations, id, id > 0);
}

CardThemeData* GameUser::getCardThemeDataForID(CardThemesID id)
{
    return findOrCreate<CardThemeData>(themes, id, gameConfig()->getCardThemesConfig(id));
}

void GameUser::addMapEventsFishbowlDic(FishbowlID id)
{
    auto* bowl = isMapEventsBowl(id) ? getFishbowlDataForKey(id) : nullptr;
    if (!bowl)
        return;
    bowl->setDidUserOwned(true);
    bowl->setFishbowlStatus(FishbowlStatus::Open);
    changed = true;
}

// Null when there is no free slot.
FishData* GameUser::placeFish(FishbowlData* target, FishID id)
{
    // Tests the slot but not the capacity, which is up to the caller: addFishToFishbowl() asks for
    // it, addNewFishToFishbowlForID() does not.
    if (!target || !target->getFitFishRandkIndex())
        return nullptr;
    // The fish in the bowl is an object of its own. The record in the collection learns of it
    // through setEventsFishDidClaim().
    auto* newcomer = FishData::create(id);
    newcomer->setFishStatus(FishStatus::Listed);
    target->addLastAddExpNum(newcomer->getBonusExpNum());
    target->addFishData(newcomer);
    setEventsFishDidClaim(id);
    changed = true;
    return newcomer;
}

FishData* GameUser::addFishToFishbowl(FishID id)
{
    auto* target = getInUseFishbowlData();
    return target && !target->checkFishIsFull() ? placeFish(target, id) : nullptr;
}

void GameUser::addNewFishToFishbowlForID(FishbowlID into, FishID id) { placeFish(getFishbowlDataForKey(into), id); }

DecorationData* GameUser::addNewDecorationToFishbowl(DecorationsID id)
{
    auto* target = getInUseFishbowlData();
    if (!target || target->checkDecorationIsFull())
        return nullptr;
    auto* newcomer = DecorationData::create(id);
    newcomer->setDecorationStatus(DecorationStatus::Listed);
    target->addLastAddExpNum(newcomer->getBonusExpNum());
    target->addDecorationsData(newcomer);
    changed = true;
    return newcomer;
}

void GameUser::addSaveFishNum(FishID id, int count)
{
    if (auto* record = getFishDataInAllFishForID(id))
        record->addSavedNum(count);
    setEventsFishDidClaim(id);
    changed = true;
}

void GameUser::addSaveDecorationsForID(DecorationsID id, int count)
{
    const auto& records = isMapEventsDecoration(id) ? mapEventsDecorations : decorations;
    if (auto* record = records->get<DecorationData>(id))
        record->addSavedNum(count);
}

void GameUser::setEventsFishDidClaim(FishID id)
{
    auto* record = id >= EventsFish ? getFishDataInAllFishForID(id) : nullptr;
    if (record)
        record->setDidClaim(true);
}

bool GameUser::checkEventsFishDidClaim(FishID id)
{
    auto* record = id >= EventsFish ? getFishDataInAllFishForID(id) : nullptr;
    return record && record->getDidClaim();
}

FishID GameUser::getApportionEventsFishID()
{
    changed = true;
    // The first id past the configured ones. Below it getFishDataInAllFishForID() makes the
    // record, so the result is used without a test.
    FishID end = EventsFish + gameConfig()->getAllEventsFishConfigCount();
    // Each one once.
    for (FishID id = EventsFish; id < end; ++id) {
        auto* record = getFishDataInAllFishForID(id);
        if (record->getDidApportion())
            continue;
        record->setDidApportion(true);
        return lastEventsFish = id;
    }
    // Then those that the player never got, going on from the last one, and in the end just the next.
    FishID next = std::max(lastEventsFish + 1, EventsFish);
    for (FishID id = next > end ? EventsFish : next; id < end; ++id) {
        if (!getFishDataInAllFishForID(id)->getDidClaim())
            return lastEventsFish = id;
    }
    // With three fish configured, the last given being EventsFish and the two others claimed, the
    // answer is EventsFish + 1. After EventsFish + 2 it starts over at EventsFish.
    return lastEventsFish = next < end ? next : EventsFish;
}

FishID GameUser::checkFishUnlockForLevel()
{
    auto announce = [this](FishData* record) {
        record->setDidBuyFish(false);
        guideMark->setFishRedPoint(true);
        changed = true;
        return record->getFishID();
    };
    for (FishID id = 1; id <= gameConfig()->getAllFishConfigCount(); ++id) {
        auto* record = getFishDataInAllFishForID(id);
        // Returned before later fish are looked at, so these wait until this one has been
        // announced.
        if (record->getFishStatus() == FishStatus::NotYetAnnounced)
            return id;
        if (record->checkUnlockForLevel(level))
            return announce(record);
    }
    // The level is part of the loop condition: at 14 one level remains and no rare fish is looked
    // at, from 15 on they are.
    for (FishID id = RareFish;
         id < RareFish + gameConfig()->getAllRareFishConfigCount() && getRareFishUnlockRemainLevel() <= 0; ++id) {
        auto* record = getFishDataInAllFishForID(id);
        if (record->getFishStatus() == FishStatus::NotYetAnnounced)
            return id;
        if (record->getFishStatus() == FishStatus::Locked && opensWithItsBowl(record)) {
            record->setFishStatus(FishStatus::NotYetAnnounced);
            return announce(record);
        }
    }
    return 0;
}

bool GameUser::opensWithItsBowl(const FishData* fish)
{
    auto* bowl = getFishbowlDataForKey(fish->getUnlockFishbowlID());
    // A bowl that waits to be announced counts as open too; Locked holds its fish back.
    return bowl && bowl->getFishbowlStatus() != FishbowlStatus::Locked;
}

void GameUser::setRareFishUnlockForFirstAquarium()
{
    static constexpr int OfFirstBowl = 3;
    for (int i = 0; i < gameConfig()->getAllRareFishConfigCount(); ++i) {
        auto* record = getFishDataInAllFishForID(RareFish + i);
        // The first three, 0 to 2, open without regard to their bowl. Whatever opens here goes
        // straight to Listed, so checkFishUnlockForLevel() does not announce it.
        if (i >= OfFirstBowl && !opensWithItsBowl(record))
            continue;
        record->setDidBuyFish(false);
        record->setFishStatus(FishStatus::Listed);
        changed = true;
    }
}

DecorationsID GameUser::checkDecorationsForLevel()
{
    for (DecorationsID id = 1; id <= gameConfig()->getAllDecorationConfigCount(); ++id) {
        auto* record = getDecorationDataInAllForID(id);
        if (record->getDecorationStatus() == DecorationStatus::NotYetAnnounced)
            return id;
        if (!record->checkUnlockForLevel(level))
            continue;
        record->setDidBuy(false);
        if (id != 1)
            decorationsDot = true;
        changed = true;
        return id;
    }
    return 0;
}

void GameUser::checkAquariumStarLevel()
{
    int total = 0;
    int regular = gameConfig()->getAllFishbowlConfigCount();
    for (FishbowlID id = 1; id <= regular; ++id)
        total += getFishbowlDataForKey(id)->getStarsNum();
    // Map event bowls add to the total, though the loop below opens only ordinary ones.
    for (int i = 0; i < gameConfig()->getAllMapEventsFishbowlCfgCount(); ++i)
        total += getFishbowlDataForKey(MapEventsBowl + i)->getStarsNum();
    stars = total;

    for (FishbowlID id = 1; id <= regular; ++id) {
        auto* next = getFishbowlDataForKey(id);
        if (next->getFishbowlStatus() != FishbowlStatus::Locked || !next->checkFishbowlUnlock(total))
            continue;
        // One bowl at most for each call, even if the total allows several.
        // getNewUnlockFishbowID() then finds it by this status.
        next->setFishbowlStatus(FishbowlStatus::NotYetAnnounced);
        guideMark->setAquariumRedPoint(true);
        guideMark->setAquariumTopRedPoint(true);
        changed = true;
        return;
    }
}

void GameUser::checkAquariumStarLevelLawful()
{
    auto* current = getInUseFishbowlData();
    if (!current || current->getFishbowlStatus() == FishbowlStatus::Locked
        || current->getCurStarPercentage(false) != 100 || !current->getSingleStarCollectFull())
        return;
    int shown = current->setLastStarNum(false);
    if (shown == current->getDidDisplayStarIndex())
        return;
    // Noted so that the next call with the same star ends at the comparison above, without another
    // count.
    current->setDidDisplayStarIndex(shown);
    checkAquariumStarLevel();
    changed = true;
}

FishbowlID GameUser::getNewUnlockFishbowID()
{
    for (FishbowlID id = 1; id <= gameConfig()->getAllFishbowlConfigCount(); ++id) {
        // The status stays as it is here, so the same bowl is answered until something else
        // changes it.
        if (getFishbowlDataForKey(id)->getFishbowlStatus() == FishbowlStatus::NotYetAnnounced) {
            changed = true;
            return id;
        }
    }
    return 0;
}

bool GameUser::checkTouchFishBonusEnable() const
{
    // The draw comes last, so it is made only when the count and the wait allow a bonus. With the
    // upper bound left out, 31 of 101 numbers pass, and asking again draws again.
    return fishTouches < 10 && hasPassed(fishTouchTime, SecondsBetweenTouches)
        && quorvane::QVRandomHelper::randomIntBetween(0, 101) <= 30;
}

int GameUser::getTouchFishGoldBonus(int value) const
{
    // Value 2500 with 12 stars: 2.5 and 2.4 both round up to 3, and 3 + 3 + 12 makes 18. The sum
    // is capped at 50.
    return std::min(int(std::ceil(value * 0.001f) + std::ceil(stars * 0.2f) + 12), 50);
}

void GameUser::setNextTouchFishCoolTime()
{
    ++fishTouches;
    fishTouchTime = wallTime() + SecondsBetweenTouches;
}

bool GameUser::checkFeedFishVisable()
{
    // Before the first win the bowl is not even looked up.
    auto* current = gamesWon >= 1 ? getInUseFishbowlData() : nullptr;
    return current && current->getAllFishCounts() > 0;
}

bool GameUser::checkFeedFishEnable() { return checkFeedFishVisable() && feeding->checkFeedFishEnable(); }
void GameUser::resetAllFeedFishData() { feeding->resetAllData(); }
void GameUser::feedingFishEnd() { feeding->feedingFishEnd(); }
void GameUser::addFeedFishOneTouchCount() { feeding->addOneTouchNum(); }
int GameUser::getFeedFishOneTouchCount() const { return feeding->getOneTouchNum(); }
