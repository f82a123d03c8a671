/*
 * Fills an offer cell with a gold bar, its amount, the badge for removed ads and the buy button,
 * lined up around one height. The index chooses both the product and the picture.
 */
#include "shop/gold/ShopGoldNode.h"

#include "shop/IAPHelper.h"

using namespace quorvane;
using namespace stage;

bool ShopGoldNode::init(int index)
{
    m_index = index;
    // Ends before anything reads the product, which the amount below needs.
    if (!build(IAPHelper::sharedIAPHelper()->getProduct(index), "ShopLayer/normalSMBG.png"))
        return false;
    float middle = 0.54f * getContentSize().height;
    picture(format("ShopLayer/goldPileBar%d.png", index)).on(this).at(authored(NicheColumn), middle + 4_px).mirrored();
    amount(getIAPProduct()->getRewardGoldNumber(), { 374_px, middle }, 0.8f).anchor(0.5f, 0.5f);
    showRemoveAdsBadge({ 190_px, middle + 30_px }, 0.42f);
    showBuySprite({ authored(ButtonColumn), middle - 2_px });
    return true;
}
