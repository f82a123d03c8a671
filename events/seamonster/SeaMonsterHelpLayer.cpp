/*
 * Fills in the shared HelpLayer with a title, three steps and a tip; winLevels makes the first
 * step, and the others pair a picture with a text id.
 */
#include "events/seamonster/SeaMonsterHelpLayer.h"

using namespace quorvane;

void SeaMonsterHelpLayer::init()
{
    return HelpLayer::init({ .picture = "AlertLayer/HelpLayerBG_Trench.webp",
        .title = "SeaMonster_Title",
        .steps = { { winLevels("SeaMonster_Help_Beat"),
            { picture("SeaMonsterHelpLayer/collect.png"), "SeaMonster_Help_Collect" },
            { picture("SeaMonsterHelpLayer/hitMonster.png"), "SeaMonster_Help_Rewards" } } },
        .tip = { picture("SeaMonsterHelpLayer/bomb.png"), "SeaMonster_Help_Draw3" },
        .readyAfter = 1.25 });
}
