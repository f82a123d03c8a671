#include "kit/counters/CrystalSprite.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

bool CrystalSprite::init(bool withPlus)
{
    if (!build(
            "CommonResources/topNumBG.png", "CommonResources/crystalSM.png", "CommonResources/mainTopGoldNum/", -1.5f))
        return false;
    float width = 260_px, height = 69_px;
    setContentSize({ width, height });
    put(m_well).at(140_px, height / 2 + 2_px);
    put(m_icon).at(20_px, height / 2);
    put(m_number->getParent()).at(width - 105_px, height / 2 + 1_px);
    if (withPlus)
        addPlus({ 56_px, height * 0.3f });
    follow(kCrystalNumDidChanged, [this] { crystalNumDidChange(); });
    return true;
}

void CrystalSprite::crystalNumDidChange() { showNumber(gameUser()->getCrystalNum()); }
