#pragma once

#include "tools/pack/Packer.h"

namespace pack {

// Makes a property list of every entry in content/particles/.
void addParticles(Packer& packer);

}
