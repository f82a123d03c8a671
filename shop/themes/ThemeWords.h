#pragma once

#include "cardgame/model/CardThemeData.h"
#include "kit/popups/Popup.h"

// What the three popups of the card themes show alike.

// A coin and what the theme costs.
quorvane::Placed<stage::Node> themePrice(const CardThemeData* theme);
// The small picture of the bowl that unlocks a theme.
quorvane::Placed<stage::Picture> themeBowl(CardThemesID theme);
// Authored pixels from the panel's upper right corner to its close button.
inline constexpr stage::Point ThemesClose { 44, 246 };
// The title on the popup's ribbon, and the player's gold in the window's corner.
void showThemesHead(Popup* popup);
