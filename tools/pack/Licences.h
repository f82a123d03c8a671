#pragma once

#include "tools/pack/Packer.h"

namespace pack {

// Puts the licences of what others have made beside it.
void addLicences(Packer& packer);

// Whether a file, named as for `Job::read`, is our own or has its licence among them. A job reads no other.
bool hasLicence(const std::string& file);

}
