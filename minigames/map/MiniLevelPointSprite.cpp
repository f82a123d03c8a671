/*
 * Draws a map point whose look is fixed when it is made: the status is read from the level once to
 * choose the pictures, so a later change of status does not redraw it.
 */
#include "minigames/map/MiniLevelPointSprite.h"

#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

static constexpr Size PointSize { 80, 58 };

bool MiniLevelPointSprite::init(MiniLevelData* level, Callback pressed)
{
    if (!level || !ShrinkingItem::init(PointSize, std::move(pressed)))
        return false;
    // Has to come before the getters below, which read through m_level.
    m_level = level;
    bool locked = getMiniLevelStatus() == MiniLevelStatus::Locked;
    picture(locked ? "MiniMapLayer/levelPointGray.png" : "MiniMapLayer/levelPoint.png").on(this).centred();
    digits(std::to_string(getLevelID()), locked ? "MiniMapLayer/LvNumGray/" : "MiniMapLayer/LvNum/", -2)
        .on(this)
        .within(0.5f, 0.58f);
    if (getMiniLevelStatus() != MiniLevelStatus::Passed)
        return true;
    // The offsets follow the tick's own size: one 30 wide is placed at x 74.
    if (auto tick = picture("MiniMapLayer/completed.png").on(this, 1))
        tick.at(PointSize.width - 0.2f * tick->getContentSize().width, 0.45f * tick->getContentSize().height);
    return true;
}

void MiniLevelPointSprite::showRoleAnimation()
{
    // Takes off an earlier light first, so repeated calls leave just one.
    hiddenRoleAnimation();
    m_light = rig("MiniEffect/MiniGame_LevelPoint/MiniGame_LevelPoint")
                  .on(this, -1)
                  .at(PointSize.centre() + Point { 0, 1 });
}
