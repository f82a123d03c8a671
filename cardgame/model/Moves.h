#pragma once

#include "cardgame/model/GameData.h"

#include <functional>
#include <optional>

// What changes a deal in play. Each operation writes the record that undoes it and is complete when it returns: the
// deal can be saved at any moment, however long its cards still fly.

// One card of an operation, told in the order in which the table shows them. It lies on its new pile as it will stay,
// with the right side up, but has not left its old pile yet: it is told while it lies in both.
struct CardStep {
    CardData* card;
    CardStackIndex from;
    CardStackIndex to;
    int position; // In `to`.
    bool isFirst; // Of the operation.
    bool isTurn = false; // It only turns over, where it lies.
};
using CardSteps = std::function<void(const CardStep&)>;

// A card with everything on it. Ask the rules first. A card that it uncovers is turned up.
bool moveCards(GameData* deal, CardData* lowest, CardStackIndex to, const CardSteps& tell = {});
// One card, or up to three on a draw-three level.
bool drawCards(GameData* deal, const CardSteps& tell = {});
// The whole discard pile goes back into the deck.
bool recycleCards(GameData* deal, const CardSteps& tell = {});
// One card from anywhere in its pile, as GameData::findMagicStickMove() chose it.
bool useMagicStick(GameData* deal, const RegretData* move, const CardSteps& tell = {});
// Back by one operation. Here, and with the magic stick, a card has left its old pile when it is told.
bool undoLast(GameData* deal, const CardSteps& tell = {});

struct CardMove {
    CardData* card;
    CardStackIndex to;
};
// The next card that can go to a suit pile without being missed on the table.
std::optional<CardMove> findCollectableCard(const GameData* deal);
// Plays a deal whose table cards are all face up to its end, without undo. False when cards are missing from it.
bool finishDeal(GameData* deal, const CardSteps& tell = {});
