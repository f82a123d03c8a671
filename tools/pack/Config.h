#pragma once

#include "tools/pack/Packer.h"

namespace pack {

// content/tables and content/levels become the enciphered archives that the game reads its configuration and its levels
// from. The game's own developer road writes them.
void addConfig(Packer& packer);

}
