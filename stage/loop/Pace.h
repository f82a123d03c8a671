#pragma once

#include <algorithm>

namespace stage {

// Keeps the frames to a rate on displays that show more, and leaves those of about that rate to the display: waiting
// for both would skip a picture now and then.
class Pace {
public:
    // Seconds to sleep before the frame that could begin now.
    double wait(double now) const { return now < m_due - Slack ? m_due - now : 0; }
    // A frame begins. What one is late the next ones make good, by one interval at the most.
    void begin(double now, double interval) { m_due = std::clamp(m_due + interval, now, now + interval); }

private:
    static constexpr double Slack = 0.0005;
    double m_due = 0;
};

}
