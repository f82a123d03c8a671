#pragma once

#include <string>
#include <string_view>

namespace quorvane {

// The cipher of the archives. It hides the files from curious eyes; it is no protection against anyone who has the
// program.
class QVEncryptRC4 {
public:
    // To Base64 and back. Empty without a key.
    static std::string encrypt(std::string plaintext, std::string_view key);
    static std::string decrypt(std::string_view ciphertext, std::string_view key);
};

}
