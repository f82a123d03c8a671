/*
 * Builds the crystal counter from its pictures, lays it out and follows kCrystalNumDidChanged, on
 * which it reads the profile anew. The content size is fixed here rather than taken from the
 * pictures, and a failed build() ends the set-up before any part is touched.
 */
#include "kit/counters/CrystalSprite.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

bool CrystalSprite::init(bool withPlus)
{
    if (!build(
            "CommonResources/topNumBG.png", "CommonResources/crystalSM.png", "CommonResources/mainTopGoldNum/", -1.5f))
        return false;
    float width = 244_px, height = 69_px;
    setContentSize({ width, height });
    put(m_well).at(124_px, height / 2 + 2_px).mirrored();
    put(m_icon).at(20_px, height / 2).mirrored();
    put(m_number->getParent()).at(width - 96_px, height / 2 + 1_px).mirrored();
    // The plus is turned round by hand for Arabic: 56 pixels from the other end of the icon's
    // width.
    if (withPlus)
        addPlus({ QVLanguageHelper::getIsArabic() ? m_icon->getContentSize().width - 56_px : 56_px, height * 0.3f });
    follow(kCrystalNumDidChanged, [this] { crystalNumDidChange(); });
    return true;
}

void CrystalSprite::crystalNumDidChange() { showNumber(gameUser()->getCrystalNum()); }
