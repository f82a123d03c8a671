/*
 * Makes a node as large as the shell picture, with the light behind it and a count such as x5
 * around its lower edge. Without the picture init fails, as there is no size to build on.
 */
#include "kit/rewards/ShellBonusSprite.h"

#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

bool ShellBonusSprite::init(int count)
{
    auto shell = picture("CommonResources/shellBig.png");
    if (!shell)
        return false;
    put(this).size(shell->getContentSize()).anchor(0.5f, 0.5f).cascadingOpacity();
    shell.on(this, 1).centred();
    rig(GameAnimationType::BonusLight).scale(1.2f).on(this).within(0.5f, 0.55f);
    digits(format("x%d", count), "CommonResources/expNum/", -1.5f)
        .scale(1.1f)
        .on(this, 1)
        .at(getContentSize().width / 2, -10);
    return true;
}
