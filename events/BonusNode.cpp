#include "events/BonusNode.h"

#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static Node* pictureOf(BonusType type)
{
    switch (type) {
    case BonusType::Shells:
        return picture("CommonResources/shellBig.png");
    case BonusType::RemoveAds:
        return picture("BonusLayer/removeAdIcon.png");
    case BonusType::Bombs:
        return picture("BonusLayer/bombBig.png");
    case BonusType::Crystals:
        return picture("BonusLayer/crystal.png");
    case BonusType::Fish:
        return nullptr;
    default:
        return picture("BonusLayer/goldPile.png");
    }
}

bool BonusNode::init(BonusType type, int amount)
{
    m_type = type;
    m_amount = amount;
    if (!RewardItem::init(pictureOf(type), 1.2f))
        return false;
    if (type == BonusType::Fish)
        showFishNode();
    else if (type != BonusType::RemoveAds)
        digits(std::to_string(amount), "BonusLayer/GoldNum/", -2).fit(156).on(this, 1).at(bounds().centre().x, -10_px);
    return true;
}

void BonusNode::showFishNode()
{
    auto [width, height] = getContentSize();
    fishPicture(m_amount, 120).on(this).at(width / 2 + 10_px, 0.55f * height);
}
