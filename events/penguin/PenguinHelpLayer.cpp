/*
 * Fills the shared help popup with the penguin's title and its steps: win levels, roll the dice,
 * collect rewards.
 */
#include "events/penguin/PenguinHelpLayer.h"

using namespace quorvane;

void PenguinHelpLayer::init()
{
    return HelpLayer::init({ .picture = "AlertLayer/HelpLayerBG_Ice.webp",
        .title = "Penguin_Title",
        .steps = { { winLevels("PenguinHelp_Beat"), { picture("PenguinHelpLayer/collect.png"), "PenguinHelp_RollDice" },
            { picture("PenguinHelpLayer/bonus.png"), "PenguinHelp_Rewards" } } } });
}
