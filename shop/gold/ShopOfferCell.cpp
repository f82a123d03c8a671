/*
 * Supplies the parts that the shop's offer cells share. A derived cell calls build() first: it
 * stores the product that the button, the price and the badge read later. The other helpers then
 * add their pictures to the cell, each at a place that the derived cell chooses.
 */
#include "shop/gold/ShopOfferCell.h"

#include "data/AppInfo.h"
#include "kit/Ground.h"
#include "kit/PressArea.h"
#include "shop/IAPHelper.h"
#include "shop/StoreWords.h"

using namespace quorvane;
using namespace stage;

bool ShopOfferCell::build(IAPProduct* product, std::string_view card)
{
    auto ground = offerCard(card);
    if (!product || !ground)
        return false;
    m_product = product;
    takeGround(this, ground);
    return true;
}

void ShopOfferCell::showBuySprite(Point place)
{
    m_buy = picture("ShopLayer/buyItem.png").cascadingOpacity().on(this, 2).at(place).mirrored();
    if (!m_buy)
        return;
    // The price hangs on the button, so it is hidden along with it, and 20 authored pixels stay
    // free on either side.
    price(m_product, m_buy->getContentSize().width - 2 * 20_px).on(m_buy).within(0.5f, 0.53f);
    PressArea::on(m_buy, [this] { IAPHelper::sharedIAPHelper()->purchaseProduct(m_product); }, { .held = 0.9f });
}

void ShopOfferCell::hiddenBuySprite() { put(m_buy).hidden(); }

void ShopOfferCell::showRemoveAdsBadge(Point place, float iconScale)
{
    // A player whose ads are already gone is not promised their end again.
    if (!m_product->getIsRemovedAds() || appInfo()->getDidRemoveAd())
        return;
    picture("ShopLayer/normalAdd.png").on(this).at(place).mirrored();
    picture("ShopLayer/removeAdIcon.png")
        .scale(iconScale)
        .on(this)
        .anchor(0, 0.5f)
        .at(place + Point { 22_px, 0 })
        .mirrored();
}

// The left middle is anchored, so longer numbers grow away from the place. Callers may still
// change the anchor on the result.
Placed<QVLabelSpriteFrame> ShopOfferCell::amount(int number, Point place, float scale)
{
    return digits(std::to_string(number), "ShopLayer/GoldNum/", -2_px)
        .scale(scale)
        .on(this)
        .anchor(0, 0.5f)
        .at(place)
        .mirrored();
}
