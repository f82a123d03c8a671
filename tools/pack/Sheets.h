#pragma once

#include "tools/pack/Packer.h"

namespace pack {

// Every list below content/sheets/ becomes one sheet of the same name, every drawing of the lists below
// content/pictures/ a picture file of its own.
void addSheets(Packer& packer);

}
