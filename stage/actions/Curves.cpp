/*
 * Maps an action's progress to a bent progress. sine, power, exponential and back shape the way
 * in, and the templates out and inOut derive the other forms from them at compile time, so that a
 * Curve needs just a function pointer and a rate. bounce and elastic already describe an arrival
 * and are used directly.
 */
#include "stage/actions/Curves.h"

#include <cmath>

namespace stage {

static constexpr float HalfPi = 1.57079632679f;

// The second half runs as the first one backwards.
template <float (*In)(float, float)> static float out(float p, float rate) { return 1 - In(1 - p, rate); }
template <float (*In)(float, float)> static float inOut(float p, float rate)
{
    // With In(1) = 1 both halves give 0.5 in the middle, so there is no jump.
    return p < 0.5f ? In(2 * p, rate) / 2 : 1 - In(2 - 2 * p, rate) / 2;
}

// HalfPi is rounded, so the cosine is not exactly 0 at the end; the test makes it exactly 1.
static float sine(float p, float) { return p == 1 ? 1 : 1 - std::cos(HalfPi * p); }
// std::pow has no real result for a negative base and a fractional rate, so progress below 0 is
// mirrored.
static float power(float p, float rate) { return p < 0 ? -std::pow(-p, rate) : std::pow(p, rate); }
// The formula alone would start at 2^-10, not at 0.
static float exponential(float p, float) { return p <= 0 ? 0 : std::exp2(10 * (p - 1)); }
static float back(float p, float) { return p == 1 ? 1 : p * p * (2.7f * p - 1.7f); }

static float bounce(float p, float)
{
    // Three falls after the first, each bounce a quarter as high as the one before.
    constexpr float fall = 1 / 2.75f;
    // Between fall and 2 * fall, way runs from -0.5 to 0.5: the value dips from 1 to 0.75 and
    // returns.
    float middle = p < fall ? 0 : p < 2 * fall ? 1.5f : p < 2.5f * fall ? 2.25f : 2.625f;
    float height = p < fall ? 0 : p < 2 * fall ? 0.75f : p < 2.5f * fall ? 0.9375f : 0.984375f;
    float way = p / fall - middle;
    return p == 1 ? 1 : way * way + height;
}
static float elastic(float p, float period)
{
    if (p <= 0 || p >= 1)
        return p <= 0 ? 0 : 1;
    return 1 + std::exp2(-10 * p) * std::sin((p / period - 0.25f) * 4 * HalfPi);
}

const Curve sineIn { sine }, sineOut { out<sine> }, sineInOut { inOut<sine> };
const Curve exponentialIn { exponential }, exponentialOut { out<exponential> }, exponentialInOut { inOut<exponential> };
const Curve backIn { back }, backOut { out<back> }, backInOut { inOut<back> };
const Curve bounceOut { bounce };

Curve elasticOut(float period) { return { elastic, period }; }
Curve powerIn(float rate) { return { power, rate }; }
Curve powerOut(float rate) { return { out<power>, rate }; }
Curve powerInOut(float rate) { return { inOut<power>, rate }; }

}
