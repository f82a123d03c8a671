/*
 * Builds the lucky card button from a tile and a rig, then sets whether it shows and what its red
 * dot says. A later refresh replaces the dot, so the calls do not pile up dots.
 */
#include "hub/top/MainTopVideoCardItem.h"

#include "data/GameUser.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

bool MainTopVideoCardItem::init(Callback pressed)
{
    auto tile = picture("MainTopLayer/itemBG.png");
    if (!tile || !ShrinkingItem::init(tile->getContentSize(), std::move(pressed)))
        return false;
    tile.on(this).centred();
    rig("GameEffect/VideoCard/VideoCard").on(this).within(0.5f, 0.49f);
    refreshViewSprite();
    return true;
}

void MainTopVideoCardItem::refreshViewSprite()
{
    setVisible(gameUser()->canCollectDailyBonus());
    // The field is empty before the branch below, so with 0 left it keeps no pointer to the
    // removed dot.
    removeChild(std::exchange(m_redPoint, nullptr));
    if (int left = gameUser()->getLuckyCardRemainBonusNum(); left > 0) {
        m_redPoint = redPoint().on(this, 1).within(0.85f, 0.85f);
        digits(format("%d", left), "MainTopLayer/redPointNum/").on(m_redPoint).within(0.5f, 0.48f);
    }
}
