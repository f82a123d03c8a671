#pragma once

#include "tools/pack/sounds/Score.h"

namespace pack {

constexpr int SampleRate = 44100;

// Left and right in turn, -1 to 1.
using Wave = std::vector<float>;

Wave render(const Sound& sound);

// How loud a wave seems at its loudest moment, in decibels: the strongest 0.1 s as the ear weighs it.
float loudness(const Wave& wave);

}
