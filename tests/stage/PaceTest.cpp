/*
 * Runs the frame pacing against a simulated clock at several display rates and checks that it
 * gives 60 frames a second, or the display's own rate where that is lower.
 */
#include "stage/loop/Pace.h"

#include <cmath>
#include <gtest/gtest.h>

TEST(Pace, SixtyFramesASecondOnEveryDisplay)
{
    constexpr double Interval = 1.0 / 60, DrawingTime = 0.002, LateWaking = 0.0001, Length = 100;
    // Pictures a second; 0 is a display that nobody waits for.
    for (double rate : { 0.0, 59.95, 60.0, 60.02, 62.0, 75.0, 90.0, 120.0, 144.0, 240.0 }) {
        SCOPED_TRACE(rate);
        stage::Pace pace;
        int frames = 0, skipped = 0;
        double now = 1000, end = now + Length, last = now;
        for (; now < end; ++frames) {
            if (double wait = pace.wait(now); wait > 0)
                now += wait + LateWaking;
            pace.begin(now, Interval);
            now += DrawingTime;
            // The frame ends at the display's next picture: at a rate of 75, work finished after 2
            // ms is held until 13.3 ms. Gaps above 1.5 intervals, 25 ms, count as skipped.
            if (rate > 0)
                now = std::ceil(now * rate) / rate;
            skipped += now - last > 1.5 * Interval;
            last = now;
        }
        double expected = rate > 0 ? std::min(rate, 60.0) : 60;
        EXPECT_NEAR(frames / Length, expected, 0.05);
        if (std::fabs(rate - 60) < 0.1) {
            // Every picture of the display is a frame of ours.
            EXPECT_LE(skipped, 1);
        }
    }
}
