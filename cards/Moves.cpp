/*
 * Carries out the operations on a deal and reports them as steps for the table to show. An
 * operation copies each card into a RegretStackData, moves it between the piles, and lets finish()
 * file the record and drop the hints, which described the deal as it was. undoLast() takes the
 * newest record and plays it backwards, while finishDeal() moves cards without writing records. A
 * record entry reads pile and face from the card itself, so it has to be made before the card is
 * moved or turned.
 */
#include "cards/Moves.h"

#include <algorithm>

using namespace stage;

static void finish(GameData* deal, RegretStackData* record)
{
    deal->addRegertCardStack(record);
    deal->clearAllHintsData();
}

static void turnUpLastCard(CardStackData* pile, CardStackIndex movedTo, RegretStackData* record, CardSteps& steps)
{
    auto* card = pile->getLastCard();
    if (!pile->isTableStack() || !card || card->getIsFaceUp())
        return;
    // Recorded while still face down; this is how turnsBack() recognises the entry later. The card
    // stays in its pile, and movedTo merely tells where the move went.
    record->addRegretCard(card, movedTo, pile->getLastCardIndexInArray());
    card->setIsFaceUp(true);
    steps.push_back({ card, pile->getCardStackIndex(), pile->getCardStackIndex(), false, true });
}

CardSteps moveCards(GameData* deal, CardData* lowest, CardStackIndex to)
{
    auto* origin = lowest ? deal->getCardStackData(lowest->getCardStackIndex()) : nullptr;
    auto* target = deal->getCardStackData(to);
    // A null card or one that its pile does not hold gives -1 and ends the call before anything
    // has changed.
    int first = origin ? origin->getCardIndexInArray(lowest) : -1;
    if (!target || first < 0 || target == origin)
        return {};
    CardStackIndex from = origin->getCardStackIndex();
    auto* record = RegretStackData::create(from);
    CardSteps steps;
    for (int i = first; i < origin->getCardsCount(); ++i) {
        auto* card = origin->getCard(i);
        record->addRegretCard(card, to, i);
        target->addCard(card);
        steps.push_back({ card, from, to, i == first });
    }
    // The run is removed after all of it has been added to the target, so the indexes in the loop
    // above stay valid. With five cards and first at 3, cards 3 and 4 move and three remain.
    while (origin->getCardsCount() > first)
        origin->removeLastCard();
    turnUpLastCard(origin, to, record, steps);
    finish(deal, record);
    return steps;
}

// Card by card, from the top of deck or discard pile to the other one.
static CardSteps turnStock(GameData* deal, CardStackIndex from, CardStackIndex to, int count)
{
    // No record is written for nothing, or an undo would be spent on it. The count must not exceed
    // the cards in the origin, since the loop takes its last card each time.
    if (count == 0)
        return {};
    auto *origin = deal->getCardStackData(from), *target = deal->getCardStackData(to);
    auto* record = RegretStackData::create(from);
    CardSteps steps;
    for (int i = 0; i < count; ++i) {
        auto* card = origin->getLastCard();
        // On the way back into the empty deck, the first card taken gets place 0. A discard pile
        // a, b, c with c on top puts c at the bottom and a on top, so a is drawn first again.
        int placeInDeck = from == DeckStack ? origin->getLastCardIndexInArray() : i;
        record->addRegretCard(card, to, placeInDeck);
        target->addCard(card);
        card->setIsFaceUp(to == DiscardStack);
        steps.push_back({ card, from, to, i == 0 });
        origin->removeLastCard();
    }
    finish(deal, record);
    return steps;
}

CardSteps drawCards(GameData* deal)
{
    int most = deal->getCurLevelType() == LevelType::DrawThree ? 3 : 1;
    // With two cards left, a draw-three level draws two; with none, nothing happens.
    return turnStock(deal, DeckStack, DiscardStack, std::min(most, deal->getDeckStackRemainNum()));
}

CardSteps recycleCards(GameData* deal)
{
    // Turning back needs an empty deck, as the recorded places count from 0.
    if (!deal->getIsEmpty_DeckStack())
        return {};
    return turnStock(deal, DiscardStack, DeckStack, deal->getCardStackData(DiscardStack)->getCardsCount());
}

CardSteps useMagicStick(GameData* deal, const RegretData* move)
{
    // The reference holds the card while it lies in neither pile.
    Ref<CardData> card = move ? deal->getCardForIndex(move->getCardIndex()) : nullptr;
    auto* origin = card ? deal->getCardStackData(card->getCardStackIndex()) : nullptr;
    auto* target = move ? deal->getCardStackData(move->getToStackIndex()) : nullptr;
    if (!origin || !target)
        return {};
    CardStackIndex from = origin->getCardStackIndex(), to = target->getCardStackIndex();
    auto* record = RegretStackData::create(from);
    record->setDidUsedMagicStick(true);
    // The position is kept because the card may come from the middle of its pile, and undoLast()
    // puts it back there.
    record->addRegretCard(card, to, origin->getCardIndexInArray(card), true);
    // Off the old pile first: it can be the new one too.
    origin->removeCard(card);
    target->addCard(card);
    card->setIsFaceUp(true);
    CardSteps steps { { card, from, to, false } };
    turnUpLastCard(origin, to, record, steps);
    finish(deal, record);
    return steps;
}

