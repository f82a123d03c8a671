#pragma once

#include "cards/GameData.h"

#include <optional>

// What changes a deal in play. Each operation writes the record that undoes it and is complete when it returns: the
// deal can be saved at any moment, however long its cards still fly. It answers what it did with each card, in the
// order in which the table shows them; nothing when it could do nothing.

struct CardStep {
    CardData* card;
    CardStackIndex from;
    CardStackIndex to;
    bool isFirst; // Of its operation. The magic stick's has none: it does not count as a move.
    bool isTurn = false; // It only turns over, where it lies.
};
using CardSteps = std::vector<CardStep>;

// A card with everything on it. Ask the rules first. A card that it uncovers is turned up.
CardSteps moveCards(GameData* deal, CardData* lowest, CardStackIndex to);
// One card, or up to three on a draw-three level.
CardSteps drawCards(GameData* deal);
// The whole discard pile goes back into the deck.
CardSteps recycleCards(GameData* deal);
// One card from anywhere in its pile, as GameData::findMagicStickMove() chose it.
CardSteps useMagicStick(GameData* deal, const RegretData* move);
// Back by one operation.
CardSteps undoLast(GameData* deal);

struct CardMove {
    CardData* card;
    CardStackIndex to;
};
// The next card that can go to a suit pile without being missed on the table.
std::optional<CardMove> findCollectableCard(const GameData* deal);
// Plays a deal whose table cards are all face up to its end, without undo. It is not won when cards are missing from
// it.
CardSteps finishDeal(GameData* deal);
