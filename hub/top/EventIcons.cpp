/*
 * Each event of the top bar has one row here, made of plain values and small functions that read
 * or change the event's record when they are called. An icon keeps a pointer to its row and takes
 * its look, clock, red dot and arrivals from it, while the layer asks the same row whether the
 * icon is shown at all. A function that a row leaves out is null, so callers test for it first;
 * isOpen alone is filled in every row and is called untested. The table is static and constant, so
 * pointers into it stay valid.
 */
#include "hub/top/EventIcons.h"

#include "data/GameUser.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"

#include <algorithm>

// These fetch the record anew at each call, so nothing in the table holds a pointer to event data
// and setting the table up touches no record.
static OceanPassData* pass() { return oceanPassData(); }
static PenguinData* penguin() { return penguinData(); }
static SeaMonsterData* monster() { return seaMonsterData(); }
static MapEventsData* mapEvent() { return mapEventsData(); }

// A negative x lies outside the icon, to its left. That suits the rows that use this, whose icons
// stand in the right column and have the window's free middle on that side.
static constexpr std::array<stage::Point, 3> AtTheLeft { { { -70, -25 }, { -90, -15 }, { -95, -45 } } };

// clang-format off
static const EventIcon Icons[] = {
    {
        .item = MainTopItem::OceanPass,
        .look = "GameEffect/OceanPassBtn/OceanPassBtn",
        .isOpen = [] { return gameUser()->checkOceanPassEnable(); },
        .awaitsStart = [] { return pass()->getOceanPassStatus() == OceanPassStatus::Start; },
        .stays = [] {
            // This question also changes the record: a pass that is no longer enabled is forced
            // over, and only then are its status and flag read for the answer. Asked the other way
            // round, the answer would describe the state before the close.
            if (!gameUser()->checkOceanPassEnable())
                pass()->setForceOver(true);
            auto status = pass()->getOceanPassStatus();
            bool waits = pass()->checkExistFreeBonus() || pass()->isVideoCardWaiting();
            // The order of the statuses matters. With the status at Filled and a free bonus or a
            // video card waiting, Filled <= Filled keeps the icon; with nothing waiting, Filled <
            // Filled is false and the icon is hidden. A status after Filled hides it in both
            // cases, and so does the forced end.
            return !pass()->getForceOver() && (waits ? status <= OceanPassStatus::Filled : status < OceanPassStatus::Filled);
        },
        .hasNews = [] { return pass()->checkExistFreeBonus(); },
        .end = []() -> double { return pass()->getCollectionCoolTime(); },
        .gain = {
            .picture = "MainTopLayer/fishCake.png",
            .places = { { { -70, -25 }, { -90, -15 }, { -85, -23 } } },
            .delay = 0,
            .opacity = 20,
            .chimes = false,
            .pending = [] { return pass()->getTempTargetAddNum(); },
        },
    },
    {
        .item = MainTopItem::Penguin,
        .look = "GameEffect/Penguin_Icon/Penguin_Icon",
        .isOpen = [] { return gameUser()->checkPenguinAdventureEnable(); },
        .awaitsStart = [] { return penguin()->getPenguinStatus() == PenguinStatus::ForcedStart; },
        .stays = [] {
            // As with the pass, the record is closed before it is read, so an event that is not
            // enabled is judged by its state after close().
            if (!gameUser()->checkPenguinAdventureEnable())
                penguin()->close();
            // Each status declared before Ended keeps the icon, so a new one has to be put on the
            // right side of Ended in the enum.
            return !penguin()->getForceOver() && penguin()->getPenguinStatus() < PenguinStatus::Ended;
        },
        .hasNews = [] { return penguin()->getDiceNum() > 0; },
        .end = []() -> double { return penguin()->getCollectionCoolTime(); },
        .expire = [] { penguin()->close(); },
        .gain = {
            .picture = "CommonResources/dice.png",
            .places = AtTheLeft,
            .pending = [] { return penguin()->getTempDiceAddNum(); },
            .take = [] {
                // The waiting dice are added before their count is reset, since the reset would
                // wipe the number that is read here. The icon has read pending() before it calls
                // this, so its label still shows the full amount.
                penguin()->addDiceNum(penguin()->getTempDiceAddNum());
                penguin()->resetTempDiceAddNum();
            },
        },
    },
    {
        .item = MainTopItem::Frog,
        .look = "GameEffect/FrogTreasure_Icon/FrogTreasure_Icon",
        .isOpen = [] { return gameUser()->checkTreasureFrogEnable(); },
        .hasNews = [] { return frogData()->getFrogCellStatus() != FrogCellStatus::WaitingForVideo; },
        .end = [] { return frogData()->getFrogCoolTime(); },
        .clockInterval = 2,
    },
    {
        .item = MainTopItem::EndlessTreasure,
        .look = "GameEffect/EndlessTr_Icon_FatherDay/EndlessTr_Icon_FatherDay",
        .isOpen = [] { return gameUser()->checkEndlessTreasureEnable(); },
        .hasNews = [] { return endlessTreasureData()->checkCurEndlessTrCellClaim(); },
    },
    {
        .item = MainTopItem::SeaMonster,
        .look = "MainTopLayer/seaMonster.png",
        .animation = nullptr,
        .isOpen = [] { return gameUser()->checkSeaMonsterAvaiable(); },
        .stays = [] { return gameUser()->checkSeaMonsterAvaiable(); },
        .hasNews = [] { return monster()->isCannonFireAvailable(); },
        .end = []() -> double { return monster()->getCollectionCoolTime(); },
        .expire = [] { monster()->close(); },
        .showsTime = true,
        .reportsEnd = false,
        .gain = {
            .picture = "CommonResources/seaMstBomb.png",
            .places = AtTheLeft,
            .pending = [] {
                // Outside a fight the answer is 0, which keeps the flight from starting. take() is
                // then not reached either, so the waiting bombs stay in the record.
                return monster()->getSeaMonsterStatus() == SeaMonsterStatus::Fighting ? monster()->getTempBombNum() : 0;
            },
            .take = [] { monster()->setTempBombNum(0); },
        },
    },
    {
        .item = MainTopItem::MapEventsShop,
        .look = "GameEffect/MapEventsShopIcon/MapEventsShopIcon",
        .animation = "loop",
        .isOpen = [] { return gameUser()->checkMapEventsAvaiable(); },
        .end = []() -> double { return mapEvent()->getEventsCoolTime(); },
        .expire = [] { mapEvent()->close(); },
        .showsTime = true,
        .gain = {
            .picture = "CommonResources/crystalSM.png",
            .places = { { { 110, -20 }, { 130, -10 }, { 135, -40 } } },
            .amountOffset = { 15, -15 },
            .pending = [] {
                // The same rule for the crystals: 5 waiting crystals give 5 while the event is
                // running and 0 in any other status, where they are left untouched.
                return mapEvent()->getMapEventsStatus() == MapEventsStatus::Running ? mapEvent()->getTempCrystalNum() : 0;
            },
            .take = [] { mapEvent()->setTempCrystalNum(0); },
        },
    },
    {
        .item = MainTopItem::SpecialSale,
        .look = "MainTopLayer/specialSale.png",
        .animation = nullptr,
        .isOpen = GameUser::checkSpecialOfferAvailabel,
        .end = [] { return gameUser()->getSpeicalOfferCoolTime(); },
        .showsTime = true,
    },
};
// clang-format on

std::span<const EventIcon> eventIcons() { return Icons; }

const EventIcon* eventIcon(MainTopItem item)
{
    // The projection compares each row's item with the one wanted. The first match wins, so an
    // item should have a single row.
    auto* found = std::ranges::find(Icons, item, &EventIcon::item);
    // A search without a match ends one past the last row. That must not be read as a row, so it
    // becomes null, which makes the init of an icon fail.
    return found == std::end(Icons) ? nullptr : found;
}
