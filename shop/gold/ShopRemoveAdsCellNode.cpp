#include "shop/gold/ShopRemoveAdsCellNode.h"

#include "shop/IAPHelper.h"

using namespace quorvane;

bool ShopRemoveAdsCellNode::init()
{
    if (!build(IAPHelper::sharedIAPHelper()->getProductRemoveAd(), "ShopLayer/normalSMBG.png"))
        return false;
    picture("ShopLayer/removeAdIcon.png").on(this).within(0.14f, 0.53f);
    showBuySprite({ 592_px, 0.52f * getContentSize().height }, 0.95f);
    return true;
}
