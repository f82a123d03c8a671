/*
 * Looks for one move worth suggesting and answers true when it finds none. checkNoMoreMoves()
 * empties hints and runs the searches one after another; a search that finds a move appends it to
 * hints and answers false, which ends the run, so a call leaves at most one hint. What fits where
 * comes from getOpenings() and the other move rules of GameData, and the stock is searched through
 * anyInReach() and getStockCycle(). hintedStockCard carries over from one call to the next and
 * changes the order of the searches.
 */
#include "cards/GameData.h"

#include <algorithm>

// Of three cards drawn together only the last lies open. Counted in the order in which they are drawn.
static bool liesOpen(int drawn, int count) { return drawn % 3 == 2 || drawn == count - 1; }

// Calls visit(card) for the cards of deck or discard pile that can come up in play, from the top down, until it answers
// true.
template <class Visit> bool GameData::anyInReach(CardStackIndex stack, Visit visit) const
{
    const auto& cards = stacks[stack]->getCardsArray();
    int count = int(cards.size());
    for (int i = count - 1; i >= 0; --i) {
        // The top card is the last in the array. The deck is drawn from its top, so that card
        // counts as 0, while the discard pile counts from its bottom, which was drawn first. With
        // 8 cards in a draw-three deck, numbers 2, 5 and 7 lie open.
        int drawn = stack == DeckStack ? count - 1 - i : i;
        if ((levelType != LevelType::DrawThree || liesOpen(drawn, count)) && visit(cards[i].get()))
            return true;
    }
    return false;
}

CardSet GameData::getStockInReach() const
{
    CardSet found;
    for (CardStackIndex stack : { DiscardStack, DeckStack }) {
        anyInReach(stack, [&](const CardData* card) {
            // Answering false to each card keeps anyInReach() going to the end, so that the set
            // gathers both piles.
            found |= CardSet::of(card->getCardSuitType(), card->getCardNumTypes());
            return false;
        });
    }
    return found;
}

// The cards that will lie open one after the other once the discard pile has been turned back, three at a time.
std::vector<const CardData*> GameData::getStockCycle(const CardData* without) const
{
    const auto& discard = stacks[DiscardStack]->getCardsArray();
    const auto& deck = stacks[DeckStack]->getCardsArray();
    std::vector<const CardData*> cycle;
    cycle.reserve(discard.size() + deck.size());
    cycle.insert(cycle.end(), discard.begin(), discard.end());
    cycle.insert(cycle.end(), deck.rbegin(), deck.rend());
    // The card must go before the counting, since its absence shifts those behind it. Of a, b, c,
    // d, e, f, g the cards c, f and g lie open; without a they are d and g.
    std::erase(cycle, without);
    int drawn = 0, count = int(cycle.size());
    // The counter is captured by reference, so that copies of the predicate share it.
    std::erase_if(cycle, [&](auto) { return !liesOpen(drawn++, count); });
    return cycle;
}

bool GameData::checkCanMoveToSuitCard(const CardData* card, CardStackIndex stack) const
{
    if (!card || stack == NoStack)
        return false;
    // Looks for the card that could follow at once: for the five of hearts, the six of hearts at
    // the end of a table pile or within reach in the stock. Which pile is passed makes no
    // difference, as long as it is not NoStack.
    CardSet successor = CardSet::of(card->getCardSuitType(), card->getCardNumTypes() + 1);
    auto topsTable = [&](CardStackIndex table) {
        auto* top = stacks[table]->getLastCard();
        return top && successor.has(top->getCardIndex());
    };
    return std::ranges::any_of(TableStacks, topsTable) || getStockInReach().hasAny(successor);
}

bool GameData::checkNoMoreMoves()
{
    hints.clear();
    // After a hint from the stock the suit piles wait for their turn, but they are never left out.
    bool suitsFirst = hintedStockCard == 0;
    if (suitsFirst && !checkNoMoreMoves_Suit())
        return false;
    // Reset before the stock is searched, because hintStockCard() sets it again for a new stock
    // hint. Without the reset the suit piles would stay last in all later calls.
    hintedStockCard = 0;
    bool threeAtATime = levelType == LevelType::DrawThree;
    return checkNoMoreMoves_Table() && (threeAtATime ? checkNoMoreMoves_3CardsDiscard() : checkNoMoreMoves_Discard())
        && checkNoMoreMoves_SuitAgain() && (suitsFirst || checkNoMoreMoves_Suit());
}

bool GameData::checkNoMoreMoves_Suit()
{
    const Openings openings = getOpenings();
    const RegretData* last = undo.empty() ? nullptr : undo.back()->getFirstRegretCard();
    // True when the last operation brought this very card down from the suit pile to this table
    // pile.
    auto justTakenBack = [&](const CardData* card, CardStackIndex from, CardStackIndex to) {
        return last && last->getOriginStackIndex() == from && last->getToStackIndex() == to
            && last->getCardIndex() == card->getCardIndex();
    };
    for (CardStackIndex suit : SuitStacks) {
        for (CardStackIndex table : TableStacks) {
            auto* card = stacks[table]->getLastCard();
            if (!card || !card->getIsValid() || !openings.stacks[suit].has(card->getCardIndex()))
                continue;
            // Sending the card straight up again would let the hints go in a circle with
            // checkNoMoreMoves_SuitAgain(). It is worth a hint all the same when its successor can
            // follow.
            if (justTakenBack(card, suit, table) && !checkCanMoveToSuitCard(card, table))
                continue;
            hints.emplace_back(stacks[table]->getCardStackSingleCard(card, suit));
            return false;
        }
    }
    // A card that fits but is covered, when what lies on it can go elsewhere.
    for (CardStackIndex suit : SuitStacks) {
        for (CardStackIndex table : TableStacks) {
            const auto& cards = stacks[table]->getCardsArray();
            // The last card is left out, as the loops above dealt with it. If the six of clubs is
            // due on its suit pile and a red five lies on it, the hint moves everything from the
            // five upwards.
            for (int i = 0; i + 1 < int(cards.size()); ++i) {
                if (!cards[i]->getIsFaceUp() || !openings.stacks[suit].has(cards[i]->getCardIndex()))
                    continue;
                CardStackIndex to = canMoveToTalbleStack(cards[i + 1]);
                if (to == NoStack || !cards[i + 1]->getIsValid())
                    continue;
                hints.emplace_back(stacks[table]->getCardStackAtAfterIndex(i + 1, to));
                return false;
            }
        }
    }
    return true;
}

