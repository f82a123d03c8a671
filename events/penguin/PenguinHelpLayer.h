#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/HelpLayer.h"

// Win dice, roll and hop, open the chests.
class PenguinHelpLayer : public HelpLayer {
public:
    static PenguinHelpLayer* create() { return stage::make<PenguinHelpLayer>(); }
    void init();

private:
    quorvane::Resources m_resources { "AlertLayer/PenguinHelpLayer.plist" };
};
