#include "events/BonusNode.h"

#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr float LightScale = 1.5f;

static Node* pictureOf(BonusType type)
{
    switch (type) {
    case BonusType::Shells:
        return picture("BonusLayer/shell.png");
    case BonusType::RemoveAds:
        return picture("BonusLayer/removeAdIcon.png");
    case BonusType::Bombs:
        return picture("BonusLayer/bombBig.png");
    case BonusType::Crystals:
        return picture("BonusLayer/crystal.png");
    case BonusType::Fish:
        return put(Node::create()).size({ 290_px, 290_px }).anchor(0.5f, 0.5f);
    default:
        return picture("BonusLayer/goldPile.png");
    }
}

bool BonusNode::init(BonusType type, int amount)
{
    m_type = type;
    m_amount = amount;
    RewardItem::init(pictureOf(type), LightScale);
    if (type == BonusType::Fish)
        showFishNode();
    else if (type != BonusType::RemoveAds)
        digits(std::to_string(amount), "BonusLayer/GoldNum/", -2).fit(290_px).on(this, 1).within(0.5f, 0.04f);
    return true;
}

void BonusNode::showFishNode() { fishPicture(m_amount, 290_px).on(this).centred(); }
