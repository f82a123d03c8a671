#pragma once

#include <benchmark/benchmark.h>
#include <string>

// Shows a figure beside what is promised of it.
void atMost(benchmark::State& state, const std::string& name, double value, double limit);

// Ends with a list of what is over its limit or could not be measured. Answers the program's exit code.
int runBenchmarks(int count, char** words);
