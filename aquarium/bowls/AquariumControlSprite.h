#pragma once

#include "kit/TabSwitch.h"

enum class FishbowlType { Normal, MapEvents };

// The two tabs at the head of each list of bowls, with that list's own as the open one. The other has a red dot while
// it holds news.
class AquariumControlSprite : public TabSwitch {
public:
    using Chosen = std::function<void(FishbowlType)>;
    static AquariumControlSprite* create(FishbowlType open, Chosen chosen)
    {
        return stage::make<AquariumControlSprite>(open, std::move(chosen));
    }
    void init(FishbowlType open, Chosen chosen);

private:
    void clearRedPoint(FishbowlType tab);

    stage::Node* m_redPoint = nullptr;
};
