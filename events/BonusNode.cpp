/*
 * Draws one reward as a picture, with its amount in digit pictures where a number makes sense. The
 * removal of ads shows none, and for a fish the amount goes to fishPicture() as an id instead.
 */
#include "events/BonusNode.h"

#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr float LightScale = 1.5f;

// In the order of BonusType. A fish swims in a room of its own.
static constexpr const char* Pictures[] = { "BonusLayer/goldPile.png", "BonusLayer/shell.png",
    "BonusLayer/removeAdIcon.png", "BonusLayer/bombBig.png", nullptr, "BonusLayer/crystal.png" };

static Node* pictureOf(BonusType type)
{
    // A fish has a null entry in Pictures, so it must be caught before the lookup.
    if (type == BonusType::Fish)
        return put(Node::create()).size({ 290_px, 290_px }).anchor(0.5f, 0.5f);
    return picture(Pictures[int(type)]);
}

void BonusNode::init(BonusType type, int amount)
{
    m_type = type;
    m_amount = amount;
    RewardItem::init(pictureOf(type), LightScale);
    if (type == BonusType::Fish)
        showFishNode();
    else if (type != BonusType::RemoveAds)
        digits(std::to_string(amount), "BonusLayer/GoldNum/", -2).fit(290_px).on(this, 1).within(0.5f, 0.04f);
}

void BonusNode::showFishNode() { fishPicture(m_amount, 290_px).on(this).centred(); }
