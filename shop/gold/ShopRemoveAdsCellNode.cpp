/*
 * Builds the offer that only ends the ads, with its icon and its buy button side by side, a little
 * above the card's middle.
 */
#include "shop/gold/ShopRemoveAdsCellNode.h"

#include "shop/IAPHelper.h"

using namespace quorvane;

bool ShopRemoveAdsCellNode::init()
{
    if (!build(IAPHelper::sharedIAPHelper()->getProductRemoveAd(), "ShopLayer/normalSMBG.png"))
        return false;
    float middle = 0.54f * getContentSize().height;
    picture("ShopLayer/removeAdIcon.png").scale(0.6f).on(this).at(authored(NicheColumn), middle).mirrored();
    showBuySprite({ authored(ButtonColumn), middle - 2_px });
    return true;
}
