#pragma once

#include "stage/nodes/Node.h"

class GameData;

// What the crying clown says to a player who is about to stop this deal: what it would cost him, or just whether he is
// sure. It pops up on the panel.
void showStoppingTip(const GameData* deal, stage::Node* panel);
