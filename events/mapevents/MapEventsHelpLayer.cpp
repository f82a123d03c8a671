#include "events/mapevents/MapEventsHelpLayer.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "kit/Words.h"

using namespace quorvane;

static constexpr float LineWidth = 362;

bool MapEventsHelpLayer::init()
{
    if (!HelpLayer::init({ .height = 0.48f, .promptY = 5 }))
        return false;
    auto [width, height] = getVisibleSize();
    reveal(caption("MapEventsShop_Title", LabelStyle::Title).fit(600_px)).at(width / 2, height + 76_px);
    step("MapEventsHelpLayer/win.png", "MapEventsHelp_Bate", LineWidth).at(176_px, height - 115_px);
    arrow("MapEventsHelpLayer/arrow.png", -70).at(386_px, height - 220_px);
    step("MapEventsHelpLayer/jewels.png", "MapEventsHelp_Collection", LineWidth).at(width - 200_px, height - 382_px);
    arrow("MapEventsHelpLayer/arrow.png").at(330_px, height - 610_px);
    auto stand = step("MapEventsHelpLayer/eventsFish.png", "MapEventsHelp_BuyFish", LineWidth, -40_px)
                     .at(130_px, height - 642_px);
    fishPicture(gameUser()->getMapEventsData()->getStartMapEventsFishIndex(), 220_px).on(stand).within(0.5f, 0.68f);
    reveal(readingRow(14_px,
               { picture("MapEventsHelpLayer/help.png"),
                   caption("MapEventsHelp_PalyDraw3").scale(0.62f).fit(590_px / 0.62f) }))
        .at(width / 2, height - 860_px);
    return true;
}
