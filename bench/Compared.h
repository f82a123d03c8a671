#pragma once

#include <benchmark/benchmark.h>
#include <chrono>

// Times the work of a benchmark, and beside it, in the same run, the plain lower bound that it is held against. The
// counter `times_bare` says how much longer the work takes.
template <class Work, class Bare> void compare(benchmark::State& state, Work&& work, Bare&& bare)
{
    using Clock = std::chrono::steady_clock;
    std::chrono::duration<double> worked {}, bared {};
    for (auto _ : state) {
        auto start = Clock::now();
        work();
        auto middle = Clock::now();
        bare();
        auto end = Clock::now();
        worked += middle - start;
        bared += end - middle;
        state.SetIterationTime(std::chrono::duration<double>(middle - start).count());
    }
    state.counters["times_bare"] = worked / bared;
}
