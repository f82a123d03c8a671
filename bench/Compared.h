#pragma once

#include "bench/Limits.h"

#include <algorithm>
#include <chrono>

// Times the work of a benchmark, and beside it, in the same run, the plain lower bound that it is held against. The
// counter `times_bare` compares the fastest run of each, so that whatever else the machine does weighs little.
template <class Work, class Bare> void compare(benchmark::State& state, double mostTimesBare, Work&& work, Bare&& bare)
{
    using Clock = std::chrono::steady_clock;
    using Seconds = std::chrono::duration<double>;
    double fastestWork = 1e9, fastestBare = 1e9;
    for (auto _ : state) {
        auto start = Clock::now();
        work();
        auto middle = Clock::now();
        bare();
        auto end = Clock::now();
        state.SetIterationTime(Seconds(middle - start).count());
        fastestWork = std::min(fastestWork, Seconds(middle - start).count());
        fastestBare = std::min(fastestBare, Seconds(end - middle).count());
    }
    atMost(state, "times_bare", fastestWork / fastestBare, mostTimesBare);
    state.counters["fastest_us"] = fastestWork * 1e6;
}
