#pragma once

#include "stage/actions/Step.h"

#include <string_view>

// Scales a picture that leaves fading copies of a frame on its way: a star that flies.
class StarSpriteScale {
public:
    // The rotation is that of the copies.
    static stage::Step create(double seconds, float scale, std::string_view frame, float rotation);
};
