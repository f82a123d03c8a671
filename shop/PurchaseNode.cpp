/*
 * Shows one paid thing as a picture with light behind it, and its amount in drawn digits across
 * the foot. The origin chooses both the picture and the digit set.
 */
#include "shop/PurchaseNode.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

// By origin, then by type.
static constexpr const char* Icons[2][3] = {
    { "ShopLayer/goldPile.png", "ShopLayer/removeAdIcon.png", "CommonResources/shellBig.png" },
    { "SpecialSaleLayer/goldPkg2.png", "SpecialSaleLayer/ads.png", "CommonResources/shellBig.png" },
};
static constexpr float LightScale = 1.3f;

void PurchaseNode::init(PurchaseNodeType type, int number, PurchaseNodeFrom from)
{
    m_from = from;
    // The enum values are the indices, so both enums and the table must keep one order: Shells
    // from SpecialSale is Icons[1][2].
    RewardItem::init(picture(Icons[int(from)][int(type)]), LightScale);
    // An amount of 0 means none to show, as for the removed ads.
    if (number >= 1)
        showNumberLabel(number);
}

void PurchaseNode::showNumberLabel(int number)
{
    std::string text = std::to_string(number);
    auto amount = m_from == PurchaseNodeFrom::Shop ? digits(text, "ShopLayer/GoldNum/", -2_px).scale(0.8f)
                                                   : digits(text, "SpecialSaleLayer/goldNum/");
    amount.on(this, 1).within(0.5f, 0.04f);
}
