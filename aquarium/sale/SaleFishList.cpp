#include "aquarium/sale/SaleFishList.h"

#include "aquarium/sale/FishSelection.h"
#include "aquarium/sale/SaleFishItemSprite.h"
#include "data/GameConfig.h"
#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

static constexpr int Columns = 4, SpareRows = 2;
static constexpr float FirstColumn = 62, ColumnStep = 118, FirstRow = 56, Margin = 25;
static constexpr Color NoteInk { 166, 230, 255 };

bool SaleFishList::init(const std::vector<FishData*>& fish, const Callback& pressed, Callback touched)
{
    m_touched = std::move(touched);
    if (!build(authored(320, 280), Margin))
        return false;
    int eventKinds = gameConfig()->getAllEventsFishConfigCount() + gameConfig()->getAllMapEventsFishCfgCount();
    int rows = (int(fish.size()) + eventKinds) / Columns + SpareRows;
    float height = setContentHeight(float(rows) * (150_px + 24));
    auto rowY = [&](int row) { return height - FirstRow - 184_px * float(row); };

    int place = 0;
    bool divided = false;
    for (auto* one : fish) {
        if (!FishSelection::isForSale(one) && !std::exchange(divided, true)) {
            int freeRow = (place + Columns - 1) / Columns;
            addDivider({ getContentSize().width / 2, rowY(freeRow) });
            place = (freeRow + 1) * Columns;
        }
        put(SaleFishItemSprite::create(one, pressed))
            .on(cells())
            .at(FirstColumn + ColumnStep * float(place % Columns), rowY(place / Columns));
        ++place;
    }
    updateFishSpriteVisable();
    return true;
}

void SaleFishList::addDivider(Point place)
{
    picture("SaleFishLayer/line.png").on(scroller()).at(place);
    caption("SaleFish_Limited").scale(0.6f).fit(173 / 0.6f).on(scroller()).at(place + Point { 0, 1.5f });
    caption("SaleFish_NotSale", LabelStyle::Plain)
        .scale(0.7f)
        .fit(300 / 0.7f)
        .color(NoteInk)
        .on(scroller())
        .at(place - Point { 0, 26 });
}
