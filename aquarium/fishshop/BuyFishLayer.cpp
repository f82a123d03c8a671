/*
 * Fills the common purchase popup for a fish, with its cell and a counter of the currency it
 * costs.
 */
#include "aquarium/fishshop/BuyFishLayer.h"

#include "aquarium/fishshop/FishItemSprite.h"
#include "aquarium/fishshop/ShopFront.h"
#include "data/GameUser.h"
#include "kit/counters/GoldSprite.h"
#include "kit/counters/ShellCoinsSprite.h"

using namespace quorvane;
using namespace stage;

bool BuyFishLayer::init(FishID fish, bool hideBuyButton)
{
    if (!build(gameUser()->getFishDataInAllFishForID(fish)))
        return false;
    // The cast gives both branches one common type, Node.
    Node* counter
        = m_ware.costsShells() ? static_cast<Node*>(ShellCoinsSprite::create()) : GoldSprite::create(GoldSpFrom::Plain);
    put(counter).on(panel(), 1).anchor(0.5f, 0.5f).at(inPanel(shopCounterPlace()));
    addCell(FishItemSprite::create(m_ware.fish(), nullptr, FishItemFrom::Buy));
    // Hidden rather than left out, since build() has already made the button.
    if (hideBuyButton)
        put(m_buyButton).hidden();
    return true;
}
