/*
 * Builds a plate with a clock and a countdown, or returns nullptr if the plate's picture can't be
 * made.
 */
#include "events/TimePlate.h"

#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

Placed<Picture> timePlate(std::string_view image, const EventEnd& end, Countdown::Plan plan)
{
    auto plate = picture(image).cascadingOpacity();
    if (!plate)
        return nullptr;
    auto [width, height] = plate->getContentSize();
    // Captured by value, since the countdown asks for the time after the caller's reference may be
    // gone.
    plan.left = [end] { return secondsUntil(end); };
    countdown(std::move(plan)).on(plate).at(width / 2 + 16_px, height / 2).mirrored();
    rig(GameAnimationType::Clock).scale(0.95f).on(plate).at(20_px, height / 2 + 2_px).mirrored();
    return plate;
}
