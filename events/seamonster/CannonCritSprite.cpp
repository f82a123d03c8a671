/*
 * Draws the dial, swings its pointer and tells where the pointer stands. A normal dial draws a
 * random red range once, at init; a guide's dial keeps the default range and an unturned pointer.
 * Starting and stopping are paired through m_rotating, and the pointer keeps its angle after a
 * stop.
 */
#include "events/seamonster/CannonCritSprite.h"

#include "framework/widgets/Placing.h"
#include "stage/actions/Actions.h"

#include <cmath>

using namespace quorvane;
using namespace stage;

// Seconds for one sweep from side to side, so there and back takes 3.6.
static constexpr double OneWay = 1.8;
static constexpr int Sectors = 12;

void CannonCritSprite::init(bool isGuide)
{
    m_guide = isGuide;
    auto face = picture("SeaMonsterLayer/critBG.png");
    put(this).size(face ? face->getContentSize() : Size {}).anchor(0.5f, 0.5f).cascadingOpacity();
    auto [width, height] = getContentSize();
    face.on(this).centred();
    showCritRangSprite();
    picture("SeaMonsterLayer/critLight.png").on(this).at(width / 2, 0.6f * height - 3_px);
    m_pointer = picture("SeaMonsterLayer/critPoint.png").on(this, 1).anchor(0.5f, 0).at(width / 2, -34_px);
    if (m_pointer && !m_guide)
        m_pointer->setRotation(-CritRange::Swing);
}

void CannonCritSprite::showCritRangSprite()
{
    if (!m_guide)
        m_range = CritRange::random();
    if (auto red = picture("SeaMonsterLayer/critRed.png"))
        red.on(this).anchor(0.5f, 0).at(getContentSize().width / 2, -34_px)->setRotation(m_range.centre);
}

void CannonCritSprite::startCritPointRotation()
{
    // A guide's dial refuses to turn, so setIsGuide(false) has to come before this call.
    if (m_rotating || m_guide || !m_pointer)
        return;
    m_rotating = true;
    m_pointer->stopAllActions();
    m_pointer->run(forever(sequence(rotateTo(OneWay, CritRange::Swing), rotateTo(OneWay, -CritRange::Swing))));
}

void CannonCritSprite::stopCritPointRotation()
{
    // A second stop does nothing, so the pointer doesn't blink again.
    if (!std::exchange(m_rotating, false))
        return;
    m_pointer->stopAllActions();
    m_pointer->run(blink(0.2, 3));
}

int CannonCritSprite::gePointAtLevel() const
{
    if (!m_pointer)
        return 1;
    // Angle 0 is the border between the middle sectors: 0 gives 0 + 6 + 1 = 7, and an angle just
    // below it gives 6. The far right end would give 13, which the clamp brings back to 12.
    return std::clamp(int(std::floor(m_pointer->getRotation() / CritRange::Sector)) + Sectors / 2 + 1, 1, Sectors);
}
