/*
 * Builds the shell counter, sizes it from its pictures and redraws it from the profile on
 * kShellNumDidChanged. The size is computed before the parts are placed, since their places are
 * shares of it.
 */
#include "kit/counters/ShellCoinsSprite.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

bool ShellCoinsSprite::init()
{
    if (!build("CommonResources/mainMenuTopBg.png", "CommonResources/shell.png", "CommonResources/mainGoldNum/", -1.5f))
        return false;
    Size shell = m_icon->getContentSize();
    float width = shell.width * 0.5f + m_well->getContentSize().width * 0.8f, height = shell.height * 0.5f;
    setContentSize({ width, height });
    put(m_well).anchor(0, 0.5f).at(shell.width * 0.12f, height * 0.36f).mirrored();
    put(m_icon).at(shell.width * 0.27f, height * 0.49f).mirrored();
    // Placed by hand for both reading directions instead of mirrored(), because the Arabic place
    // has 10 units more than the plain reflection.
    put(m_number->getParent()).at(QVLanguageHelper::getIsArabic() ? 90_px + 10 : width - 90_px, height * 0.42f);
    addPlus({ 59_px, height * 0.3f });
    follow(kShellNumDidChanged, [this] { shellNumDidChanged(); });
    return true;
}

void ShellCoinsSprite::shellNumDidChanged() { showNumber(gameUser()->getShellCoinsNum()); }
