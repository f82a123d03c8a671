#include "framework/core/QVEncryptRC4.h"

#include "framework/core/QVBase64Encode.h"
#include "stage/base/Rc4.h"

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

}
