/*
 * Runs the collection event as a cycle of states. checkCollectionAvailable moves the state on by
 * the clock and the items counted, and finishStep does so when a reward has been taken. Items wait
 * in waiting until checkSingleCollectionDone pours them into the current step. When a cycle ends,
 * the other kind of item follows.
 */
#include "data/events/CollectionData.h"

#include "data/GameConfig.h"
#include "data/events/Pour.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/core/Fields.h"

// Steps count from 0, so this is the eighteenth.
static constexpr int LastStep = 17;

// Neither moved nor forceOver is listed, so both begin at their initial values in a new object.
void CollectionData::fields(quorvane::Fields& f)
{
    f("CollectionID", collection);
    f("CollectionStatus", status);
    f("CollectionStepIndex", step);
    f("NextCollectionStepIndex", nextStep);
    f("DisplayNum", shown);
    f("TargetAddNum", waiting);
    f("TempTargetAddNum", levelItems);
    f("TargetNum", target);
    f("BonusMultipleNum", rewardFactor);
    f("CollectionMultipleNum", itemFactor);
    f("CollectionCoolTime", cycleEnd);
    f("DidPosCompleted", reportedEnd);
}

bool CollectionData::checkCollectionAvailable(int gameCount)
{
    if (gameCount < FirstGame || forceOver)
        return false;
    bool timeIsUp = cycleEnd.hasPassed(cycleLength());
    switch (status) {
    case CollectionStatus::Start:
        // The clock starts anew with every look, until the hub has presented the event.
        setCollectionCoolTime();
        resetAllData();
        step = nextStep = 0;
        rewardFactor = itemFactor = 1;
        reportedEnd = false;
        return true;
    case CollectionStatus::Running: {
        auto* last = getLastCollectionItemCfg();
        // Without a configured last step, the clock alone ends the cycle.
        if (!timeIsUp && (!last || shown < last->getTargetNum()))
            return true;
        // The event stays until the reward has been taken, also that of a step which the last level has filled.
        if (checkSingleCollectionDone())
            status = CollectionStatus::Done;
        else
            startNextCycle();
        reportEnd();
        return true;
    }
    case CollectionStatus::Done:
        return true;
    case CollectionStatus::Waiting:
        if (!timeIsUp)
            return false;
        startNextCycle();
        // Has to come before the next look in state Start, which clears step and reportedEnd;
        // until then step is still the one the old cycle ended on.
        reportEnd();
        return true;
    }
    return false;
}

void CollectionData::startNextCycle()
{
    status = CollectionStatus::Start;
    collection = collection > Starfish ? Starfish : collection + 1;
    // Follows the change of collection, because the length of the cycle is read from the new one's
    // configuration.
    setCollectionCoolTime();
}

void CollectionData::reportEnd()
{
    // The exchange lets the event out once per cycle, until state Start clears the flag.
    if (!std::exchange(reportedEnd, true))
        quorvane::QVFirebaseHelper::firebaseEvents(stage::format("Collection%d", step + 1).c_str());
}

double CollectionData::cycleLength() const
{
    auto* config = getCollectionConfig();
    return config ? config->getDurationTimeDay() * Day : Week;
}

void CollectionData::setCollectionCoolTime()
{
    // Without configuration the end stays as it was.
    if (getCollectionConfig())
        cycleEnd.begin(cycleLength());
}

CollectionConfig* CollectionData::getCollectionConfig() const { return gameConfig()->getCollectionConfig(collection); }

CollectionItemConfig* CollectionData::getLastCollectionItemCfg() const
{
    return ask(getCollectionConfig(), &CollectionConfig::getLastCollectionItemCfg);
}

CollectionItemConfig* CollectionData::getStep() const
{
    auto* config = getCollectionConfig();
    return config ? config->getCollectionItemConfig(step) : nullptr;
}

int CollectionData::getTargetNum()
{
    if (target <= 0) {
        auto* item = getStep();
        // The 1 is not stored, so the step is looked up again on the next call.
        if (!item)
            return 1;
        target = item->getTargetNum();
    }
    return target;
}

int CollectionData::checkBonusMultipleNum()
{
    auto* item = getStep();
    // 0 means not drawn yet. The result is kept, so asking again cannot draw a better factor. A
    // new cycle starts at 1, so its first step is not drawn at all.
    if (rewardFactor == 0 && item)
        rewardFactor = item->getRandomBonusMultipleNum();
    return rewardFactor ? rewardFactor : 1;
}

bool CollectionData::checkSingleCollectionDone() { return pour(waiting, shown, moved, getTargetNum()); }

void CollectionData::checkDoNextCollection()
{
    shown = rewardFactor = levelItems = 0;
    if (nextStep < LastStep) {
        ++nextStep;
        reloadNextCollectionData();
    } else {
        // step itself stays on the last one, and state Start takes it back to 0.
        moved = nextStep = 0;
        status = CollectionStatus::Done;
    }
}

bool CollectionData::finishStep()
{
    checkDoNextCollection();
    // Done with a next step already filled by leftover items keeps the event open for that reward:
    // with a target of 10, shown at 10 stays and 9 closes.
    if (status < CollectionStatus::Done || shown >= getTargetNum())
        return true;
    resetAllData();
    status = CollectionStatus::Waiting;
    forceOver = true;
    return false;
}

void CollectionData::reloadNextCollectionData()
{
    if (step == nextStep)
        return;
    // The old target has to go and step has to move before the pour, or the items would be
    // measured against the previous step.
    levelItems = target = 0;
    step = nextStep;
    checkSingleCollectionDone();
}

std::string CollectionData::getCollectionFileName(CollectionID id)
{
    return id == Starfish ? "CommonResources/collection_Starfish.png"
        : id == Octopus   ? "CommonResources/collection_Octopus.png"
                          : "";
}
