/*
 * Composes the face of a card from theme pictures, and a glow that fits a run of cards. Both are
 * returned unattached, for the caller to put in place. Sizes and offsets come from the blank face
 * or the game's configuration, so the parts follow these.
 */
#include "cardgame/CardFace.h"

#include "cards/CardData.h"
#include "data/GameConfig.h"
#include "framework/core/QVResValues.h"
#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

static constexpr float Margin = 5;
// Of the card's height, from below.
static constexpr float SymbolFoot = 0.064f, CourtFoot = 0.051f;
// The part of the glow that stretches, in authored pixels, and where its top is, of the card's height.
static const Rect GlowMiddle { 0, 22, 126, 130 };
static constexpr float GlowHeight = 177, GlowTop = 1.07f;

Picture* createCardFace(CardSuitTypes suit, CardNumTypes number)
{
    auto face = picture(CardData::getCardFaceFileName());
    if (!face)
        return nullptr;
    // The number and the symbols are children, so fading or tinting the face reaches them only
    // through these two settings.
    face->setCascadesOpacity(true);
    face->setCascadesColor(true);
    auto [width, height] = face->getContentSize();
    picture(CardData::getCardNumFileName(suit, number)).on(face).at(Margin, height - Margin).anchor(0, 1);
    picture(CardData::getCardSuitFileName(suit, number, false))
        .on(face)
        .at(width - Margin, height - Margin)
        .anchor(1, 1);
    // Numbers from 11 on stand at CourtFoot and the others at SymbolFoot, both centred and
    // measured from the lower edge.
    picture(CardData::getCardSuitFileName(suit, number, true))
        .on(face)
        .within(0.5f, number > 10 ? CourtFoot : SymbolFoot)
        .anchor(0.5f, 0);
    return face;
}

StretchPicture* createCardGlow(int count)
{
    auto glow = put(StretchPicture::create("GameLayer/hint_yellowBox.png", authored(GlowMiddle)));
    if (!glow)
        return nullptr;
    auto [width, height] = gameConfig()->getCardSize();
    // One card gets the plain height, and three cards get two offsets more. The glow is anchored
    // at its top, so it grows downwards over the cards of the run.
    glow->setContentSize(
        { glow->getContentSize().width, authored(GlowHeight) + gameConfig()->getCardOffsetY() * float(count - 1) });
    return glow.anchor(0.5f, 1).at(width / 2, height * GlowTop);
}
