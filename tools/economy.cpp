// Shows designers how long a player needs for each bowl with the prices and rewards of content/tables, once packed.
#include "data/GameConfig.h"
#include "stage/files/Files.h"
#include "tools/pack/Buyer.h"

#include <cstdio>
#include <filesystem>

int main(int count, char** words)
{
    // Set before the configuration is loaded, because that is read from the packed resources.
    stage::Files::shared().setResourceRoot(std::filesystem::absolute(count > 1 ? words[1] : "build/resources"));
    auto* config = GameConfig::sharedGameConfig();
    config->decryptGameCfg();
    int bowls = config->getAllFishbowlConfigCount();
    // Without a single bowl there is nothing to show, which is taken as a wrong or missing folder.
    if (bowls == 0) {
        std::fprintf(stderr, "usage: economy [RESOURCES]    the packed ones\n");
        return 2;
    }

    auto dearest = pack::fillBowls(*config, pack::Taste::Dearest);
    auto cheapest = pack::fillBowls(*config, pack::Taste::Cheapest);
    std::printf(
        "games won until a bowl has its third star or is full, for a buyer of the dearest and of the cheapest\n\n");
    std::printf("      |    dearest                         |    cheapest\n");
    std::printf(" bowl | opened   done  stars  fish  decor. | opened   done  stars  fish  decor.\n");
    // A buyer's list may be shorter than the number of bowls; the bowls past its end were not
    // reached. The 34 characters of the text equal the five numbers with the spaces between them
    // (6, 6, 6, 5 and 7 wide), so the second table stays in line.
    auto print = [](const std::vector<pack::FilledBowl>& bowls, size_t i) {
        if (i < bowls.size())
            std::printf(" | %6d %6d %6d %5d %7d", bowls[i].opened, bowls[i].done, bowls[i].stars, bowls[i].fish,
                bowls[i].decorations);
        else
            std::printf(" | %-34s", "never opens");
    };
    for (int i = 0; i < bowls; ++i) {
        std::printf("%5d", i + 1);
        print(dearest, i);
        print(cheapest, i);
        std::printf("\n");
    }
    return 0;
}
