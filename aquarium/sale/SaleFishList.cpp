/*
 * Lays the fish out in rows of four, those for sale above a divider and the rest below it. Heights
 * are added up from the top in authored pixels and then subtracted from the content height, as y
 * counts upwards.
 */
#include "aquarium/sale/SaleFishList.h"

#include "aquarium/sale/FishSelection.h"
#include "aquarium/sale/SaleFishItemSprite.h"
#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

static constexpr int Columns = 4;
// In authored pixels. The spare height lets the last row clear the bar and a banner.
static constexpr float ColumnStep = 186, RowStep = 190, Top = 26, DividerHeight = 124, Spare = 200;
static constexpr float Margin = 25;

// Rounds up to whole rows: 5 fish give (5 + 3) / 4 = 2 rows, 380 high, and no fish give 0.
static float rowsHeight(size_t fish) { return RowStep * float((fish + Columns - 1) / Columns); }

void SaleFishList::init(const std::vector<FishData*>& fish, const Callback& pressed, Callback touched)
{
    m_touched = std::move(touched);
    build(authored(320, 280), Margin);
    // Relies on the order of the candidates: whatever follows the first fish not for sale lands
    // below the divider.
    auto divide = std::ranges::find_if_not(fish, FishSelection::isForSale);
    std::span forSale(fish.begin(), divide), fromEvents(divide, fish.end());
    float dividerTop = Top + rowsHeight(forSale.size());
    float below = fromEvents.empty() ? 0 : DividerHeight + rowsHeight(fromEvents.size());
    // With 5 fish for sale and 2 from events: 26 + 380 = 406 to the divider, 124 + 190 = 314
    // below, and 200 spare make 920.
    float height = setContentHeight(scroller(), authored(dividerTop + below + Spare));

    addRows(forSale, height - authored(Top), pressed);
    if (!fromEvents.empty()) {
        addDivider(height - authored(dividerTop));
        addRows(fromEvents, height - authored(dividerTop + DividerHeight), pressed);
    }
    updateFishSpriteVisable();
}

void SaleFishList::addRows(std::span<FishData* const> fish, float top, const Callback& pressed)
{
    Point middle { getContentSize().width / 2, top - authored(RowStep) / 2 };
    for (int i = 0; i < int(fish.size()); ++i) {
        put(SaleFishItemSprite::create(fish[i], pressed))
            .on(cells())
            .at(middle
                + authored(Point { columnOffset(i % Columns, Columns, ColumnStep), -RowStep * float(i / Columns) }));
    }
}

void SaleFishList::addDivider(float top)
{
    // The line and both captions have to fit into DividerHeight, where the next rows begin.
    Point line { getContentSize().width / 2, top - 38_px };
    picture("SaleFishLayer/line.png").on(scroller()).at(line);
    caption("SaleFish_Limited").scale(0.75f).fit(250_px).on(scroller()).at(line);
    caption("SaleFish_NotSale").scale(0.58f).fit(700_px).on(scroller()).at(line.x, top - 84_px);
}
