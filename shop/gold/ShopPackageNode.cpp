#include "shop/gold/ShopPackageNode.h"

#include "shop/IAPHelper.h"

using namespace quorvane;
using namespace stage;

static constexpr const char* Titles[] = { "oneTime", "basic", "Surprise", "Gorgeous", "Marvelous", "Luxury" };
// In authored pixels: the middle of the right part, and the heights of the two lines at the left.
static constexpr float RightPart = 592, UpperLine = 178, LowerLine = 80;

bool ShopPackageNode::init(int index)
{
    m_index = index;
    bool once = index == OneTime;
    if (!build(IAPHelper::sharedIAPHelper()->getProductPackage(index),
            once ? "ShopLayer/ShopLimitCellBg.png" : "ShopLayer/normalBG.png"))
        return false;
    auto [width, height] = getContentSize();
    wording(format("ShopText/%s", Titles[index - 1])).fit(270_px).on(this, 1).at(width / 2, height - 33_px);
    showOverviewSprite();
    showBuySprite({ authored(RightPart), 66_px });
    if (once)
        showDoubledGold();
    else
        showGoldNum();
    showRemoveAdsBadge(once ? Point { 514_px, 164_px } : Point { 292_px, authored(LowerLine) }, 0.8f);
    return true;
}

void ShopPackageNode::showOverviewSprite()
{
    if (m_index == OneTime)
        picture("ShopLayer/doubleIcon.png").on(this, 1).anchor(1, 1).within(1, 1);
    else
        picture(format("ShopLayer/packageIcon%d.png", m_index - 1)).on(this).at(authored(RightPart), 190_px);
}

void ShopPackageNode::showGoldNum()
{
    auto* product = getIAPProduct();
    amount(product->getRewardGoldNumber(), { 136_px, authored(UpperLine) });
    amount(product->getRewardShellNumber(), { 136_px, authored(LowerLine) });
    if (product->getDiscount() <= 0)
        return;
    auto tag
        = picture("ShopLayer/discount.png").cascadingOpacity().on(this).at(104_px, getContentSize().height - 34_px);
    digits(format("a%dx", product->getDiscount()), "ShopLayer/dscNum/", -2_px).on(tag).within(0.5f, 0.54f);
}

void ShopPackageNode::showDoubledGold()
{
    int gold = getIAPProduct()->getRewardGoldNumber();
    auto usual = digits(std::to_string(gold / 2), "ShopLayer/brownGoldNum/", -2_px).on(this).at(368_px, 186_px);
    picture("ShopLayer/line.png").on(this).at(usual->getPosition());
    amount(gold, { 368_px, 122_px }, 1).anchor(0.5f, 0.5f);
}
