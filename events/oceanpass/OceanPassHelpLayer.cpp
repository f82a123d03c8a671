#include "events/oceanpass/OceanPassHelpLayer.h"

bool OceanPassHelpLayer::init()
{
    return SeasonHelpLayer::init({ .folder = "OceanPassHelpLayer/",
        .title = "OceanPass_Title",
        .win = "OceanPassHelp_Beat",
        .collect = "OceanPassHelp_Collect",
        .bonus = "OceanPassHelp_Rewards" });
}
