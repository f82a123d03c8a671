#include "stage/base/Text.h"
#include "tests/game/CarelessPlayer.h"

#include <cstdlib>
#include <filesystem>
#include <iostream>

namespace {

// A short round, unless the environment says otherwise:
//
//     SEED=7 MINUTES=600 build/play/bin/test_game --gtest_filter='*Careless*/month'
//
// SCREENS=1 lists the classes of screens and the ends of events that he has reached, DIARY=1 all that he does.
class Careless : public CarelessPlayer, public testing::WithParamInterface<std::string> {
protected:
    static double setting(const char* name, double otherwise)
    {
        const char* value = std::getenv(name);
        return value ? std::atof(value) : otherwise;
    }
};

}

TEST_P(Careless, FindsNoFault)
{
    auto seed = unsigned(setting("SEED", 1));
    double minutes = setting("MINUTES", 10);
    thinksAloud = setting("DIARY", 0);
    std::string program = std::filesystem::relative("/proc/self/exe");
    std::string command = stage::format(
        "SEED=%u MINUTES=%g %s --gtest_filter='*Careless*/%s'", seed, minutes, program.c_str(), GetParam().c_str());
    // What other tests leave in the process, as the store's prices, would lead him another way.
    if (testing::UnitTest::GetInstance()->test_to_run_count() > 1) {
        ASSERT_EQ(std::system(("unset GTEST_TOTAL_SHARDS GTEST_SHARD_INDEX; " + command).c_str()), 0) << command;
        return;
    }
    // First, for a sanitizer's report ends the program.
    std::cout << command << std::endl;

    live(GetParam(), seed, 60 * minutes);

    std::cout << stage::format("played %.1f minutes: %d deeds, %d wins, %d restarts, %d purchases, %d ways home, "
                               "%zu classes of screens\n",
        tally.seconds / 60, tally.deeds, tally.wins, tally.starts, tally.purchases, tally.waysHome,
        tally.screens.size());
    if (setting("SCREENS", 0)) {
        tally.screens.merge(tally.ends);
        for (const auto& name : tally.screens)
            std::cout << "reached " << name << '\n';
    }
    if (!HasFailure())
        return;
    for (const auto& line : diary)
        std::cout << line << '\n';
    std::cout << "This repeats it: " << command << std::endl;
}

INSTANTIATE_TEST_SUITE_P(
    Players, Careless, testing::Values("new", "week", "month"), [](auto& info) { return info.param; });
