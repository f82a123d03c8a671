#pragma once

#include "cards/GameData.h"
#include "stage/nodes/Node.h"

class CardSprite;
class GameTopLayer;

// Counts the moves, points and combo of one deal, and the items that it collects, and lets them rise over the cards.
class ScoreKeeper : public stage::Node {
public:
    static ScoreKeeper* create(GameData* deal, GameTopLayer* topBar) { return stage::make<ScoreKeeper>(deal, topBar); }
    bool init(GameData* deal, GameTopLayer* topBar);

    // As the card table reports them.
    void movedCard(CardStackIndex from, CardStackIndex to, stage::Point place, float delay, bool isFirstCard);
    void collectedItem(stage::Point place, float delay, CardSprite* card);

    // A card for a suit pile counts when it lands. This counts those that are still in the air.
    void countCardsInFlight();

private:
    void showCardSuitEffect(stage::Point place, float delay, int combo, bool isFirstCard, int points);
    void count(int moves, int points);
    void showPoints(int points, stage::Point place, float delay);

    stage::Ref<GameData> m_deal;
    GameTopLayer* m_topBar = nullptr;
    struct {
        int moves = 0, points = 0;
    } m_inFlight;
};
