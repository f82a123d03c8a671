#include "shop/PurchaseNode.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

namespace {

struct Icon {
    const char* picture;
    float scale;
};
// By origin, then by type.
constexpr Icon Icons[2][3] = {
    { { "ShopLayer/goldPile.png", 1.3f }, { "ShopLayer/removeAdIcon.png", 1.25f },
        { "CommonResources/shellBig.png", 1.3f } },
    { { "SpecialSaleLayer/goldPkg2.png", 1 }, { "SpecialSaleLayer/ads.png", 1.25f },
        { "CommonResources/shellBig.png", 1.3f } },
};

}

bool PurchaseNode::init(PurchaseNodeType type, int number, PurchaseNodeFrom from)
{
    m_type = type;
    m_from = from;
    auto [name, scale] = Icons[int(from)][int(type)];
    if (!RewardItem::init(picture(name).scale(scale), scale + 0.1f))
        return false;
    if (number >= 1)
        showNumberLabel(number);
    return true;
}

void PurchaseNode::showNumberLabel(int number)
{
    std::string text = std::to_string(number);
    auto amount = m_from == PurchaseNodeFrom::Shop ? digits(text, "ShopLayer/GoldNum/", -2_px).scale(0.9f)
        : m_type == PurchaseNodeType::Gold         ? digits(text, "SpecialSaleLayer/goldNum/")
                                                   : digits(text, "CommonResources/shopTopGoldNum/").scale(1.1f);
    amount.on(this, 1).within(0.5f, 0.04f);
}
