#include "shop/sale/SpecialSaleNode.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

static Placed<QVLabelSpriteFrame> amount(int number)
{
    return digits(std::to_string(number), "SpecialSaleLayer/goldNum/", -1_px);
}

bool SpecialSaleNode::init(IAPProduct* product, SpecialSaleType type)
{
    if (!build(product, false, "SpecialSaleLayer/normalBG.png", "SpecialSaleLayer/btn.png", 235_px, 0.9f))
        return false;
    bool second = type == SpecialSaleType::SecondPackage;
    float line = 138_px, gold = 116_px, shells = 456_px;
    picture(second ? "SpecialSaleLayer/goldPkg2.png" : "SpecialSaleLayer/goldPkg1.png").on(this).at(gold, line + 22_px);
    amount(product->getRewardGoldNumber()).on(this).at(gold, 70_px);
    for (float x : { 222_px, 374_px })
        picture("SpecialSaleLayer/add.png").on(this).at(x, line);
    picture("SpecialSaleLayer/ads.png").on(this).at(298_px, line);
    picture("SpecialSaleLayer/shell.png").on(this).at(shells, line);
    amount(product->getRewardShellNumber()).on(this).at(shells, line - 50_px);
    if (second)
        picture("SpecialSaleLayer/origin5.png").on(this).at(shells + 20_px, 48_px);
    showDiscount();
    return true;
}

void SpecialSaleNode::showDiscount()
{
    auto badge = picture("SpecialSaleLayer/offBG.png").on(this);
    if (!badge)
        return;
    Size cell = getContentSize(), size = badge->getContentSize();
    badge.at(cell.width - 0.27f * size.width, cell.height - 0.48f * size.height);
    digits(format("%dX", getProduct()->getDiscount()), "SpecialSaleLayer/offNum/", -2_px)
        .scale(0.95f)
        .on(this, 1)
        .at(badge->getPosition() + Point { 2_px, 4_px })
        ->setRotation(15);
}
