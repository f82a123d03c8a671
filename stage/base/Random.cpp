/*
 * Wraps the C library's generator and remembers whether seedRandom() has been called, for
 * isRandomSeeded() to report.
 */
#include "stage/base/Random.h"

#include <cstdlib>

namespace stage {

static_assert(RAND_MAX == 0x7FFFFFFF, "this platform needs a generator of its own");

static bool s_seeded = false;

int randomNumber() { return std::rand(); }
void seedRandom(unsigned seed)
{
    std::srand(seed);
    s_seeded = true;
}

bool isRandomSeeded() { return s_seeded; }

}
