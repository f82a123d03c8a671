// For every benchmark program that has no start of its own.
#include "bench/Limits.h"

int main(int count, char** words) { return runBenchmarks(count, words); }
