/*
 * Lays out a help page as three captioned pictures, for winning, collecting and the bonus, joined
 * by two arrows, with pictures and texts taken from the story that a subclass passes in.
 */
#include "events/season/SeasonHelpLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr float LineWidth = 310;

bool SeasonHelpLayer::init(const Story& story)
{
    if (!HelpLayer::init({ .height = 0.53f, .promptY = 18_px }))
        return false;
    auto [width, height] = getVisibleSize();
    reveal(caption(story.title, LabelStyle::Title).fit(300)).at(width / 2, height).anchor(0.5f, 1);
    // Heights are measured down from the visible top.
    step(story.folder + "win.png", story.win, LineWidth).at(156_px, height - 215_px);
    arrow(story.folder + "arrow.png", -70).at(406_px, height - 320_px);
    step(story.folder + "collect.png", story.collect, LineWidth).at(width - 150_px, height - 482_px);
    arrow(story.folder + "arrow.png").at(350_px, height - 710_px);
    step(story.folder + "bonus.png", story.bonus, LineWidth).at(130_px, height - 742_px);
    return true;
}
