#pragma once

#include "tools/pack/Packer.h"

namespace pack {

// Makes skeleton, atlas and picture of every rig in content/rigs/.
void addRigs(Packer& packer);

}
