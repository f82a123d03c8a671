/*
 * Fills the common purchase popup for a decoration: a gold counter that can be pressed, the
 * decoration's cell, and the word to the delegate.
 */
#include "aquarium/fishshop/BuyDecorationsLayer.h"

#include "aquarium/fishshop/DecorationItemSprite.h"
#include "aquarium/fishshop/ShopFront.h"
#include "data/GameUser.h"
#include "kit/counters/CounterItems.h"

using namespace quorvane;
using namespace stage;

bool BuyDecorationsLayer::init(DecorationsID decoration)
{
    if (!build(gameUser()->getDecorationDataInAllForID(decoration)))
        return false;
    put(GoldItemSprite::create([this] { press(NeedsGold); })).on(menu()).at(inPanel(shopCounterPlace()));
    addCell(DecorationItemSprite::create(m_ware.decoration(), nullptr, DecorationsFrom::Buy));
    return true;
}

void BuyDecorationsLayer::deliver(int paid)
{
    // A payment of 0, as for a stored decoration that is merely placed, brings no experience.
    getDelegate()->alertLayerDelegateBuyDecorations(this, m_ware.id(), paid ? m_ware.experience() : 0);
}
