/*
 * Shows the gold of one slice, as a small heap on the wheel or as the large result with its light.
 * A type outside the slices or a missing picture makes init fail, so doubleNumberAction can count
 * on the icon.
 */
#include "daily/wheel/SpinItem.h"

#include "daily/DailyWords.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

// The heaps are drawn for the result.
static constexpr float OnWheel = 0.56f;

bool SpinItem::init(SpinBonusType type, bool isResult)
{
    if (type < 1 || type > int(Wheel::Slices.size()))
        return false;
    m_type = type;
    m_gold = Wheel::gold(type);
    float width = 62_px, height = 120_px;
    put(this).size({ width, height }).anchor(0.5f, 0.5f).cascadingOpacity();
    if (isResult)
        rig("GameEffect/LuckySpin/LuckySpin", "LuckySpin").on(this).within(0.5f, 0.52f);
    m_icon = picture(format("LuckySpinLayer/bonusIcon%d.png", type)).scale(isResult ? 1 : OnWheel).on(this, 1);
    if (!m_icon)
        return false;
    put(m_icon).within(0.5f, isResult ? 0.8f : 0.5f);
    m_number = digits(format("A%d", m_gold), isResult ? "LuckySpinLayer/bonusNum/" : "LuckySpinLayer/num/", -2)
                   .on(this, 1)
                   .anchor(0.5f, 1)
                   .at(width / 2, isResult ? -12 : -2);
    return true;
}

float SpinItem::doubleNumberAction()
{
    // Doubled at once, while the label follows when the change calls back. This alters only what
    // is shown; the layer books the gold. Each further call would double again.
    m_gold *= 2;
    m_number->run(changeNumber(1, 2, [this] { m_number->setString(format("A%d", m_gold)); }));
    m_icon->run(changeNumber(m_icon->getScale(), 2, nullptr));
    playSound(SoundEffect::MoreGold);
    return NumberChange;
}
