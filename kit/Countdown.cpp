#include "kit/Countdown.h"

#include "stage/base/Clock.h"
#include "stage/base/Text.h"

#include <algorithm>

using namespace stage;

static constexpr int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
static constexpr char Tick[] = "countdown";

std::string clockText(int seconds, ClockSigns signs)
{
    int days = seconds / Day, hours = seconds % Day / Hour;
    if (days == 0)
        return format("%.2d%c%.2d%c%.2d", hours, signs.colon, seconds % Hour / Minute, signs.colon, seconds % Minute);
    return hours == 0 ? format("%dD", days) : format("%dD%c%dH", days, signs.gap, hours);
}

double secondsUntil(double moment) { return moment - wallTime(); }

bool Countdown::init(Plan plan)
{
    m_plan = std::move(plan);
    if (!QVLabelSpriteFrame::init(textFor(m_plan.left().value_or(0)), m_plan.digits))
        return false;
    setCharacterOffset({ m_plan.gap, 0 });
    return true;
}

std::string Countdown::textFor(double seconds) const
{
    int whole = int(std::clamp(seconds, 0.0, 1e9));
    return m_plan.text ? m_plan.text(whole) : clockText(whole, m_plan.signs);
}

void Countdown::start()
{
    m_running = true;
    if (!isOnStage())
        return;
    schedule(Tick, m_plan.interval, [this](float) { step(); });
    step();
}

void Countdown::stop()
{
    m_running = false;
    unschedule(Tick);
}

void Countdown::step()
{
    auto left = m_plan.left();
    if (!left)
        return;
    if (*left > 0)
        return setString(textFor(*left));
    stop();
    m_plan.ended();
}

void Countdown::entered()
{
    QVLabelSpriteFrame::entered();
    if (m_running)
        start();
}
