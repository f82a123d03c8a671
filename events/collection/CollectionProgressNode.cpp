/*
 * Draws the present step as a filled bar with its count, the collection's sign and the reward. The
 * values are read once in init(), so later changes in the data don't show by themselves; callers
 * move the bar through the public methods.
 */
#include "events/collection/CollectionProgressNode.h"

#include "events/collection/CollectionBonusSprite.h"
#include "kit/Ground.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

static constexpr float CountScale = 0.8f, RewardScale = 0.48f;

bool CollectionProgressNode::init(CollectionData* collection, bool staticPrize)
{
    auto well = picture("MainCollection/progressBG.png");
    m_bar = QVProgressSprite::create(
        "MainCollection/progress.png", authored(Rect { 17, 0, 410, 39 }), true, QVProgressType::FromLeft);
    // Checked before the collection is read and the well is measured.
    if (!collection || !well || !m_bar)
        return false;
    auto [width, height] = well->getContentSize();
    Point middle { width / 2, height / 2 + 1.5_px };
    takeGround(this, well);
    put(m_bar).on(this, 1).at(middle);
    m_count = digits("", "CommonResources/collectionNum/", -1).scale(CountScale).on(this, 2).at(middle);
    picture(collection->getSignFileName()).scale(0.88f).on(this, 2).at(4_px, height / 2 + 2_px);
    auto reward = put(CollectionBonusSprite::create(collection->getBonusType(), collection->getBonusNum()));
    reward.scale(RewardScale).on(this, 2).at(width - 3_px, height / 2 + 6_px);
    if (reward && !staticPrize)
        reward->showLightAnimation();

    // Has to precede showCount(), which prints the target and divides by it.
    m_target = collection->getTargetNum();
    showCount(collection->getDisplayNum());
    return true;
}

void CollectionProgressNode::showCount(int items)
{
    m_count->setString(format("%dX%d", items, m_target));
    // Passes a percentage, which the callee divides by 100: 30 of 40 gives 75 and a progress of
    // 0.75.
    showBarProgressPercentage(100 * float(items) / float(m_target));
}
