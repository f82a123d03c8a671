/*
 * Draws a chest with its threshold number, open or closed, and lets a closed one show its
 * contents. A touch goes through touched, which tells the delegate and then toggles the bubble in
 * selected. The bubble reads the prize from chestPrize and claims nothing.
 */
#include "events/penguin/PenguinBoxSprite.h"

#include "events/penguin/PenguinRules.h"
#include "framework/widgets/Placing.h"
#include "stage/base/Text.h"
#include "stage/nodes/Layer.h"

using namespace quorvane;
using namespace stage;

// The first two chests stand close together.
static constexpr float ChestScale = 0.9f, ThresholdScale = 0.78f;

void PenguinBoxSprite::init(PenguinBoxType box, int threshold, bool claimed)
{
    m_box = box;
    put(this).size({ 96_px, 116_px }).anchor(0.5f, 0.5f).cascadingOpacity();
    picture(format(claimed ? "PenguinLayer/boxOpen%d.png" : "PenguinLayer/box%d.png", box))
        .scale(ChestScale)
        .on(this)
        .within(0.5f, 0.58f);
    digits(format("%d", threshold), "PenguinLayer/tileNum/", -1.5f).scale(ThresholdScale).on(this, 1).within(0.5f, 0);
    // A claimed chest gets no listener, so touches don't open a bubble on it.
    if (!claimed) {
        auto* listener = TouchListener::create(true);
        listener->began = [this](Touch* touch) { return touched(touch->getLocation()); };
        listen(listener);
    }
}

bool PenguinBoxSprite::touched(Point place)
{
    // A hidden chest, or a touch outside its bounds, answers false and leaves the touch alone.
    if (!isShown() || !bounds().contains(ownPoint(place)))
        return false;
    if (m_delegate)
        m_delegate->penguinBoxDelegate_TouchedBoxAction(m_box);
    // Comes after the delegate, so selected sees the bubble as the delegate has left it.
    selected();
    return true;
}

static Placed<Node> amount(const char* icon, int number)
{
    return row(6_px,
        { picture(icon).fit(50_px), digits(format("%d", number), "PenguinLayer/tileNum/", -1.5f).cascadingOpacity() });
}

void PenguinBoxSprite::selected()
{
    // A second touch on the same chest closes its bubble.
    if (m_bubble.isOpen())
        return unselected();
    auto [gold, shells] = chestPrize(m_box);
    auto bubble = picture("PenguinLayer/bonusTips.png").on(this, 2).within(0.5f, 0.8f).anchor(0.5f, 0);
    // One above the other: the last chest has no room at its side.
    amount("CommonResources/gold.png", gold).on(bubble).anchor(0, 0.5f).within(0.11f, 0.76f);
    amount("CommonResources/shell.png", shells).on(bubble).anchor(0, 0.5f).within(0.11f, 0.41f);
    m_bubble.open(bubble, 0.15, 1);
}
