#pragma once

#include "data/cards/CardThemeData.h"
#include "kit/popups/Popup.h"

// What the three popups of the card themes show alike.

// A coin and what the theme costs.
quorvane::Placed<stage::Node> themePrice(const CardThemeData* theme);
// The small picture of the bowl that unlocks a theme.
quorvane::Placed<stage::Picture> themeBowl(CardThemesID theme);
// The player's gold, in the window's corner.
void showThemesGold(Popup* popup);
