#pragma once

namespace stage {

// The C library's generator, 0 to 2^31 - 1. The game seeds it; the stage itself draws nothing from it.
int randomNumber();
void seedRandom(unsigned seed);
bool isRandomSeeded();

}
