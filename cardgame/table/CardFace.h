#pragma once

#include "cardgame/model/CardTypes.h"
#include "stage/nodes/Picture.h"

// The printed side of a card in the card theme that the player uses. Null without the theme's blank face.
stage::Picture* createCardFace(CardSuitTypes suit, CardNumTypes number);
