#pragma once

#include "cards/CardTypes.h"
#include "stage/base/Geometry.h"

class CardSprite;
enum class GameVideoType;

// What the card table tells the screen that it lies on. Places are the table's.
class CardLayerDelegate {
public:
    // The table takes no touches while something moves on it.
    virtual void cardLayerDelegate_LayerIsLock() { }
    virtual void cardLayerDelegate_LayerIsUnlock() { }
    // For every card that changes its pile: where and when it will land, and whether it is the first of an operation.
    // A draw is told once, from no pile to none, and so is turning the discard pile back, which does not count as a
    // first card.
    virtual void cardLayerDelegate_MovedCards(
        CardStackIndex fromStack, CardStackIndex toStack, stage::Point cardPos, float moveDelay, bool isFirstCard)
        = 0;
    // A card brings an item to its suit pile. This place is one of the window.
    virtual void cardLayerDelegate_DisplayCollection(stage::Point, float, CardSprite*) { }

    virtual void cardLayerDelegate_DidNoMoreMoves() { }
    // The celebration of a won deal begins, and ends; the last call is left out when a tap has skipped it.
    virtual void cardLayerDelegate_StartShowGameSuccessAction() = 0;
    virtual void cardLayerDelegate_GameSuccess() { }
    virtual void cardLayerDelegate_DidTapToSkip() { }

    // Buttons on the table: a hint was asked for and there is none, a new game, a video.
    virtual void cardLayerDelegate_DisplayNoMoreLayer() { }
    virtual void cardLayerDelegate_DisplayPauseLayer() { }
    virtual void cardLayerDelegate_LuckySpin(GameVideoType) { }

    // For the tables of the tutorial and the rescue mode.
    virtual void cardLayerDelegate_SaveFishDidReadyGame() { }
    virtual void cardLayerDelegate_StartDisplayHurryUp() { }
    virtual void cardLayerDelegate_StartAutoWin() { }

protected:
    ~CardLayerDelegate() = default;
};
