#pragma once

#include "data/aquarium/FishData.h"
#include "kit/CellList.h"

#include <span>

// A bowl's fish, four to a row. Those from events follow below a line.
class SaleFishList : public CellList {
public:
    // Those for sale come first. `pressed` gets the SaleFishItemSprite; `touched` hears of every finger that comes
    // down.
    static SaleFishList* create(const std::vector<FishData*>& fish, stage::Callback pressed, stage::Callback touched)
    {
        return stage::make<SaleFishList>(fish, pressed, std::move(touched));
    }
    void init(const std::vector<FishData*>& fish, const stage::Callback& pressed, stage::Callback touched);

    void scrollLayerTouchBegin() override { m_touched(); }

private:
    // Both hang below this height of the content.
    void addRows(std::span<FishData* const> fish, float top, const stage::Callback& pressed);
    void addDivider(float top);

    stage::Callback m_touched;
};
