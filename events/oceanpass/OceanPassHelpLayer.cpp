/*
 * Fills the shared help popup with its background, title and two steps, the first pairing the
 * level-winning part with the collecting picture.
 */
#include "events/oceanpass/OceanPassHelpLayer.h"

using namespace quorvane;

void OceanPassHelpLayer::init()
{
    return HelpLayer::init({ .picture = "AlertLayer/HelpLayerBG_Lagoon.webp",
        .title = "OceanPass_Title",
        .steps
        = { { winLevels("OceanPassHelp_Beat"), { picture("OceanPassHelpLayer/collect.png"), "OceanPassHelp_Collect" },
            { picture("OceanPassHelpLayer/bonus.png"), "OceanPassHelp_Rewards" } } } });
}
