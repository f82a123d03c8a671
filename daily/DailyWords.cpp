/*
 * Builds small pieces for the daily popups: a page arrow, a number that changes as it swells, and
 * a burst of light.
 */
#include "daily/DailyWords.h"

#include "kit/Motions.h"
#include "kit/Turning.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

Placed<QVMenuItemNormalSprite> arrowSprite(std::string_view image, int pages, Callback pressed)
{
    auto arrow = roomy(image, 1.5f).cascading();
    // A negative product means the arrow must point left: pages -1 with onward() positive, or
    // pages 1 with it negative.
    if (arrow && float(pages) * onward() < 0)
        turnedRound(arrow->children().front().get());
    return button(arrow, std::move(pressed)).cascadingOpacity();
}

Step changeNumber(float own, float peak, Callback change)
{
    // The four steps of 0.2 s make up the 0.8 s of NumberChange; keep the two equal.
    return sequence(
        scaleTo(0.2, own * peak), call(std::move(change)), swell({ { 0.2, 0.95f }, { 0.2, 1.05f }, { 0.2, 1 } }, own));
}

Placed<SkeletonNode> goldBurst(float scale, double seconds)
{
    return flash(GameAnimationType::GoldChange, "active", seconds).scale(scale);
}
