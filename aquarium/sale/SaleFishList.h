#pragma once

#include "aquarium/CellList.h"
#include "data/aquarium/FishData.h"

// A bowl's fish, four to a row. Those from events follow below a line.
class SaleFishList : public CellList {
public:
    // `pressed` gets the SaleFishItemSprite; `touched` hears of every finger that comes down.
    static SaleFishList* create(const std::vector<FishData*>& fish, stage::Callback pressed, stage::Callback touched)
    {
        return stage::make<SaleFishList>(fish, pressed, std::move(touched));
    }
    using Node::init;
    bool init(const std::vector<FishData*>& fish, const stage::Callback& pressed, stage::Callback touched);

    void scrollLayerTouchBegin() override { m_touched(); }

private:
    void addDivider(stage::Point place);

    stage::Callback m_touched;
};
