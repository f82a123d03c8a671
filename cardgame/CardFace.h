#pragma once

#include "cards/CardTypes.h"
#include "stage/nodes/Picture.h"
#include "stage/nodes/StretchPicture.h"

// The printed side of a card in the card theme that the player uses. Null without the theme's blank face.
stage::Picture* createCardFace(CardSuitTypes suit, CardNumTypes number);

// The glow around a run of so many cards, to be put on the lowest one.
stage::StretchPicture* createCardGlow(int count);
