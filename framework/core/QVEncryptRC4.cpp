#include "framework/core/QVEncryptRC4.h"

#include "framework/core/QVBase64Encode.h"

#include <cstdint>
#include <iostream>
#include <numeric>

namespace quorvane {

void QVEncryptRC4::apply(std::string& bytes, std::string_view key)
{
    uint8_t state[256];
    std::iota(state, state + 256, 0);
    for (int i = 0, j = 0; i < 256; ++i) {
        j = (j + state[i] + uint8_t(key[i % key.size()])) & 255;
        std::swap(state[i], state[j]);
    }
    uint8_t i = 0, j = 0;
    for (char& byte : bytes) {
        uint8_t a = state[++i];
        j += a;
        uint8_t b = state[j];
        state[i] = b;
        state[j] = a;
        byte ^= char(state[uint8_t(a + b)]);
    }
}

std::string QVEncryptRC4::encrypt(std::string plaintext, std::string_view key)
{
    if (key.empty())
        return {};
    apply(plaintext, key);
    return QVBase64Encode::encode(plaintext);
}

std::string QVEncryptRC4::decrypt(std::string_view ciphertext, std::string_view key)
{
    std::string bytes;
    if (key.empty())
        return bytes;
    if (QVBase64Encode::decodeBase64(ciphertext, bytes))
        apply(bytes, key);
    else
        std::cout << "Base64Utils: error decoding\n";
    return bytes;
}

}
