#pragma once

#include "data/cards/CardThemeData.h"

// What looking at, buying and choosing a card theme does to the player's records. Nothing here saves.

// The theme in use is owned; a locked one comes up for sale with the bowl of its number. A status never goes down.
void updateThemeStatus(CardThemeData* theme);
// Puts it on the table.
void useTheme(CardThemesID theme);
// Pays, and puts it on the table. False, and nothing changes, when the gold is short.
bool buyTheme(CardThemeData* theme);
