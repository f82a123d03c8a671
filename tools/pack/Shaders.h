#pragma once

#include "tools/pack/Packer.h"

namespace pack {

// Ships the GL programs in content/shaders/ as they are.
void addShaders(Packer& packer);

}
