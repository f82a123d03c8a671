#include "shop/gold/ShopGoldNode.h"

#include "shop/IAPHelper.h"

using namespace quorvane;
using namespace stage;

bool ShopGoldNode::init(int index)
{
    m_index = index;
    if (!build(IAPHelper::sharedIAPHelper()->getProduct(index), "ShopLayer/normalSMBG.png"))
        return false;
    float middle = 0.53f * getContentSize().height;
    picture("ShopLayer/goldPileBar.png").scale(index == 1 ? 0.8f : 1).on(this).at(100_px, middle);
    amount(getIAPProduct()->getRewardGoldNumber(), { 190_px, middle });
    showRemoveAdsBadge({ 376_px, middle }, 0.7f);
    showBuySprite({ 592_px, middle - 2_px }, 0.95f);
    return true;
}
