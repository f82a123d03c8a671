/*
 * Brings a level to its win, either by touches or at once. For touches, the deal is translated for
 * the solver, and the moves of its solution are played one by one, with a wait for the table to
 * come to rest in between. The other way lays the full suits and has the table check for the end
 * of the game. Waiting means calling the frame function that the test hands in, so a wait that
 * fails ends after a number of frames.
 */
#include "tests/support/Winning.h"

#include "cardgame/CardLayer.h"
#include "data/AppSetting.h"
#include "data/events/CollectionData.h"
#include "framework/core/QVResValues.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "tests/support/Deals.h"
#include "tests/support/Levels.h"
#include "tools/deals/Solver.h"

using namespace quorvane;
using namespace stage;

bool isAtRest(CardLayer* table)
{
    auto* deal = table->getGameData();
    auto isIdle = [](auto& card) { return card->getCardStatus() == CardStatus::Idle; };
    return deal->getGameStatus() == GameStatus::Playing && !table->getIsLock()
        && std::ranges::all_of(
            deal->getStacks(), [&](auto& pile) { return std::ranges::all_of(pile->getCardsArray(), isIdle); });
}

namespace {

// It keeps the caller's frame function by reference, so it must not outlive the call that made it.
struct Finger {
    Ref<CardLayer> table;
    GameData* deal;
    const std::function<void()>& frame;

    bool until(const std::function<bool()>& holds) const
    {
        // At most 1200 frames, which are 20 seconds at 60 a second. The condition is asked once
        // more afterwards, so one that comes true with the last frame still counts.
        for (int frames = 0; frames < 20 * 60 && !holds(); ++frames)
            frame();
        return holds();
    }

    bool settle() const
    {
        return until([this] { return isAtRest(table); });
    }

    void touch(Point from, Point to) const
    {
        // Press, move and lift are spread over frames, so that the game can react to one before
        // the next arrives.
        auto& touches = Loop::shared().touches();
        touches.press(1, from);
        frame();
        if (from != to)
            touches.move(1, to);
        frame();
        touches.lift(1, to);
        frame();
    }

    // The solver knows suits, not the piles on which they lie.
    CardStackData* suitPile(int solversPile) const
    {
        // The top card tells the suit: the solver's pile FirstSuit + 2 is the one whose top card
        // has suit type 3. Empty piles tell nothing, and null means that no card of this suit has
        // been laid yet.
        for (CardStackIndex stack : SuitStacks) {
            auto* top = deal->getSuitStackLastCard(stack);
            if (top && top->getCardSuitType() == solversPile - deals::FirstSuit + 1)
                return deal->getCardStackData(stack);
        }
        return nullptr;
    }

    bool play(const deals::Move& move) const
    {
        Point deck = table->layout().getPosForIndex_Deck();
        for (int taps = 0; taps < move.taps; ++taps) {
            touch(deck, deck);
            if (!settle())
                return false;
        }
        // Looked up only after the taps, because they change what lies on the waste.
        auto* from = isSuitStack(move.from) ? suitPile(move.from) : deal->getCardStackData(move.from);
        // The lowest card of the moved run is gripped: 2 out of 5 cards start at index 3. A count
        // of 0 stands for a single card.
        auto* card = from ? from->getCard(from->getCardsCount() - std::max<int>(move.count, 1)) : nullptr;
        if (!card)
            return false;
        Point grip = table->getCardSpriteForIndex(card->getCardIndex())->getTopBoudingBox().centre();
        auto* to = deal->getCardStackData(move.to);
        // A tap sends a card to its suit.
        touch(grip,
            isSuitStack(move.to) ? grip : table->layout().getPosForIndex(to, to->getCardsCount()) + Point { 0, 30 });
        // A touch that the game did not accept leaves the card on its old pile, and the line
        // cannot go on from there.
        return settle() && card->getCardStackIndex() != from->getCardStackIndex();
    }
};

}

bool winByTouches(CardLayer* table, const std::function<void()>& frame)
{
    if (!table || !table->getGameData()->getCurLevelConfig())
        return false;
    auto* deal = table->getGameData();
    Finger finger { table, deal, frame };
    auto rule = deal->getCurLevelType() == LevelType::DrawThree ? deals::Rule::DrawThree : deals::Rule::DrawOne;
    auto line = deals::Solver().solve(forSolver(deal->getCurLevelConfig()), rule);
    if (!line || !finger.settle())
        return false;

    // Cards that go to their suits by themselves would leave the solver's line.
    bool quickPlay = appSetting()->getQuickPlayEnable();
    // The setting belongs to the player, so it is put back below even when a move has failed.
    appSetting()->setQuickPlayEnable(false);
    bool played = std::ranges::all_of(*line, [&](auto& move) { return finger.play(move); });
    appSetting()->setQuickPlayEnable(quickPlay);
    if (!played)
        return false;
    Point autoComplete { windowSize().width / 2, 330_px };
    finger.touch(autoComplete, autoComplete);
    return finger.until([=] { return table->getDidShowTapSkip(); });
}

void winAtOnce(CardLayer* table)
{
    auto* deal = table->getGameData();
    std::string piles;
    for (int i = 0; i < 4; ++i) {
        // Gives one suit to a pile, from ace to king: the first reads "Ac2c3c" and so on up to
        // "Kc".
        piles += format(" %d:", SuitStacks[i]);
        for (char number : std::string_view("A23456789TJQK"))
            piles += { number, "chsd"[i] };
    }
    // What a level that is played out comes to.
    constexpr int Moves = 120, Score = 1200;
    layOver(deal, piles);
    deal->addMoves(Moves);
    deal->addScore(Score);
    // Moves, score and items have to be added before the check below, which is to find them in
    // place.
    if (deal->getCollectionID())
        collectionData()->addTempTargetAddNum(ItemsToCollect);
    table->checkGameOver(false);
}
