#include "events/penguin/PenguinHelpLayer.h"

bool PenguinHelpLayer::init()
{
    return SeasonHelpLayer::init({ .folder = "PenguinHelpLayer/",
        .title = "Penguin_Title",
        .win = "PenguinHelp_Beat",
        .collect = "PenguinHelp_RollDice",
        .bonus = "PenguinHelp_Rewards" });
}
