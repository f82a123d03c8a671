/*
 * Fills the shared help popup with three steps and a tip, the last step picturing the fish at
 * which the event's range of fish starts.
 */
#include "events/mapevents/MapEventsHelpLayer.h"

#include "data/events/MapEventsData.h"
#include "kit/Words.h"

using namespace quorvane;

void MapEventsHelpLayer::init()
{
    // The shop puts this same fish in slot 0 of its grid.
    FishID fish = mapEventsData()->getStartMapEventsFishIndex();
    return HelpLayer::init({ .picture = "AlertLayer/HelpLayerBG_Evening.webp",
        .title = "MapEventsShop_Title",
        .steps
        = { { winLevels("MapEventsHelp_Bate"), { picture("MapEventsHelpLayer/jewels.png"), "MapEventsHelp_Collection" },
            { fishPicture(fish, 250_px), "MapEventsHelp_BuyFish" } } },
        .tip = { picture("MapEventsHelpLayer/help.png"), "MapEventsHelp_PalyDraw3" } });
}
