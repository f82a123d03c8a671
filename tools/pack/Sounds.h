#pragma once

#include "tools/pack/Packer.h"

namespace pack {

// Plays every score of content/sounds/ into a sound file.
void addSounds(Packer& packer);

}
