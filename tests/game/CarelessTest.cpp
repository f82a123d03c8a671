#include "tests/game/CarelessPlayer.h"

#include <cstdlib>
#include <iostream>

namespace {

// A short round, unless the environment says otherwise:
//
//     SEED=7 MINUTES=600 build/play/bin/test_game --gtest_filter='*Careless*/month'
//
// SCREENS=1 lists the classes of screens that he has reached, DIARY=1 all that he does.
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
    double minutes = setting("MINUTES", 5);
    thinksAloud = setting("DIARY", 0);
    // First, for a sanitizer's report ends the program.
    std::string command = stage::format(
        "SEED=%u MINUTES=%g test_game --gtest_filter='*Careless*/%s'", seed, minutes, GetParam().c_str());
    std::cout << command << std::endl;

    live(GetParam(), seed, 60 * minutes);

    std::cout << stage::format("played %.1f minutes: %d deeds, %d wins, %d restarts, %d purchases, %d ways home, "
                               "%zu classes of screens\n",
        tally.seconds / 60, tally.deeds, tally.wins, tally.starts, tally.purchases, tally.waysHome,
        tally.screens.size());
    if (setting("SCREENS", 0)) {
        for (const auto& screen : tally.screens)
            std::cout << "reached " << screen << '\n';
    }
    if (!HasFailure())
        return;
    for (const auto& line : diary)
        std::cout << line << '\n';
    std::cout << "This repeats it: " << command << std::endl;
}

INSTANTIATE_TEST_SUITE_P(
    Players, Careless, testing::Values("new", "week", "month"), [](auto& info) { return info.param; });
