/*
 * Declares the season unlock popup of this event, which holds its sheet of pictures as a member.
 */
#pragma once

#include "events/season/SeasonUnlockLayer.h"
#include "framework/widgets/Resources.h"

class OceanPassUnlockLayer : public SeasonUnlockLayer {
public:
    static OceanPassUnlockLayer* create() { return stage::make<OceanPassUnlockLayer>(); }
    void init();

private:
    quorvane::Resources m_resources { "AlertLayer/OceanPassUnlocLayer.plist" };
};
