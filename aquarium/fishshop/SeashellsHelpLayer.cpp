#include "aquarium/fishshop/SeashellsHelpLayer.h"

#include "kit/Words.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr FishID FishBehind = 1025, FishInFront = 1007;
// Seconds from the start.
static constexpr double SoundComes = 0.3, Ready = 1.051;

static Node* uniqueFish()
{
    auto pair = put(Node::create()).cascadingOpacity();
    fishPicture(FishBehind, 180_px).on(pair).at(38_px, 52_px);
    fishPicture(FishInFront, 200_px).on(pair).at(-22_px, -40_px);
    return pair;
}

bool SeashellsHelpLayer::init()
{
    return HelpLayer::init({ .picture = "AlertLayer/HelpLayerBG_Lagoon.webp",
        .title = "SeashellsHelp_Title",
        .steps
        = { { winLevels("SeashellsHelp_Beat_Des"), { picture("SeashellHelpLayer/shell.png"), "SeashellsHelp_Earn_Des" },
            { uniqueFish(), "SeashellsHelp_Buy_Des" } } },
        .readyAfter = Ready });
}

void SeashellsHelpLayer::showStarted()
{
    HelpLayer::showStarted();
    run(sequence(wait(SoundComes), sound(SoundEffect::ShellHelp)));
}
