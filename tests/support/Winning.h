#pragma once

#include <functional>

class CardLayer;

// Wins the level on this table with a finger, as soon as it has been dealt; no move may have been made. It returns as
// the celebration begins, when the win has been paid, or false when something was in the way.
//
//     ASSERT_TRUE(winByTouches(find<CardLayer>(), [this] { frame(); }));
bool winByTouches(CardLayer* table, const std::function<void()>& frame);
