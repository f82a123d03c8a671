#pragma once

#include "stage/base/Dictionary.h"
#include "tools/pack/Packer.h"

namespace pack {

// Reads a table of content/tables, which content/tables/README.md describes, into the form that the game knows: a
// dictionary of rows, or of lists. Null after reporting a fault.
stage::Ref<stage::Dictionary> readTable(Job& job, const std::string& file);

}
