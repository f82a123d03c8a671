/*
 * Fills a pack card with its gold as the main ware, its shells and the end of the ads as extras,
 * and a discount tag; build() must succeed first, as the rest goes on its card.
 */
#include "shop/sale/SpecialSaleNode.h"

#include "shop/StoreWords.h"

using namespace quorvane;
using namespace stage;

static constexpr char Amounts[] = "SpecialSaleLayer/goldNum/";

bool SpecialSaleNode::init(IAPProduct* product, SpecialSaleType type)
{
    if (!build(product, "SpecialSaleLayer/normalBG.png", "SpecialSaleLayer/btn.png"))
        return false;
    bool second = type == SpecialSaleType::SecondPackage;
    auto gold = picture(second ? "SpecialSaleLayer/goldPkg2.png" : "SpecialSaleLayer/goldPkg1.png");
    showMainWare(withAmount(gold, product->getRewardGoldNumber(), Amounts));
    // Makes a new picture at each call, because the row holds two plus signs and one node cannot
    // stand in both places.
    auto plus = [] { return picture("SpecialSaleLayer/add.png").scale(0.8f); };
    showExtras({ plus(), withAmount(picture("SpecialSaleLayer/shell.png"), product->getRewardShellNumber(), Amounts),
        plus(), picture("SpecialSaleLayer/ads.png").scale(0.58f) });
    // Only the second package carries this picture, at the card's upper edge.
    if (second)
        picture("SpecialSaleLayer/origin5.png")
            .on(this, 1)
            .at(rightMiddle(), getContentSize().height - 2_px)
            .mirrored();
    showDiscount("SpecialSaleLayer/offBG.png", "SpecialSaleLayer/offNum/");
    return true;
}
