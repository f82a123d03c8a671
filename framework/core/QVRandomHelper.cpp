/*
 * Draws numbers from the shared generator, which is seeded at the first draw if that has not
 * happened yet.
 */
#include "framework/core/QVRandomHelper.h"

#include "stage/base/Clock.h"
#include "stage/base/Random.h"

#include <algorithm>
#include <cmath>

namespace quorvane {

static int draw()
{
    QVRandomHelper::initialize();
    return stage::randomNumber();
}

void QVRandomHelper::initialize()
{
    if (!stage::isRandomSeeded())
        stage::seedRandom(unsigned(stage::wallTime()));
}

float QVRandomHelper::random0_1()
{
    // The largest numbers round up to 2^31.
    return std::min(float(draw()) * 0x1p-31f, 0x1.fffffep-1f);
}

int QVRandomHelper::randomIntBetween(int a, int b)
{
    auto [low, high] = std::minmax(a, b);
    // The span is computed as long long, since it can exceed an int. Bounds 3 and 7 give 3 to 6.
    return low == high ? low : int(low + draw() % (high - (long long)low));
}

float QVRandomHelper::randomFloatBetween(float a, float b)
{
    auto [low, high] = std::minmax(a, b);
    // Rounding could reach the larger bound, so the result is capped just below it.
    return low == high ? low : std::min(low + (high - low) * random0_1(), std::nextafter(high, low));
}

}
