/*
 * Simulates a buyer to learn how many wins it takes to fill each bowl. For one bowl after the
 * other it picks an offer, plays until the gold suffices, buys, and turns the experience into
 * stars. Gold, wins and the sum of stars carry over from bowl to bowl, while experience starts at
 * 0 in each.
 */
#include "tools/pack/Buyer.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/aquarium/FishbowlData.h"

namespace pack {

// Of a win in 110 to 150 moves, and what the daily extras add to its gold.
static constexpr int Score = 5250, Extras = 90;
static constexpr int GoldOfWin
    = GameUser::getGoldBonusForVictory(LevelType::DrawOne) + GameUser::getGoldBonusForScore(Score) + Extras;

namespace {

struct Offer {
    int price = 0, experience = 0;

    template <class T> void consider(T* item, int wins, Taste taste)
    {
        // With no wins the player stands at level 1, so things of level 1 are already on sale.
        if (item->getUnlockLevel() > wins + 1)
            return;
        // A price of 0 means that nothing was found yet. For the dearest only a higher price
        // replaces the offer; for the cheapest an equal one does too.
        if (price == 0 || (taste == Taste::Dearest) == (item->getPrice() > price))
            *this = { item->getPrice(), item->getBonusExpNum() };
    }
};

}

std::vector<FilledBowl> fillBowls(const GameConfig& config, Taste taste)
{
    std::vector<FilledBowl> filled;
    int wins = 0, gold = GameUser::FirstGold, stars = 0;
    for (int id = 1; id <= config.getAllFishbowlConfigCount(); ++id) {
        auto* bowl = config.getFishbowlConfigIndex(id);
        if (!bowl || stars < bowl->getUnlockStarNum())
            break;
        int steps[] = { bowl->getStarExpNum1(), bowl->getStarExpNum2(), bowl->getStarExpNum3() };
        FilledBowl now { id, wins, wins, 0, 0, 0 };
        for (int experience = 0; now.stars < 3;) {
            Offer fish, decoration;
            for (int i = 1; now.fish < bowl->getFishMaxCapacity() && i <= config.getAllFishConfigCount(); ++i)
                fish.consider(config.getFishConfigIndex(i), wins, taste);
            for (int i = 1;
                 now.decorations < FishbowlData::MostDecorations && i <= config.getAllDecorationConfigCount(); ++i)
                decoration.consider(config.getDecorationItemConfig(i), wins, taste);
            // Decorations get their turn only while no fish can be had, because the bowl is full
            // or none is unlocked.
            bool buysFish = fish.price > 0;
            const Offer& offer = buysFish ? fish : decoration;
            if (offer.price == 0)
                break;
            // Stars of earlier bowls count here as well, so each star makes later wins pay more.
            for (; gold < offer.price; ++wins)
                gold += GoldOfWin + GameUser::GoldPerStar * stars;
            gold -= offer.price;
            ++(buysFish ? now.fish : now.decorations);
            // One purchase can bring several stars: with steps of 10, 20 and 30, an experience of
            // 35 pays for two and leaves 5.
            for (experience += offer.experience; now.stars < 3 && experience >= steps[now.stars]; ++stars)
                experience -= steps[now.stars++];
        }
        now.done = wins;
        filled.push_back(now);
    }
    return filled;
}

}
