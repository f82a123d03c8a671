#pragma once

#include "cards/Moves.h"
#include "framework/core/QVCoder.h"

#include <string>
#include <vector>

// Deals as texts, for tests. A card is its number and suit, "Th". Piles are "number:cards", bottom card first; a bar
// ends the face-down cards of a table pile: "0:5hKc|Qd 7:Ac2c 11:3s".

GameData* lay(const std::string& piles, LevelType type = LevelType::DrawOne);
// In place of the cards that a deal has.
GameData* layOver(GameData* deal, const std::string& piles);
std::string describe(const CardData* card);
std::string describe(const CardStackData* pile);
std::string describe(const GameData* deal);
// "Qd 0>3": the cards, from, to. "none" without a move.
std::string describeMove(const CardStackData* move);
std::string describeMove(const RegretData* move);

// Saves the deal and reads it back as a new start of the game does.
GameData* reloaded(GameData* deal);
