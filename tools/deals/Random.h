#pragma once

#include <cstdint>

namespace deals {

// Written out, since a library's generators may answer differently from one version to the next, and a seed has to mean
// the same deal for ever.
struct Random {
    uint64_t state;

    static uint64_t mixed(uint64_t z)
    {
        z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
        z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
        return z ^ (z >> 31);
    }
    int below(int end) { return int(mixed(state += 0x9e3779b97f4a7c15) % uint64_t(end)); }
};

}
