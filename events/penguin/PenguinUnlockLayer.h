/*
 * A SeasonUnlockLayer that holds its plist in a Resources member, built before init runs and kept
 * until the layer goes.
 */
#pragma once

#include "events/season/SeasonUnlockLayer.h"
#include "framework/widgets/Resources.h"

class PenguinUnlockLayer : public SeasonUnlockLayer {
public:
    static PenguinUnlockLayer* create() { return stage::make<PenguinUnlockLayer>(); }
    void init();

private:
    quorvane::Resources m_resources { "AlertLayer/PenguinUnlockLayer.plist" };
};
