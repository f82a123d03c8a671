#pragma once

#include "tools/pack/Packer.h"
#include "tools/pack/Recipe.h"

namespace pack {

struct RigText;

// Makes skeleton, atlas and picture of every rig in content/rigs/.
void addRigs(Packer& packer);

// The parts that a rig shows at rest, without its shadow, as one drawing: "decorations/Snowman" is the rig whose path
// ends so in rigs/decorations.txt. Null when there is none.
std::optional<Recipe> rigAtRest(Job& job, const std::string& name);

// The same for one rig: a job that runs again when its own lines or its drawings change.
void addRig(Packer& packer, const RigText& rig);

}
