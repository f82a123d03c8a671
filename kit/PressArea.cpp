/*
 * Makes a button of the node it is added to, through one touch listener. A touch begins if
 * canPress() allows it, and each move asks again. m_held says whether letting go now counts as a
 * press, and only hold() changes it, along with the button's scale. m_following lasts for the
 * whole touch, even after the button was let go.
 */
#include "kit/PressArea.h"

#include "framework/widgets/QVClippedLayer.h"
#include "kit/popups/Popup.h"

#include <cmath>

using namespace quorvane;
using namespace stage;

// A finger that moves further up or down in a list is scrolling.
static constexpr float LongestPress = 40;

PressArea* PressArea::on(Node* button, Callback pressed, Feel feel)
{
    if (!button)
        return nullptr;
    auto* area = make<PressArea>(std::move(pressed), std::move(feel));
    button->addChild(area);
    return area;
}

void PressArea::init(Callback pressed, Feel feel)
{
    m_pressed = std::move(pressed);
    m_feel = std::move(feel);
    auto* listener = TouchListener::create(true);
    listener->began = [this](Touch* touch) {
        if (m_following || !getParent()->getParent())
            return false;
        // Measured before the button changes its scale, so the area does not shrink under the
        // finger.
        m_area = getParent()->toParent()(getParent()->bounds());
        if (!canPress(touch->getLocation()))
            return false;
        m_following = true;
        hold(true);
        return true;
    };
    listener->moved = [this](Touch* touch) {
        bool scrolls = isInList() && std::abs(touch->getLocation().y - touch->getStartLocation().y) >= LongestPress;
        // Let go for the rest of the touch: only a new one holds the button again.
        if (scrolls || !canPress(touch->getLocation()))
            hold(false);
    };
    listener->cancelled = [this](Touch*) {
        m_following = false;
        hold(false);
    };
    listener->ended = [this, listener](Touch* touch) {
        // The place of release is tested like any move.
        listener->moved(touch);
        bool pressed = m_held;
        // This clears m_held, hence the copy above. The callback comes last, when the button has
        // its own scale back.
        listener->cancelled(touch);
        if (pressed)
            m_pressed(getParent());
    };
    listen(listener);
}

bool PressArea::isInList() const
{
    for (Node* node = getParent(); node; node = node->getParent()) {
        if (as<QVClippedLayer>(node))
            return true;
    }
    return false;
}

bool PressArea::canPress(Point place) const
{
    // m_area is in the space of the button's parent, so the place is converted to that too.
    if (!m_enabled || !isShown() || !m_area.contains(getParent()->getParent()->ownPoint(place)))
        return false;
    // One ancestor is enough to refuse: a list that does not hold the place, or a popup still
    // moving.
    for (Node* node = getParent(); node; node = node->getParent()) {
        auto* list = as<QVClippedLayer>(node);
        auto* popup = as<Popup>(node);
        if ((list && !list->holds(place)) || (popup && popup->isMoving()))
            return false;
    }
    return true;
}

void PressArea::hold(bool held)
{
    // A repeated call must not go on, or it would take the held scale for the button's own.
    if (std::exchange(m_held, held) == held)
        return;
    Node* button = getParent();
    if (held)
        m_ownScale = { button->getScaleX(), button->getScaleY() };
    float factor = held ? m_feel.held : 1;
    button->setScale(m_ownScale.x * factor, m_ownScale.y * factor);
    if (m_feel.shown)
        m_feel.shown(held);
}

void PressArea::setEnabled(bool on)
{
    m_enabled = on;
    if (!on)
        hold(false);
}

void PressArea::entered()
{
    // Decided here because the lists above are known only on the stage. Inside one, touches pass
    // on by default, so that it can scroll.
    listeners().front()->setSwallows(m_feel.swallows.value_or(!isInList()));
    Node::entered();
}

void PressArea::left()
{
    // Leaving in the middle of a touch may bring no end to it; left set, this would refuse each
    // later touch.
    m_following = false;
    hold(false);
    Node::left();
}
