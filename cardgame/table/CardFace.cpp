/*
 * Assembles a card's face from pictures placed on the blank card: the number at the upper left,
 * the suit at the upper right and a symbol at the bottom centre.
 */
#include "cardgame/table/CardFace.h"

#include "cardgame/model/CardData.h"
#include "framework/widgets/Placing.h"

using namespace quorvane;

static constexpr float Margin = 5;
// Of the card's height, from below.
static constexpr float SymbolFoot = 0.064f, CourtFoot = 0.051f;

stage::Picture* createCardFace(CardSuitTypes suit, CardNumTypes number)
{
    auto face = picture(CardData::getCardFaceFileName());
    if (!face)
        return nullptr;
    // The parts fade and take on a tint together with the blank card.
    face->setCascadesOpacity(true);
    face->setCascadesColor(true);
    auto [width, height] = face->getContentSize();
    picture(CardData::getCardNumFileName(suit, number)).on(face).at(Margin, height - Margin).anchor(0, 1);
    picture(CardData::getCardSuitFileName(suit, number, false))
        .on(face)
        .at(width - Margin, height - Margin)
        .anchor(1, 1);
    // Numbers above 10 stand lower: 10 uses 0.064 of the height, 11 uses 0.051.
    picture(CardData::getCardSuitFileName(suit, number, true))
        .on(face)
        .within(0.5f, number > 10 ? CourtFoot : SymbolFoot)
        .anchor(0.5f, 0);
    return face;
}
