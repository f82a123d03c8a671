/*
 * Moves fish cakes from waiting into shown, one step at a time, and opens a card for each step
 * that is filled. The card of a full step has to be opened before checkDoNextCollection, since
 * that moves current on to the next card. checkOceanPassAvailable drives the status and knows the
 * end of the track by the card of the last step. A second set of counters runs through the same
 * pouring and is brought back in line whenever the real ones are poured.
 */
#include "data/events/OceanPassData.h"

#include "data/FindOrCreate.h"
#include "data/GameConfig.h"
#include "data/events/Pour.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/core/Fields.h"

void OceanPassData::fields(quorvane::Fields& f)
{
    f("CurOceanPassItemID", current);
    f("NextOceanPassItemID", next);
    f("OceanPassStatus", status);
    f("DisplayNum", shown);
    f("TempDisplayNum", tempShown);
    f("TargetAddNum", waiting);
    f("TempTargetAddNum", tempWaiting);
    f("TargetNum", target);
    f("DidDisplayAllBonus", showedRewards);
    f("DidDisplayHelp", showedHelp);
    f("DidPosCompleted", reportedEnd);
    f("CollectionCoolTime", cycleEnd);
    f.records<OceanPassItemData>("AllCompletedItemsDic", cards, &OceanPassItemData::getOceanPassItemID);
}

bool OceanPassData::checkOceanPassAvailable(int gameCount)
{
    if (gameCount < FirstGame || forceOver)
        return false;
    bool timeIsUp = cycleEnd.hasPassed();
    switch (status) {
    // This case leaves the status alone, so every check sets the pass up afresh until the status
    // is changed elsewhere.
    case OceanPassStatus::Start:
        setOceanPassCoolTime();
        resetAllData();
        current = next = 1;
        showedRewards = showedHelp = reportedEnd = false;
        cards->removeAll();
        return true;
    case OceanPassStatus::Running:
        if (timeIsUp) {
            end();
            reportEnd();
            return false;
        }
        if (isTrackCompleted())
            status = OceanPassStatus::Filled;
        return true;
    case OceanPassStatus::Filled:
        reportEnd();
        resetAllData();
        // A filled pass whose time is up still answers true this once; forceOver makes the next
        // check refuse.
        if (timeIsUp) {
            end();
            forceOver = true;
            return true;
        }
        if (!checkDidClaimAllBonus() || isVideoCardWaiting())
            return true;
        status = OceanPassStatus::Ended;
        return false;
    case OceanPassStatus::Ended:
        resetAllData();
        return false;
    }
    return false;
}

void OceanPassData::end()
{
    status = OceanPassStatus::Ended;
    setOceanPassCoolTime();
}

// With the last card that was reached.
void OceanPassData::reportEnd()
{
    if (std::exchange(reportedEnd, true))
        return;
    // A current card that is still closed counts as the one before it: at card 4 the event is
    // OceanPass3, and at card 1 nothing is sent.
    int reached = getOceanPassItemData(current)->getDidCompletedTarget() ? current : current - 1;
    if (reached >= 1)
        quorvane::QVFirebaseHelper::firebaseEvents(stage::format("OceanPass%d", reached).c_str());
}

void OceanPassData::forceStartCollection()
{
    forceOver = false;
    resetAllData();
    status = OceanPassStatus::Start;
    setOceanPassCoolTime();
}

OceanPassItemData* OceanPassData::getOceanPassItemData(int id) { return findOrCreate<OceanPassItemData>(cards, id); }

static int cardCount() { return gameConfig()->getAllOceanPassItemsCount(); }

OceanPassItemData* OceanPassData::getLastOceanPassItemData()
{
    return cardCount() > 2 ? getOceanPassItemData(cardCount() - 1) : nullptr;
}

OceanPassItemData* OceanPassData::getVideoOceanPassItemData()
{
    auto* card = cardCount() > 1 ? getOceanPassItemData(cardCount()) : nullptr;
    return card && card->isLastBonusCard() ? card : nullptr;
}

void OceanPassData::setCurOceanPassItemCompleted(bool)
{
    getOceanPassItemData(current)->setDidCompletedTarget(true);
    // With 10 cards, step 9 is the last, and filling it opens card 10 together with card 9.
    auto* video = current >= cardCount() - 1 ? getVideoOceanPassItemData() : nullptr;
    if (video)
        video->setDidCompletedTarget(true);
}

bool OceanPassData::isTrackCompleted()
{
    auto* last = getLastOceanPassItemData();
    return last && last->getDidCompletedTarget();
}

bool OceanPassData::hasBonusLeft(bool ofReachedCards)
{
    // The bound leaves out the last card. An empty dictionary counts as nothing left, and is
    // tested before the lookup below can make a card.
    for (int id = 1; id < cardCount() && !cards->isEmpty(); ++id) {
        auto* card = getOceanPassItemData(id);
        bool isTaken = card->getDidClaimBonus() && card->getDidClaimGoldCardBonus();
        if (!isTaken && (card->getDidCompletedTarget() || !ofReachedCards))
            return true;
    }
    return false;
}

bool OceanPassData::isVideoCardWaiting()
{
    auto* card = getVideoOceanPassItemData();
    return card && card->getDidCompletedTarget() && !card->getDidClaimGoldCardBonus();
}

int OceanPassData::getTargetNum()
{
    // A card that the configuration lacks gives 0, so it is looked up again on the next call.
    if (target <= 0)
        target = getOceanPassItemData(current)->getTargetNum();
    return target;
}

void OceanPassData::addTargetAddNum(int count)
{
    // Relies on the order of the enum: Filled and Ended take no more fish cakes.
    if (status > OceanPassStatus::Running)
        return;
    waiting = std::max(waiting + count, 0);
    addTempTargetAddNum(count);
}

bool OceanPassData::checkSingleCollectionDone()
{
    // With a target of 10, 7 shown and 5 waiting, 3 are moved, 2 go on waiting and the step is
    // full. The temporary counters then take over this result.
    bool full = pour(waiting, shown, moved, getTargetNum());
    tempMoved = 0;
    tempShown = shown;
    tempWaiting = waiting;
    return full;
}

bool OceanPassData::checkTempSingleCollectionDone() { return pour(tempWaiting, tempShown, tempMoved, getTargetNum()); }

void OceanPassData::checkDoNextCollection()
{
    // shown has to be 0 before the reload below pours into the new step; waiting is kept, as it
    // holds the leftovers.
    shown = tempShown = tempMoved = tempWaiting = 0;
    // With 10 cards, next goes up to 9; on reaching 10 the pass is filled, because the last card
    // has no step of its own.
    if (++next < cardCount())
        return reloadNextCollectionData();
    moved = 0;
    next = 1;
    status = OceanPassStatus::Filled;
}

void OceanPassData::reloadNextCollectionData()
{
    if (current == next)
        return;
    current = next;
    // Dropping the old target makes getTargetNum read the new card's before the leftovers are
    // poured.
    target = 0;
    checkSingleCollectionDone();
}
