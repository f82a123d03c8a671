/*
 * A HelpLayer that keeps its plist in a Resources member as long as it lives; init supplies the
 * contents.
 */
#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/HelpLayer.h"

// Win levels, collect bombs, hit the monster.
class SeaMonsterHelpLayer : public HelpLayer {
public:
    static SeaMonsterHelpLayer* create() { return stage::make<SeaMonsterHelpLayer>(); }
    void init();

private:
    quorvane::Resources m_resources { "AlertLayer/SeaMonster/SeaMonsterHelpLayer.plist" };
};
