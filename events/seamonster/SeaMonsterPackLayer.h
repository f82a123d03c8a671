#pragma once

#include "events/seamonster/SeaMonsterPackCell.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/HeroPopup.h"

#include <array>

// The event's two packs. The store pays them, and the battle screen shows what they held.
class SeaMonsterPackLayer : public HeroPopup {
public:
    static SeaMonsterPackLayer* create() { return stage::make<SeaMonsterPackLayer>(); }
    void init();

    // Greys what has been bought meanwhile.
    void checkRefreshVisible();

private:
    quorvane::Resources m_resources { "AlertLayer/Shop/SeaMonsterPackLayer.plist" };
    // Null for a pack that the store lacks.
    std::array<SeaMonsterPackCell*, 2> m_cells {};
};
