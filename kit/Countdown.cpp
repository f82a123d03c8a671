/*
 * Turns the seconds left into drawn digits and keeps them current. The plan supplies the time,
 * step() asks for it at each tick, and textFor() words it for the current language. m_running
 * holds the wish to run, so a countdown started off the stage begins its ticks in entered().
 */
#include "kit/Countdown.h"

#include "stage/base/Clock.h"
#include "stage/base/Text.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

static constexpr int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
static constexpr char Tick[] = "countdown";
static constexpr std::string_view Units = "DHM";

std::string clockText(int seconds, ClockSigns signs)
{
    // From a day on, minutes and seconds are dropped: 90000 seconds give "1DS1H", and 89999 still
    // give "1D".
    int days = seconds / Day, hours = seconds % Day / Hour;
    if (days == 0)
        return format("%.2d%c%.2d%c%.2d", hours, signs.colon, seconds % Hour / Minute, signs.colon, seconds % Minute);
    return hours == 0 ? format("%dD", days) : format("%dD%c%dH", days, signs.gap, hours);
}

double secondsUntil(double moment) { return moment - wallTime(); }

void Countdown::init(Plan plan)
{
    m_plan = std::move(plan);
    QVLabelSpriteFrame::init(textFor(m_plan.left().value_or(0)), m_plan.digits);
    setCharacterOffset({ m_plan.gap, 0 });
    // The order and gaps of the text depend on the language, so a running one is worded anew
    // before its characters are updated.
    observe(kLanguageDidChangedNotification, [this] {
        if (m_running)
            step();
        updateFontChars();
    });
}

void Countdown::chooseVariant(char32_t character, std::string& name) const
{
    if (Units.find(char(character)) == Units.npos)
        return;
    name += '_';
    name += QVLanguageHelper::codes(QVLanguageHelper::getCurrentLanguage()).front();
}

// The numbers keep the order of their digits.
static std::string rightToLeft(std::string text)
{
    // Turns the whole text round, then each number back: "2DS15H" becomes "H51SD2" and then
    // "H15SD2".
    auto isDigit = [](char character) { return character >= '0' && character <= '9'; };
    std::ranges::reverse(text);
    for (auto end = text.begin(); end != text.end();) {
        auto number = std::find_if(end, text.end(), isDigit);
        end = std::find_if_not(number, text.end(), isDigit);
        std::reverse(number, end);
    }
    return text;
}

std::string Countdown::textFor(double seconds) const
{
    // Below 0 reads as 0, and the upper bound keeps the cast within an int.
    int whole = int(std::clamp(seconds, 0.0, 1e9));
    std::string text = m_plan.text ? m_plan.text(whole) : clockText(whole, m_plan.signs);
    if (text.find_first_of(Units) == text.npos)
        return text;
    auto language = QVLanguageHelper::getCurrentLanguage();
    // Their units are wide, and set the numbers apart by themselves.
    if (language == Japanese || language == Korean)
        std::erase(text, m_plan.signs.gap);
    return language == Arabic ? rightToLeft(text) : text;
}

void Countdown::start()
{
    m_running = true;
    if (!isOnStage())
        return;
    // Scheduled before the first step, since that step may already find the end and stop the
    // ticks. The other way round they would go on after it.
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
    // No answer is not the end: the ticks go on and ask again.
    auto left = m_plan.left();
    if (!left)
        return;
    if (*left > 0)
        return setString(textFor(*left));
    // Stopped before the callback, so that ended() can call start() and have it last.
    stop();
    m_plan.ended();
}

void Countdown::entered()
{
    QVLabelSpriteFrame::entered();
    if (m_running)
        start();
}
