/*
 * Plays a thousand seeded deals part of the way, sorts the positions by whether a move is left,
 * and times the searches on them. deals() makes the positions once and medianSeconds() times one
 * function over them. overDeals() then holds a search against copy(), so that the limit is a ratio
 * and depends less on the machine.
 */
#include "bench/Limits.h"
#include "cards/Moves.h"
#include "stage/base/Dictionary.h"
#include "stage/base/Random.h"

#include <algorithm>
#include <chrono>

using namespace stage;

// The searches that run after every move, on positions from many deals: the median over them, beside the median of a
// plain copy of the thirteen piles.

namespace {

using Positions = std::vector<Ref<GameData>>;

// A position is open while a move is left and stuck when there is none.
struct Deals {
    Positions open, stuck;
};

// Follows the hints and keeps a position from the way and the one at its end.
const Deals& deals()
{
    // Made at the first call and kept. That call falls into a benchmark's loop, but the time is
    // set by hand, so the making is not counted.
    static const Deals found = [] {
        Deals deals;
        for (unsigned seed = 0; seed < 1000; ++seed) {
            // Fixed seeds give the same deals in every run, which keeps the figures comparable.
            seedRandom(seed);
            auto* level = LevelConfig::create(Dictionary::create());
            level->setLevelType(seed % 2 ? LevelType::DrawOne : LevelType::DrawThree);
            level->crateRandomAllCards();
            Ref<GameData> deal = GameData::create();
            deal->createCardsForLevelConigData(level, false);
            // From 5 to 24 moves, so the open positions come from different stages of a game.
            int stop = 5 + randomNumber() % 20;
            for (int moves = 0; moves < stop && !deal->checkNoMoreMoves(); ++moves) {
                Ref<CardStackData> hint = deal->getHintsLastStackData();
                auto* card = deal->getCardForIndex(hint->getFirstCard()->getCardIndex());
                // A hinted card from the deck can be moved only from the top of the discard pile.
                // Cards are drawn until it lies there, and when a draw yields nothing the pile is
                // recycled and drawing goes on.
                while (hint->getOriginStackIndex() >= DeckStack && card != deal->getDiscardStackLastCard()) {
                    if (drawCards(deal).empty())
                        recycleCards(deal);
                }
                moveCards(deal, card, hint->getCardStackIndex());
                deal->setHintsCardIndexInDeck(0);
            }
            (deal->checkNoMoreMoves() ? deals.stuck : deals.open).push_back(deal);
            // Once for each deal, or the temporary objects of all thousand would pile up.
            emptyPool();
        }
        return deals;
    }();
    return found;
}

void copy(GameData* deal)
{
    std::array<CardStackData::Cards, DiscardStack + 1> piles;
    for (CardStackIndex stack = 0; stack <= DiscardStack; ++stack)
        piles[stack] = deal->getCardStackData(stack)->getCardsArray();
    benchmark::DoNotOptimize(piles);
}

// The index goes back to 0 first, so that each of the repeated calls starts from the same state.
void search(GameData* deal)
{
    deal->setHintsCardIndexInDeck(0);
    benchmark::DoNotOptimize(deal->checkNoMoreMoves());
}

void chooseForStick(GameData* deal) { benchmark::DoNotOptimize(deal->findMagicStickMove()); }

double medianSeconds(const Positions& positions, void (*call)(GameData*))
{
    using Clock = std::chrono::steady_clock;
    // One call is too short to time well, so 50 are timed together and the sum is divided.
    constexpr int Calls = 50;
    std::vector<double> seconds;
    for (const auto& deal : positions) {
        auto start = Clock::now();
        for (int i = 0; i < Calls; ++i)
            call(deal);
        // Inside the timed part, so that releasing what a search leaves in the pool counts as its
        // cost.
        emptyPool();
        seconds.push_back(std::chrono::duration<double>(Clock::now() - start).count() / Calls);
    }
    // Needs at least one position. nth_element puts just the middle value in its place, which is
    // cheaper than a full sort.
    auto median = seconds.begin() + seconds.size() / 2;
    std::nth_element(seconds.begin(), median, seconds.end());
    return *median;
}

void overDeals(benchmark::State& state, Positions Deals::*positions, void (*call)(GameData*))
{
    double calls = 0, copies = 0;
    for (auto _ : state) {
        double seconds = medianSeconds(deals().*positions, call);
        state.SetIterationTime(seconds);
        calls += seconds;
        copies += medianSeconds(deals().*positions, copy);
    }
    // Both sums run over the same iterations, so their quotient is that of the averages. A search
    // may cost as much as 20 copies of the piles.
    atMost(state, "times_bare", calls / copies, 20);
}

BENCHMARK_CAPTURE(overDeals, hint, &Deals::open, search)->UseManualTime()->Iterations(50);
BENCHMARK_CAPTURE(overDeals, noMoreMoves, &Deals::stuck, search)->UseManualTime()->Iterations(50);
BENCHMARK_CAPTURE(overDeals, magicStick, &Deals::stuck, chooseForStick)->UseManualTime()->Iterations(50);

}