// A card that a move uncovered: it has not left its pile.
static bool turnsBack(const RegretData* entry)
{
    // A card that leaves the table in an ordinary move is face up. The magic stick can pull out a
    // face-down one, so its entry has to be excluded explicitly.
    return isTableStack(entry->getOriginStackIndex()) && !entry->getIsFaceUp() && !entry->getDidUsedMagicStick();
}

// In the order in which the cards go back: what a move turned up turns down before the run comes back onto it, and what
// lay on top of the stock comes last.
static RegretStackData::Entries backwards(const RegretStackData* record)
{
    auto entries = record->getRegretsArray();
    // If a was drawn before b and c, the cards return as c, b, a, which leaves a on top of the
    // deck.
    if (record->isDeckStack() || record->isDiscardStack())
        std::ranges::reverse(entries);
    // The partition must be stable to keep the run in order: a recorded seven, six and uncovered
    // card become uncovered card, seven, six.
    std::stable_partition(entries.begin(), entries.end(), [](auto& entry) { return turnsBack(entry); });
    return entries;
}

CardSteps undoLast(GameData* deal)
{
    // Holding the record here keeps it usable after it has been taken off the list.
    Ref<RegretStackData> record = deal->getLastRegertCardStack();
    deal->removeRegertLastCardStack();
    deal->clearAllHintsData();
    auto* origin = record ? deal->getCardStackData(record->getRegretStackIndex()) : nullptr;
    if (!origin)
        return {};
    CardSteps steps;
    for (const auto& entry : backwards(record)) {
        Ref<CardData> card = deal->getCardForIndex(entry->getCardIndex());
        if (!card)
            continue;
        CardStackIndex from = card->getCardStackIndex(), to = origin->getCardStackIndex();
        if (!turnsBack(entry)) {
            deal->getCardStackData(from)->removeCard(card);
            // A card moved by the magic stick returns to its old position, others go on top. The
            // uncovered card has been turned down by then but still lies in the pile, so the old
            // position is right again.
            origin->addCard(card, entry->getDidUsedMagicStick() ? entry->getRankIndex() : origin->getCardsCount());
        }
        card->setIsFaceUp(entry->getIsFaceUp());
        steps.push_back({ card, from, to, steps.empty(), turnsBack(entry) });
    }
    return steps;
}

std::optional<CardMove> findCollectableCard(const GameData* deal)
{
    int lowest = King;
    for (CardStackIndex suit : SuitStacks)
        lowest = std::min(lowest, deal->getCardStackData(suit)->getCardsCount());
    // A card two above the lowest suit pile cannot be needed on the table any more either.
    for (int number = lowest + 1; number <= std::min<int>(lowest + 2, King); ++number) {
        // If the shortest suit pile has four cards, fives and then sixes are looked for. A six is
        // no longer needed to hold a five, because each five can go up itself.
        for (CardStackIndex from : { 0, 1, 2, 3, 4, 5, 6, 12 }) {
            auto* card = deal->getCardStackData(from)->getLastCard();
            if (!card || !card->getIsFaceUp() || card->getCardNumTypes() != number)
                continue;
            for (CardStackIndex to : SuitStacks) {
                if (deal->canMoveToSuitStack(card, to))
                    return CardMove { card, to };
            }
        }
    }
    return std::nullopt;
}

static CardData* findFittingCard(const GameData* deal, const CardStackData* pile, CardStackIndex suit)
{
    if (pile->isTableStack())
        return deal->canMoveToSuitStack(pile->getLastCard(), suit) ? pile->getLastCard() : nullptr;
    // Table piles give up just their last card, but deck and discard pile are searched at any
    // depth, so no drawing is needed.
    auto fits = [=](auto& card) { return deal->canMoveToSuitStack(card, suit); };
    auto found = std::ranges::find_if(pile->getCardsArray(), fits);
    return found == pile->getCardsArray().end() ? nullptr : found->get();
}

CardSteps finishDeal(GameData* deal)
{
    CardSteps steps;
    deal->clearAllHintsData();
    // A round in which no card moves ends the loop, which is what happens when cards are missing.
    for (bool moved = true; moved && !deal->checkWin();) {
        moved = false;
        for (CardStackIndex suit : SuitStacks) {
            for (CardStackIndex from : TableThenStock) {
                auto* pile = deal->getCardStackData(from);
                auto* card = findFittingCard(deal, pile, suit);
                if (!card)
                    continue;
                auto* target = deal->getCardStackData(suit);
                // The target takes the card before the old pile lets go of it, so it is held by a
                // pile throughout.
                target->addCard(card);
                card->setIsFaceUp(true);
                steps.push_back({ card, from, suit, true });
                pile->removeCard(card);
                moved = true;
            }
        }
    }
    return steps;
}
