#pragma once

#include "framework/widgets/Placing.h"

#include <functional>
#include <optional>

// The letters by which a set of digits draws its colon, and the gap between days and hours.
struct ClockSigns {
    char colon = 'X';
    char gap = 'S';
};

// "03X25X09" below a day, then "2DS5H", and "2D" for whole days.
std::string clockText(int seconds, ClockSigns signs = {});
// By the device's clock, from seconds since 1970.
double secondsUntil(double moment);

// The time that is left, in drawn digits. It runs whenever it is on the stage. D, H and M stand for days, hours and
// minutes, which a set draws for each language: "time/D_Ru.png".
//
//     countdown({ .digits = "FrogLayer/time/", .left = [=] { return secondsUntil(frog->getEndTime()); } }).on(plate);
class Countdown : public quorvane::QVLabelSpriteFrame {
public:
    struct Plan {
        std::string digits;
        float gap = 0;
        ClockSigns signs {};
        // Asked at each tick, since ends move. While it answers nothing the text stays.
        std::function<std::optional<double>()> left {};
        // At the first tick with nothing left, which may be the one on entering the stage. The last text stays.
        stage::Callback ended {};
        // In place of clockText().
        std::function<std::string(int seconds)> text {};
        double interval = 1;
    };

    void init(Plan plan);

    // Again after its end or a stop, with a tick at once.
    void start();
    void stop();
    bool isRunning() const { return m_running; }

    void entered() override;

private:
    void chooseVariant(char32_t character, std::string& name) const override;
    std::string textFor(double seconds) const;
    void step();

    Plan m_plan;
    bool m_running = true;
};

inline quorvane::Placed<Countdown> countdown(Countdown::Plan plan) { return stage::make<Countdown>(std::move(plan)); }
