#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/HelpLayer.h"

// Win levels, collect crystals, buy the event's fish.
class MapEventsHelpLayer : public HelpLayer {
public:
    static MapEventsHelpLayer* create() { return stage::make<MapEventsHelpLayer>(); }
    void init();

private:
    quorvane::Resources m_resources { "AlertLayer/MapEventsHelpLayer.plist" };
};
