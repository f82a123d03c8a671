/*
 * Joins two card faces into one node and lets them beat like wings. The wings are placed by their
 * inner edges, which are also the anchors they turn about, so the setup and the beat belong
 * together.
 */
#include "cardgame/ButterflySprite.h"

#include "cardgame/CardFace.h"
#include "data/GameConfig.h"
#include "framework/widgets/Placing.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

// Seconds that the right wing is behind, and for a beat in one direction.
static constexpr double Lag = 0.05, Beat = 0.1;
static constexpr float Spread = 70;

bool ButterflySprite::init(const CardData* left, const CardData* right)
{
    if (!left || !right)
        return false;
    auto [width, height] = gameConfig()->getCardSize();
    setAnchor({ 0.5f, 0.5f });
    // The left card ends at the card's width and the right one begins at the offset, so together
    // they reach from edge to edge of the node.
    setContentSize({ width + gameConfig()->getCardOffsetX(), height });
    setCascadesOpacity(true);
    auto wing = [](const CardData* card) { return createCardFace(card->getCardSuitType(), card->getCardNumTypes()); };
    m_left = put(wing(left)).on(this).anchor(1, 0.5f).at(width, height / 2);
    m_right = put(wing(right)).on(this).anchor(0, 0.5f).at(getContentSize().width - width, height / 2);
    return true;
}

void ButterflySprite::startFlyAction()
{
    // Each beat takes back the turn it has made, so the wings do not drift. The opposite signs
    // mirror them, and the lag is waited for just once, before the endless part.
    auto beat = [](float spread) { return forever(sequence(turnBy(Beat, 0, spread), turnBy(Beat, spread, -spread))); };
    if (m_left)
        m_left->run(beat(-Spread));
    if (m_right)
        m_right->run(sequence(wait(Lag), beat(Spread)));
}
