#include "framework/core/QVEncryptRC4.h"

#include "framework/core/QVBase64Encode.h"
#include "stage/base/Rc4.h"

#include <cstring>

namespace quorvane {

std::string QVEncryptRC4::encrypt(std::string plaintext, std::string_view key)
{
    if (key.empty())
        return {};
    stage::rc4(key, plaintext.data(), plaintext.size());
    return QVBase64Encode::encode(plaintext);
}

std::string QVEncryptRC4::decrypt(std::string_view ciphertext, std::string_view key)
{
    if (key.empty())
        return {};
    std::string bytes = QVBase64Encode::decode(ciphertext);
    stage::rc4(key, bytes.data(), bytes.size());
    return bytes;
}

void QVEncryptRC4RC4(
    const void* input, size_t length, const void* key, size_t keyLength, void* output, size_t* outputLength)
{
    if (!keyLength)
        length = 0;
    if (length) {
        std::memmove(output, input, length);
        stage::rc4({ static_cast<const char*>(key), keyLength }, output, length);
    }
    if (outputLength)
        *outputLength = length;
}

}
