/*
 * Limits feeding by counting touches and starting waits that grow with nextWait.
 * checkFeedFishEnable drives both changes: it ends a wait that has run out and starts one after
 * too many touches.
 */
#include "data/aquarium/FeedFishData.h"

#include "data/Ends.h"
#include "framework/core/Fields.h"

static constexpr int TouchesAllowed = 3;

void FeedFishData::fields(quorvane::Fields& f)
{
    f("FeedCoolTime", waitEnd);
    f("DelayCoolTime", wait);
    f("neTouchNum", touches);
    f("FeedCount", nextWait);
    f("FeedFishStatus", status);
}

bool FeedFishData::checkFeedFishEnable()
{
    if (status == FeedFishStatus::CoolingDown) {
        if (stage::wallTime() < getFeedCoolTime())
            return false;
        endWait();
    } else if (touches > TouchesAllowed) {
        startWait();
        return false;
    }
    return true;
}

double FeedFishData::getFeedCoolTime() const { return heldEnd(waitEnd, wait); }

void FeedFishData::feedingFishEnd()
{
    // A wait that already runs is kept; starting another would move its end and use up the next,
    // longer step.
    if (status != FeedFishStatus::CoolingDown)
        startWait();
}

void FeedFishData::canStartFeedingFish()
{
    if (status == FeedFishStatus::CoolingDown)
        endWait();
}

void FeedFishData::resetAllData()
{
    endWait();
    nextWait = 1;
}

void FeedFishData::startWait()
{
    static constexpr double Waits[] = { 0, 60, 600, 1800, 3600, 7200 };
    // With nextWait at 1 the wait is 60 seconds, at 5 it is 7200, and from 6 on 10800.
    bool early = nextWait >= 0 && nextWait < int(std::size(Waits));
    wait = early ? Waits[nextWait] : 10800;
    waitEnd = stage::wallTime() + wait;
    touches = 0;
    ++nextWait;
    status = FeedFishStatus::CoolingDown;
}

void FeedFishData::endWait()
{
    status = FeedFishStatus::Allowed;
    waitEnd = 0;
    wait = 0;
    touches = 0;
}
