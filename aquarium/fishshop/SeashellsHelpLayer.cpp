/*
 * Fills a help screen with three steps, joined by arrows, and times their entrance. init() hands
 * over the contents and the moment at which the screen is ready; bringIn() then starts all the
 * motions at once, each with its own delay, so that they overlap from left to right in reading
 * order.
 */
#include "aquarium/fishshop/SeashellsHelpLayer.h"

#include "kit/Motions.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr FishID FishBehind = 1025, FishInFront = 1007;
// Seconds from the start.
static constexpr double WinsCome = 0.1, ShellComes = 0.288, SoundComes = 0.3, FishCome = 0.349;
// Ready lies after the end of each entrance: the last to finish is the second arrow, at 0.499 +
// 0.3 = 0.799 seconds.
static constexpr double FirstArrowComes = 0.36, SecondArrowComes = 0.499, Ready = 1.051;

static Node* shellInItsLight()
{
    auto shell = picture("SeashellHelpLayer/shell.png").cascadingOpacity();
    rig(GameAnimationType::BonusLight).on(shell, -1).centred();
    return shell;
}

static Node* uniqueFish()
{
    auto pair = put(Node::create()).cascadingOpacity();
    fishPicture(FishBehind, 160_px).on(pair).at(14_px, 50_px);
    fishPicture(FishInFront, 184_px).on(pair).at(-6_px, -48_px);
    return pair;
}

void SeashellsHelpLayer::init()
{
    return HelpLayer::init({ .picture = "AlertLayer/HelpLayerBG_Lagoon.webp",
        .title = "SeashellsHelp_Title",
        .steps = { { winLevels("SeashellsHelp_Beat_Des"), { shellInItsLight(), "SeashellsHelp_Earn_Des" },
            { uniqueFish(), "SeashellsHelp_Buy_Des" } } },
        .readyAfter = Ready });
}

// From the side at which reading begins.
static void slideIn(Node* step, double delay, double seconds)
{
    // The final place is read first, because the step is then moved half a window aside and has to
    // find its way back.
    Point place = step->getPosition();
    float aside = onward() * windowSize().width / 2;
    put(step).at(place.x - aside, place.y).scale(0.2f).opacity(0);
    step->run(sequence(wait(delay), together(moveTo(seconds, place), scaleTo(seconds, 1), fadeIn(seconds))));
}

static void growIn(Node* arrow, double delay)
{
    if (!arrow)
        return;
    // The scales are read before the arrow is set to 0, and separately for each axis, so that a
    // flipped arrow grows back flipped.
    Step growing = scaleTo(0.3, arrow->getScaleX(), arrow->getScaleY()).eased(backOut);
    put(arrow).scale(0).run(sequence(wait(delay), growing));
}

void SeashellsHelpLayer::bringIn(const Things& things)
{
    auto [wins, shell, fish] = things.steps;
    slideIn(wins, WinsCome, 0.5);
    growIn(things.arrows[0], FirstArrowComes);
    // The shell grows where it stands: over 0.5 seconds it passes its full size, dips below it and
    // settles at 1.
    put(shell).scale(0.2f).opacity(0).run(
        sequence(wait(ShellComes), together(fadeIn(0.3), swell({ { 0.3, 1.05f }, { 0.1, 0.97f }, { 0.1, 1 } }))));
    growIn(things.arrows[1], SecondArrowComes);
    slideIn(fish, FishCome, 0.4);
    run(sequence(wait(SoundComes), sound(SoundEffect::ShellHelp)));
}
