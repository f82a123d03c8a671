#pragma once

#include "events/season/SeasonHelpLayer.h"
#include "framework/widgets/Resources.h"

class OceanPassHelpLayer : public SeasonHelpLayer {
public:
    static OceanPassHelpLayer* create() { return stage::make<OceanPassHelpLayer>(); }
    bool init() override;

private:
    quorvane::Resources m_resources { "AlertLayer/OceanPassHelpLayer.plist" };
};
