#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/HelpLayer.h"

// Win levels, collect fish cakes, claim the rewards.
class OceanPassHelpLayer : public HelpLayer {
public:
    static OceanPassHelpLayer* create() { return stage::make<OceanPassHelpLayer>(); }
    void init();

private:
    quorvane::Resources m_resources { "AlertLayer/OceanPassHelpLayer.plist" };
};
