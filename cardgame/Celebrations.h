#pragma once

#include "cardgame/CardSprite.h"
#include "cardgame/TableLayout.h"

// The cards of a won deal. They leave their piles for good.
struct WonCards {
    stage::Node* table;
    const TableLayout& layout;
    // By suit pile, aces first.
    std::array<std::vector<CardSprite*>, 4> piles;
};

// Five ways to celebrate. Each answers after how many seconds its last card has come to its end.
float gameSuccessSpadeAction(const WonCards& cards);
float gameSuccessDiamonds(const WonCards& cards);
float gameSuccessSingleJump(const WonCards& cards);
float gameSuccessButterfly(const WonCards& cards);
float gameSuccessCircleAction(const WonCards& cards);

using Celebration = float (*)(const WonCards& cards);
inline constexpr Celebration Celebrations[] { gameSuccessSpadeAction, gameSuccessDiamonds, gameSuccessSingleJump,
    gameSuccessButterfly, gameSuccessCircleAction };
