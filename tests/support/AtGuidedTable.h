/*
 * Plays a guided deal by tapping whatever the current hint names, waiting after each tap until the
 * table is unlocked. The table is looked up anew at each use, so it may vanish when the deal ends.
 */
#pragma once

#include "cardgame/GuidedCardLayer.h"
#include "stage/loop/View.h"
#include "tests/support/Game.h"

// Plays the tutorial's deal as its hints say.
class AtGuidedTable : public Game {
protected:
    GuidedCardLayer* table() const { return find<GuidedCardLayer>(); }
    GameData* deal() const { return table()->getGameData(); }
    bool isPlayed() const { return table() && deal()->getGameStatus() == GameStatus::Playing; }

    stage::Point placeOf(CardSuitTypes suit, CardNumTypes number) const
    {
        return table()->getCardSpriteForIndex(cardIndex(suit, number))->getTopBoudingBox().centre();
    }
    // Until the table takes a touch again, or the deal is over.
    void settle()
    {
        play(0.7);
        // Being played is asked first: without a table there is no lock to ask for.
        ASSERT_TRUE(until([this] { return !isPlayed() || !table()->getIsLock(); })) << "the table stays locked";
        play(0.2);
    }
    void followHint()
    {
        auto* hint = deal()->getHintsLastStackData();
        ASSERT_TRUE(hint) << "no hint in step " << table()->getGuideStep();
        // The hint's card is looked up in the deal by its index, which tells the pile it lies in
        // now. A card in the deck is reached by tapping the deck's place.
        auto* card = deal()->getCardForIndex(hint->getFirstCard()->getCardIndex());
        ASSERT_TRUE(card->getIsValid()) << "a shaded card is hinted at in step " << table()->getGuideStep();
        tap(card->getCardStackIndex() == DeckStack ? table()->layout().getPosForIndex_Deck()
                                                   : placeOf(card->getCardSuitType(), card->getCardNumTypes()));
        settle();
    }
    // Without a step, until the deal finishes by itself.
    void followHintsTo(int step = 99)
    {
        settle();
        // A failed ASSERT leaves just the function it stands in, so HasFailure() is needed to end
        // the loop as well.
        for (int moves = 0; isPlayed() && table()->getGuideStep() < step && !HasFailure(); ++moves) {
            ASSERT_LT(moves, 20) << "stuck in step " << table()->getGuideStep();
            followHint();
        }
    }
};
