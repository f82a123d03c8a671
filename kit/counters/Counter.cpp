#include "kit/counters/Counter.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

// The share of the well that the number may take.
static constexpr float NumberRoom = 0.7f;

bool Counter::build(std::string_view well, std::string_view icon, std::string_view set, float gap)
{
    put(this).anchor(0.5f, 0.5f).cascadingOpacity();
    m_well = picture(well).on(this);
    m_icon = picture(icon).cascadingOpacity().on(this, 1);
    // In a holder that fits it, so that its own scale is free for bumps.
    m_number = digits("0", set, gap).on(put(Node::create()).cascadingOpacity().on(this, 1));
    return m_well && m_icon;
}

void Counter::follow(const char* notification, std::function<void()> refresh)
{
    refresh();
    observeAlways(notification, std::move(refresh));
}

void Counter::showNumber(int amount)
{
    m_number->setString(std::to_string(amount));
    float room = m_well->getContentSize().width * NumberRoom;
    m_number->getParent()->setScale(std::min(1.0f, room / m_number->getContentSize().width));
}

void Counter::addPlus(Point place) { picture("CommonResources/add.png").on(m_icon, 2).at(place); }
