/*
 * Lays rewards out in equal cells and starts their pops and flights one after the other.
 */
#include "kit/rewards/RewardRow.h"

#include "framework/widgets/Placing.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr float BetweenPops = 0.2f, BetweenFlights = 0.1f;

void RewardRow::init(const std::vector<RewardItem*>& items)
{
    // Null items are dropped here, so the loops below can use each one unchecked.
    std::ranges::copy_if(items, std::back_inserter(m_items), [](auto* item) { return item; });
    // The widest item sets the pitch for all: at 100, three items stand at 50, 150 and 250.
    float pitch = 0;
    for (auto& item : m_items)
        pitch = std::max(pitch, item->getContentSize().width + 16_px);
    put(this)
        .size({ pitch * float(m_items.size()), pitch })
        .anchor(0.5f, 0.5f)
        .cascadingOpacity()
        .fit(windowSize().width - 64_px);
    for (float x = pitch / 2; auto& item : m_items)
        put(item.get()).on(this).at(std::exchange(x, x + pitch), getContentSize().height / 2);
}

void RewardRow::popIn(float delay, SoundEffect sound)
{
    for (auto& item : m_items)
        item->showLightAnimation(std::exchange(delay, delay + BetweenPops), sound);
}

float RewardRow::flyToCorner()
{
    float delay = 0;
    for (auto& item : m_items)
        item->flyToCorner(std::exchange(delay, delay + BetweenFlights));
    // Three items start at 0, 0.1 and 0.2, which leaves delay at 0.3: (0.3 + 0.6) * 0.8 = 0.72,
    // just before the last lands at 0.8.
    return m_items.empty() ? 0 : (delay + RewardItem::Flight) * 0.8f;
}
