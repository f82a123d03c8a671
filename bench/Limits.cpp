/*
 * Holds benchmark figures against their limits. atMost() files a figure and its limit as two
 * counters whose names differ by a prefix; the reporter pairs them again, shows the limits as a
 * label and gathers the faults, which runBenchmarks() prints last and turns into the exit code.
 */
#include "bench/Limits.h"

#include <iostream>
#include <sstream>

static constexpr char LimitPrefix[] = "at_most_";

void atMost(benchmark::State& state, const std::string& name, double value, double limit)
{
    state.counters[name] = value;
    state.counters[LimitPrefix + name] = limit;
}

namespace {

class Verdict : public benchmark::ConsoleReporter {
public:
    Verdict()
        : ConsoleReporter(OO_None)
    { }

    void ReportRuns(const std::vector<Run>& runs) override
    {
        // A copy, since the runs come in as const and both the label and the counters are changed.
        auto shown = runs;
        for (auto& run : shown) {
            judge(run);
            // Only after judge(), which still needs the limits.
            std::erase_if(run.counters, [](auto& counter) { return counter.first.starts_with(LimitPrefix); });
        }
        ConsoleReporter::ReportRuns(shown);
    }

    std::ostringstream faults;

private:
    void judge(Run& run)
    {
        if (run.error_occurred)
            faults << "NOT MEASURED: " << run.benchmark_name() << ": " << run.error_message << '\n';
        std::ostringstream limits;
        for (const auto& [name, figure] : run.counters) {
            auto limit = run.counters.find(LimitPrefix + name);
            if (limit == run.counters.end())
                continue;
            limits << "[" << name << " at most " << limit->second << "] ";
            // Negated rather than written with `>`, so that a NaN, as from 0 / 0, also counts as
            // over.
            if (!(figure <= limit->second)) {
                faults << "OVER ITS LIMIT: " << run.benchmark_name() << ": " << name << " is " << figure << ", at most "
                       << limit->second << '\n';
            }
        }
        run.report_label = limits.str();
    }
};

}

int runBenchmarks(int count, char** words)
{
    benchmark::Initialize(&count, words);
    Verdict verdict;
    // The exit code is 2 if no benchmark ran, 1 if there are faults, and 0 otherwise.
    if (benchmark::RunSpecifiedBenchmarks(&verdict) == 0)
        return 2;
    std::string faults = verdict.faults.str();
    std::cout << (faults.empty() ? "All within their limits.\n" : faults);
    return !faults.empty();
}
