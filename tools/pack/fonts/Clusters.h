#pragma once

#include "tools/pack/Texts.h"

namespace pack {

// The game's bitmap labels set one sign beside the other. Thai letters that carry marks must be shaped as a whole, so
// each such cluster gets a sign of its own, from FirstCluster on, in the texts and in the fonts.
constexpr char32_t FirstCluster = 0xe000;

// Whether the game shows a table's texts with its bitmap labels. The phone's dialogs and our pictures shape their own.
bool isForLabels(const std::string& table);

// Every cluster of a language, in the order of their signs.
std::vector<std::u32string> clusters(const Texts& texts);

// Puts the signs into the texts.
void joinClusters(Texts& texts);

}
