#pragma once

#include "cards/CardStackData.h"
#include "stage/base/Geometry.h"

class GameData;

// Where the piles lie on the table, and which of them lies under a finger. The top row holds the suit piles, the
// discard pile and the deck, from the left or, for left-handed players, from the right; the seven table piles hang
// below it.
class TableLayout {
public:
    explicit TableLayout(bool leftHanded = false);
    bool isLeftHanded() const { return m_leftHanded; }

    // Where a card of the pile lies; the position after the last one is the next free place. A table pile that would
    // reach the buttons is pushed together.
    stage::Point getPosForIndex(const CardStackData* pile, int position) const;
    stage::Point getPosForIndex_Suit(CardStackIndex stack) const { return topSlot(stack - SuitStacks[0]); }
    stage::Point getPosForIndex_Deck() const { return topSlot(6); }
    // Counted from the top card: the third one and those below it lie on one spot.
    stage::Point getPosForIndex_Discard(int fromTop) const;
    // Of the first card.
    stage::Point getPosForIndex_Table(CardStackIndex stack) const;
    // The middle of the row of buttons below the cards.
    static float buttonsY();
    // Where the button of a video rests: above that row, below the first pile that leaves room for it.
    stage::Point getGameVideoSpritePos(const GameData* deal) const;

    // The touch areas; a card belongs to the row that its own bounds touch.
    stage::Rect topRow() const;
    stage::Rect table() const;
    // The pile in the column under the point; NoStack beside them and for the deck, which is a button.
    CardStackIndex getTableStackForTouch(stage::Point point) const;
    CardStackIndex getTopStackIndexForTouch(stage::Point point) const;

private:
    stage::Point topSlot(int slot) const;
    int column(float x) const;

    bool m_leftHanded;
    stage::Size m_window;
    stage::Size m_card;
    // The middle of the first card of each row, from the upper left.
    stage::Point m_top;
    stage::Point m_table;
    float m_stepX;
    float m_stepY;
    float m_fan;
};