bool GameData::checkNoMoreMoves_Table()
{
    const Openings openings = getOpenings();
    for (CardStackIndex from : TableStacks) {
        const auto& cards = stacks[from]->getCardsArray();
        for (int i = 0; i < int(cards.size()); ++i) {
            const CardData* card = cards[i];
            if (!openings.tables.has(card->getCardIndex()) || !card->getIsFaceUp() || !card->getIsValid())
                continue;
            // Shifting a run from one face-up card to another, or a king from one empty place to another, is no
            // progress.
            bool progress = i == 0 ? !card->isKingCard()
                                   : !cards[i - 1]->getIsFaceUp() || openings.suits.has(cards[i - 1]->getCardIndex());
            // A red seven on a face-up black eight is moved to the other black eight only if the
            // first eight is then due on a suit pile. At the bottom of a pile, any card but a king
            // counts, because it leaves an empty place.
            if (!progress)
                continue;
            for (CardStackIndex to : TableStacks) {
                if (to == from || !openings.stacks[to].has(card->getCardIndex()))
                    continue;
                hints.emplace_back(stacks[from]->getCardStackAtAfterIndex(i, to));
                return false;
            }
        }
    }
    return true;
}

bool GameData::checkNoMoreMovesByCard(const CardData* card, const CardStackData* source)
{
    // Without a source the hint starts at the deck, since the card comes up by drawing on. If the
    // deck is empty as well, there is nothing to start from and the answer is true, as for a null
    // card.
    if (!source && !getIsEmpty_DeckStack())
        source = stacks[DeckStack];
    if (!card || !source)
        return true;
    for (CardStackIndex to : { 7, 8, 9, 10, 0, 1, 2, 3, 4, 5, 6 }) {
        if (!checkOperationIsLawful(card, to))
            continue;
        hints.emplace_back(source->getCardStackSingleCard(card, to));
        return false;
    }
    return true;
}

bool GameData::checkNoMoreMoves_Discard()
{
    // A card outside this set fits no pile, which spares it the check pile by pile. The discard
    // pile is searched before the deck.
    const CardSet wanted = getOpenings().any();
    for (CardStackIndex stack : { DiscardStack, DeckStack }) {
        bool found = anyInReach(stack, [&](const CardData* card) {
            return wanted.has(card->getCardIndex()) && hintStockCard(card, stacks[stack]);
        });
        if (found)
            return false;
    }
    return true;
}

bool GameData::checkNoMoreMoves_3CardsDiscard()
{
    // What is in reach as the piles lie now goes first. Turning the discard pile back can shift
    // the groups of three: with two cards in it, the deck's top card becomes the third and lies
    // open.
    if (!checkNoMoreMoves_Discard())
        return false;
    const CardSet wanted = getOpenings().any();
    return std::ranges::none_of(
        getStockCycle(), [&](auto* card) { return wanted.has(card->getCardIndex()) && hintStockCard(card, nullptr); });
}

bool GameData::hintStockCard(const CardData* card, const CardStackData* source)
{
    // The sense is reversed here: true means that a hint was added, which stops the caller's
    // search.
    if (checkNoMoreMovesByCard(card, source))
        return false;
    hintedStockCard = card->getCardIndex();
    return true;
}

bool GameData::checkNoMoreMoves_SuitAgain()
{
    for (CardStackIndex suit : SuitStacks) {
        auto* card = stacks[suit]->getLastCard();
        // Aces and twos stay up, since all that could be laid on a two is an ace, which can go to
        // a suit pile itself.
        if (!card || card->getCardNumTypes() < 3)
            continue;
        CardStackIndex to = canMoveToTalbleStack(card);
        if (to == NoStack)
            continue;
        // Taking a red six down onto a black seven pays off if a black five can then be laid on
        // it.
        CardSet followers = CardSet::ofColour(!card->isRedCard(), card->getCardNumTypes() - 1);
        auto uncovers = [&](CardStackIndex table) {
            const auto* pile = stacks[table].get();
            auto* below = pile->getCard(pile->getCardsCount() - 2);
            // The card below is face down, so the follower is the single face-up card of its pile
            // and moving it turns up a new one.
            return table != to && below && !below->getIsFaceUp() && followers.has(pile->getLastCard()->getCardIndex());
        };
        if (std::ranges::none_of(TableStacks, uncovers) && !getStockInReach().hasAny(followers))
            continue;
        hints.emplace_back(stacks[suit]->getCardStackSingleCard(card, to));
        return false;
    }
    return true;
}
