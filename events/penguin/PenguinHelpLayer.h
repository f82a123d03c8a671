#pragma once

#include "events/season/SeasonHelpLayer.h"
#include "framework/widgets/Resources.h"

class PenguinHelpLayer : public SeasonHelpLayer {
public:
    static PenguinHelpLayer* create() { return stage::make<PenguinHelpLayer>(); }
    bool init() override;

private:
    quorvane::Resources m_resources { "AlertLayer/PenguinHelpLayer.plist" };
};
