/*
 * Keeps the map event as a status and a clock, and moves them on when checkMapEventsAvailable is
 * asked whether the event is open. The resets are nested: the daily one clears what can be claimed
 * or offered again, and the full one adds the packages and the help and restarts the clock.
 * Neither touches the status or the event index.
 */
#include "data/events/MapEventsData.h"

#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "framework/core/Fields.h"

void MapEventsData::fields(quorvane::Fields& f)
{
    f("MapEventsStatus", status);
    f("DidClaimDailyBonus", claimedDailyBonus);
    f("VideoBonusCount", videos);
    f("DidDisplayCrystalShop", offeredShop);
    f("DidDisplayPKGForMain", offeredPackages);
    f("DidPayCrystalPKG1", boughtPackage1);
    f("DidPayCrystalPKG2", boughtPackage2);
    f("DidDisplayHelp", showedHelp);
    f("LastMapEventsIndex", event);
    f("EventsCoolTime", cycleEnd);
}

bool MapEventsData::checkMapEventsAvailable(int successNum)
{
    // While forceOver is set, the cycle stands still: nothing below is reset or moved on.
    if (successNum < FirstLevel || forceOver)
        return false;
    bool timeIsUp = cycleEnd.hasPassed();
    switch (status) {
    case MapEventsStatus::New:
        // The clock starts anew with every look, until the crystal shop has been shown.
        resetAllData();
        return true;
    case MapEventsStatus::Running:
        if (timeIsUp)
            status = MapEventsStatus::Ended;
        return !timeIsUp;
    case MapEventsStatus::Closed:
        if (timeIsUp) {
            status = MapEventsStatus::Ended;
            forceOver = true;
        }
        return false;
    case MapEventsStatus::Ended:
        cycleEnd = 0;
        return false;
    }
    return false;
}

void MapEventsData::resetAllData()
{
    resetOneDayData();
    boughtPackage1 = boughtPackage2 = showedHelp = false;
    setMapEventsCoolTime();
}

void MapEventsData::resetOneDayData()
{
    videos = 0;
    claimedDailyBonus = offeredShop = offeredPackages = false;
}

void MapEventsData::close()
{
    status = MapEventsStatus::Closed;
    markChanged();
}

int MapEventsData::getDailyBonusNum(MapEventsBonusType type, bool isFree)
{
    return type == MapEventsBonusType::Crystals ? (isFree ? 5 : 8) : (isFree ? 150 : 240);
}

// Pays 5 crystals and 150 gold without looking at the mark itself; checkDisplayVideoView tells
// beforehand whether the bonus is still due.
void MapEventsData::payDailyBonus()
{
    claimedDailyBonus = true;
    gameUser()->addCrystalNum(getDailyBonusNum(MapEventsBonusType::Crystals, true));
    gameUser()->addGoldCoinsNum(getDailyBonusNum(MapEventsBonusType::Gold, true));
}

bool MapEventsData::checkCanDisplayCrystalShop() const
{
    // One package left to buy is enough for an offer; only the claimed bonus and both packages
    // together rule it out.
    return !offeredShop && !(claimedDailyBonus && boughtPackage1 && boughtPackage2);
}
