/*
 * Draws one star button: a numbered place, and above it a star that stays hidden until light shows
 * it.
 */
#include "hub/settings/RateUsStarItem.h"

#include "kit/Motions.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

bool RateUsStarItem::init(int index, Callback pressed)
{
    ShrinkingItem::init({ 60, 60 }, std::move(pressed));
    picture("RateUsLayer/starBG.png").on(this).at(30, 32);
    digits(format("%d", index + 1), "RateUsLayer/starNum/").on(this).centred();
    m_star = picture("RateUsLayer/star.png").on(this, 1).at(30, 30.5f).hidden();
    return m_star;
}

void RateUsStarItem::light(bool lit, bool pop)
{
    // A pop may still be running, so it is stopped and the scale and opacity are set outright;
    // otherwise the star could keep a half-swollen size.
    m_star->stopAllActions();
    m_star->setVisible(lit);
    m_star->setScale(pop ? 0.5f : 1);
    m_star->setOpacity(pop ? 200 : 255);
    if (pop)
        m_star->run(together(fadeIn(0.1), swell({ { 0.1, 1.15f }, { 0.1, 0.97f }, { 0.1, 1 } })));
}
