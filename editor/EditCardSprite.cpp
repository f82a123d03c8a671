/*
 * Builds a small face-up card from a card record and, on demand, a pulsing frame behind it whose
 * pointer doubles as the selected flag.
 */
#include "editor/EditCardSprite.h"

#include "cardgame/CardFace.h"
#include "data/GameConfig.h"
#include "kit/Motions.h"

using namespace quorvane;
using namespace stage;

bool EditCardSprite::init(CardConfig* card)
{
    if (!card)
        return false;
    m_card = card;
    put(this).size(gameConfig()->getCardSize()).anchor(0.5f, 0.5f).scale(0.47f);
    m_face = put(createCardFace(card->getCardSuitType(), card->getCardNumTypes())).on(this).within(0.5f, 0);
    return m_face;
}

void EditCardSprite::showSelectedSprite()
{
    // A second call would overwrite the pointer and leave the first frame on the card.
    if (m_marker)
        return;
    m_marker
        = picture("GameLayer/hint_yellowBox.png")
              .on(this, -1)
              .within(0.5f, 0)
              .run(forever(sequence(swell({ { 0.2, 0.95f }, { 0.2, 0.85f }, { 0.2, 0.95f }, { 0.2, 1 } }), wait(0.2))));
}
