#include "events/seamonster/SeaMonsterHelpLayer.h"

#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

bool SeaMonsterHelpLayer::init()
{
    // The page is a little longer than its panel, at both ends.
    if (!HelpLayer::init({ .height = 0.53f, .promptY = -25_px }))
        return false;
    float width = getVisibleSize().width, top = getVisibleSize().height + 25_px;
    reveal(caption("SeaMonster_Title", LabelStyle::Title).fit(300)).at(width / 2, top - 30_px);
    step("OceanPassHelpLayer/win.png", "SeaMonster_Help_Beat", 310).at(176_px, top - 190_px);
    arrow("OceanPassHelpLayer/arrow.png", -70).at(406_px, top - 290_px);
    step("SeaMonsterHelpLayer/collect.png", "SeaMonster_Help_Collect", 372).at(width - 160_px, top - 437_px);
    arrow("OceanPassHelpLayer/arrow.png", 10).at(386_px, top - 690_px);
    step("SeaMonsterHelpLayer/hitMonster.png", "SeaMonster_Help_Rewards", 380, 0).at(156_px, top - 700_px);
    reveal(readingRow(16_px,
               { picture("SeaMonsterHelpLayer/bomb.png"),
                   caption("SeaMonster_Help_Draw3").scale(0.62f).fit(590_px / 0.62f) }))
        .at(width / 2, top - 970_px);
    return true;
}
