#pragma once

#include "tests/support/Deals.h"

#include "cardgame/CardLayer.h"
#include "framework/widgets/Resources.h"
#include "tests/support/RunningGame.h"

// A card table in a running scene, with fingers that can tap and drag. What the table tells its owner is kept.
class OnTable : public RunningGame, public CardLayerDelegate {
protected:
    void SetUp() override;
    void TearDown() override;

    // In place of the last one, on a table of its own if it needs one. A new deal is dealt and unlocked.
    void show(GameData* deal, CardLayer* itsTable = nullptr);
    // Until the table takes touches again and every card has landed, or until the deal is over.
    void settle();
    void tapCard(const CardData* card);
    void drag(const CardData* card, stage::Point to);
    void dragTo(const CardData* card, CardStackIndex stack);
    void tapDeck() { tap(table->layout().getPosForIndex_Deck()); }
    void tapButton(int place);
    static constexpr int NewGame = -1, Hint = 0, Undo = 1;

    CardSprite* sprite(const CardData* card) { return table->getCardSpriteForIndex(card->getCardIndex()); }
    // Every sprite lies where the model has its card, in the right order and with the right side up.
    void expectInPlace();

    void cardLayerDelegate_MovedCards(CardStackIndex from, CardStackIndex to, stage::Point, float, bool first) override
    {
        told += std::to_string(from) + ">" + std::to_string(to) + (first ? "* " : " ");
    }
    void cardLayerDelegate_DisplayCollection(stage::Point, float, CardSprite* sprite) override
    {
        items += describe(sprite->getCardData());
    }
    void cardLayerDelegate_DidNoMoreMoves() override { ++stuck; }
    void cardLayerDelegate_DisplayNoMoreLayer() override { ++noHint; }
    void cardLayerDelegate_StartShowGameSuccessAction() override { ++won; }
    void cardLayerDelegate_GameSuccess() override { ++celebrated; }
    void cardLayerDelegate_DidTapToSkip() override { ++skipped; }

    // The length of the frames.
    double step = Sixtieth;
    stage::Ref<GameData> deal;
    stage::Ref<CardLayer> table;
    std::string told;
    // The cards that have brought an item.
    std::string items;
    int stuck = 0, noHint = 0, won = 0, celebrated = 0, skipped = 0;

private:
    void finger(stage::Point from, stage::Point to);
    std::unique_ptr<quorvane::Resources> m_resources;
};
