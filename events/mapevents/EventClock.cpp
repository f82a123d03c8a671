/*
 * Builds a countdown on the map event's cool time and closes the event when it ends.
 */
#include "events/mapevents/EventClock.h"

#include "data/events/MapEventsData.h"

#include <memory>

using namespace quorvane;
using namespace stage;

static constexpr ClockSigns Signs { 'S', 'W' };

Placed<Countdown> mapEventClock(std::string digits, float gap)
{
    Ref<MapEventsData> event = mapEventsData();
    // The closing action needs the clock before it exists, so both share this pointer, filled on
    // return.
    auto clock = std::make_shared<Countdown*>();
    auto close = [=] {
        event->close();
        (*clock)->setString(clockText(0, Signs));
    };
    return *clock = countdown({ .digits = std::move(digits),
               .gap = gap,
               .signs = Signs,
               .left = [=] { return secondsUntil(event->getEventsCoolTime()); },
               .ended = close });
}
