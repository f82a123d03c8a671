#pragma once

namespace quorvane {

// The game's random numbers. The first one seeds the generator from the clock, unless a run that is to be repeated has
// seeded it already.
class QVRandomHelper {
public:
    static void initialize();

    // Never 1.
    static float random0_1();
    static bool randomBool() { return random0_1() >= 0.5f; }
    static float randomPercent() { return random0_1() * 100; }

    // From the smaller bound up to, never reaching, the larger one. Equal bounds draw nothing.
    static int randomIntBetween(int a, int b);
    static int randomIntRange(int center, int spread) { return randomIntBetween(center - spread, center + spread); }
    static int randomInt(int bound) { return randomIntBetween(0, bound); }
    static float randomFloatBetween(float a, float b);
    static float randomFloatRange(float center, float spread)
    {
        return randomFloatBetween(center - spread, center + spread);
    }
    static float randomFloat(float bound) { return randomFloatBetween(0, bound); }
};

}
