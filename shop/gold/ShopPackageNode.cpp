/*
 * Lays out one gold package as an offer cell. init() has the base fetch the card and the product
 * first, because the amounts, the discount and the badge are all read from that product. The
 * one-time package then takes its own card, icon and gold display, while the others show gold and
 * shells on two lines.
 */
#include "shop/gold/ShopPackageNode.h"

#include "shop/IAPHelper.h"

using namespace quorvane;
using namespace stage;

static constexpr const char* Titles[] = { "oneTime", "basic", "Surprise", "Gorgeous", "Marvelous", "Luxury" };
// In authored pixels: where amounts begin, and the heights of the title and of the two lines below it.
static constexpr float AmountColumn = 360, TitleLine = 257, UpperLine = 174, LowerLine = 76;

bool ShopPackageNode::init(int index)
{
    m_index = index;
    bool once = index == OneTime;
    if (!build(IAPHelper::sharedIAPHelper()->getProductPackage(index),
            once ? "ShopLayer/ShopLimitCellBg.png" : "ShopLayer/normalBG.png"))
        return false;
    // Packages count from 1 and the titles from 0: package 3 takes Titles[2], "Surprise". An index
    // outside OneTime to Last has no title here.
    wording(format("ShopText/%s", Titles[index - 1]))
        .fit(320_px)
        .on(this, 1)
        .at(getContentSize().width / 2, authored(TitleLine));
    showOverviewSprite();
    showBuySprite({ authored(ButtonColumn), authored(LowerLine) });
    if (once)
        showDoubledGold();
    else
        showGoldNum();
    showRemoveAdsBadge({ 600_px, authored(UpperLine) }, 0.53f);
    return true;
}

void ShopPackageNode::showOverviewSprite()
{
    // The one-time mark hangs from the card's upper corner. The other icons are numbered one lower
    // than their packages, so package 2 shows packageIcon1.png.
    if (m_index == OneTime)
        picture("ShopLayer/doubleIcon.png").on(this, 1).anchor(0, 1).within(0, 1).mirrored();
    else
        picture(format("ShopLayer/packageIcon%d.png", m_index - 1))
            .on(this)
            .at(authored(NicheColumn), 126_px)
            .mirrored();
}

void ShopPackageNode::showGoldNum()
{
    auto* product = getIAPProduct();
    amount(product->getRewardGoldNumber(), { authored(AmountColumn), authored(UpperLine) });
    amount(product->getRewardShellNumber(), { authored(AmountColumn), authored(LowerLine) });
    // Without a positive discount there is no tag.
    if (product->getDiscount() <= 0)
        return;
    auto tag = picture("ShopLayer/discount.png").cascadingOpacity().on(this).at(104_px, authored(TitleLine)).mirrored();
    digits(format("a%dx", product->getDiscount()), "ShopLayer/dscNum/", -2_px).on(tag).within(0.5f, 0.54f);
}

void ShopPackageNode::showDoubledGold()
{
    // The product's number is the doubled gold: for 2000, the struck-out amount is 1000 and the
    // large one 2000.
    int gold = getIAPProduct()->getRewardGoldNumber();
    float middle = 374_px;
    auto usual
        = digits(std::to_string(gold / 2), "ShopLayer/brownGoldNum/", -2_px).on(this).at(middle, 172_px).mirrored();
    // Taken from the number after its mirroring, so the line needs none of its own.
    picture("ShopLayer/line.png").on(this).at(usual->getPosition());
    amount(gold, { middle, 104_px }, 0.86f).anchor(0.5f, 0.5f);
}
