/*
 * Enciphers a buffer by XOR with a keystream: the key shuffles a table of 256 bytes, which then
 * changes with every data byte.
 */
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string_view>
#include <utility>

namespace stage {

// RC4 in place; the same call enciphers and deciphers. An empty key changes nothing.
inline void rc4(std::string_view key, void* bytes, size_t size)
{
    if (key.empty())
        return;
    std::array<uint8_t, 256> state;
    for (int i = 0; i < 256; ++i)
        state[i] = uint8_t(i);
    for (int i = 0, j = 0; i < 256; ++i) {
        j = uint8_t(j + state[i] + uint8_t(key[i % key.size()]));
        std::swap(state[i], state[j]);
    }
    // Both wrap at 256 by their type. Each call starts the keystream afresh, so a buffer must not
    // be split over calls.
    uint8_t i = 0, j = 0;
    for (auto* byte = static_cast<uint8_t*>(bytes); size--; ++byte) {
        uint8_t a = state[++i], b = state[j = uint8_t(j + a)];
        state[i] = b;
        state[j] = a;
        *byte ^= state[uint8_t(a + b)];
    }
}

}
