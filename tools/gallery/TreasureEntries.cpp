/*
 * Defines entries that open the endless treasure and map event screens in a chosen state. Most of
 * them first write that state into the shared game data, because the screens are given little or
 * nothing to say what to show. The number in the entry's subject picks the variant.
 */
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/MapEventsData.h"
#include "events/mapevents/MEUnlockFishbowlLayer.h"
#include "events/mapevents/MapEventsHelpLayer.h"
#include "events/mapevents/MapEventsShopLayer.h"
#include "events/treasure/EndlessTreasureLayer.h"
#include "tools/gallery/Gallery.h"

namespace gallery {
namespace {

Entry treasure(
    "EndlessTreasureLayer", "the week's chain, from the cell of that number; 0: as it is first seen", "month", [] {
        gameUser()->checkEndlessTreasureStart();
        auto* chain = endlessTreasureData();
        // The reset comes first, or it could undo the values set below.
        chain->resetAllData();
        chain->setDidDisplayAllBonus(number(1) > 0);
        // The clamp keeps the cell within the chain: 0 becomes 1, and a number past the end
        // becomes the last cell. It needs a configuration with at least one cell.
        chain->setCurEndlessTrCellID(std::clamp(number(1), 1, gameConfig()->getAllEndlessCellCont()));
        chain->getEndlessTrCellData(chain->getCurEndlessTrCellID())->setCellStatus(EndlessTrCellStatus::Unlocked);
        return opened(EndlessTreasureLayer::create());
    });

Entry newBowl("MEUnlockFishbowlLayer", "the bowl of a map event is the player's", "month",
    [] { return opened(MEUnlockFishbowlLayer::create(MapEventsBowl)); });

Entry shop("MapEventsShopLayer", "fish and decorations for crystals; 1: one is looked at", "month", [] {
    mapEventsData()->resetOneDayData();
    mapEventsData()->setDidDisplayHelp(true);
    auto* layer = MapEventsShopLayer::create();
    if (number(0))
        layer->showSelectedtedFishForGuide();
    return opened(layer);
});

Entry packs(
    "MapEventsPackageLayer", "packs of crystals and the day's gift; 1: the gift and a pack are taken", "month", [] {
        // Both flags are written for 0 as well, so the screen does not depend on what the profile
        // holds.
        mapEventsData()->setDidClaimDailyBonus(number(0));
        mapEventsData()->setDidPayCrystalPKG1(number(0));
        return opened(MapEventsPackageLayer::create(true));
    });

Entry help("MapEventsHelpLayer", "how the map events go", [] { return opened(MapEventsHelpLayer::create()); });

}
}
