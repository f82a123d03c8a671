/*
 * Draws a magnifier in a 70 px square and answers a press by posting the theme's number, so the
 * observer of that notification decides what opens.
 */
#include "shop/themes/ThemesCardHelpSprite.h"

#include "framework/core/QVNumber.h"
#include "framework/widgets/Placing.h"
#include "kit/PressArea.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

void ThemesCardHelpSprite::init(CardThemesID theme)
{
    m_theme = theme;
    put(this).size({ 70_px, 70_px }).anchor(0.5f, 0.5f).cascadingOpacity();
    picture("ThemesLayer/detail.png").on(this).centred();
    PressArea::on(
        this, [=] { post(kThemesCardTouchVaild, QVNumber::create(int(theme))); }, { .held = 0.9f, .swallows = true });
}
