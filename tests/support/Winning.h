#pragma once

#include <functional>

class CardLayer;

// The deal is being played, and no card is on its way.
bool isAtRest(CardLayer* table);

// Wins the level on this table with a finger, as soon as it has been dealt; no move may have been made. It returns as
// the celebration begins, when the win has been paid, or false when something was in the way.
//
//     ASSERT_TRUE(winByTouches(find<CardLayer>(), [this] { frame(); }));
bool winByTouches(CardLayer* table, const std::function<void()>& frame);

// For a level whose moves add nothing: its cards are put on their suits. The table must be at rest. While the
// collection runs it brings so many items.
inline constexpr int ItemsToCollect = 22;
void winAtOnce(CardLayer* table);
