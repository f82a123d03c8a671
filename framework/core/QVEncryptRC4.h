#pragma once

#include <string>
#include <string_view>
#include <utility>

namespace quorvane {

// The cipher of the archives. It hides the files from curious eyes; it is no protection against anyone who has the
// program.
class QVEncryptRC4 {
public:
    // To Base64 and back. Empty without a key.
    static std::string encrypt(std::string plaintext, std::string_view key);
    static std::string decrypt(std::string_view ciphertext, std::string_view key);
};

// The bare cipher, either way. The output has room for as many bytes as the input, and may be the input. Without a key
// nothing is written.
void QVEncryptRC4RC4(
    const void* input, size_t length, const void* key, size_t keyLength, void* output, size_t* outputLength);
inline void QVEncryptRC4Swap(unsigned char* one, unsigned char* other) { std::swap(*one, *other); }

}
