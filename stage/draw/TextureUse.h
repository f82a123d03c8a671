#pragma once

#include <cstddef>

namespace stage {

// The textures that are alive, and what they take on the graphics card once they have been drawn.
struct TextureUse {
    int count = 0;
    size_t bytes = 0;
};
const TextureUse& textureUse();

// Pictures and rigs are kept after their last use, so that a screen opens quickly the next time. Once the textures have
// outgrown their budget, all that nothing shows is let go: the loop calls this between frames.
void keepTexturesInBudget();
// For a cache that holds textures and lives as long as the program: how it lets go of them.
void whenOverBudget(void (*letGo)());

}
