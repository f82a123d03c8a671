/*
 * Wraps the counters of gold, shells and crystals as menu items. Each create() makes its counter
 * and hands it to the shared init(), which centres it on an item slightly larger than itself.
 */
#include "kit/counters/CounterItems.h"

#include "kit/Words.h"
#include "kit/counters/CrystalSprite.h"
#include "kit/counters/ShellCoinsSprite.h"

using namespace quorvane;
using namespace stage;

bool CounterItem::init(Counter* counter, Callback pressed)
{
    // The create() calls pass their new counter on unchecked, so a missing one is caught here.
    if (!counter)
        return false;
    auto [width, height] = counter->getContentSize();
    // The margin widens the touch area: a counter of 150 by 40 gets an item of 172 by 55.
    ShrinkingItem::init(Size { width + 22, height + 15 }, std::move(pressed));
    m_counter = put(counter).on(this).centred();
    shrinks(counter->icon());
    return true;
}

GoldItemSprite* GoldItemSprite::create(Callback pressed, GoldSpFrom from)
{
    return make<GoldItemSprite>(GoldSprite::create(from), std::move(pressed));
}

ShellItemSprite* ShellItemSprite::create(Callback pressed)
{
    return make<ShellItemSprite>(ShellCoinsSprite::create(), std::move(pressed));
}

CrystalItemSprite* CrystalItemSprite::create(Callback pressed)
{
    return make<CrystalItemSprite>(CrystalSprite::create(true), std::move(pressed));
}

void CrystalItemSprite::showRedPointSprite()
{
    // Asking again while a point is shown adds no second one.
    if (!m_redPoint)
        m_redPoint = redPoint(0.8f).on(this, 1).within(0.86f, 0.68f).mirrored();
}

void CrystalItemSprite::hiddenRedPointSprite() { removeChild(std::exchange(m_redPoint, nullptr)); }
