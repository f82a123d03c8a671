#pragma once

#include <string>
#include <string_view>

namespace quorvane {

inline constexpr char QVAlphabet[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

class QVBase64Encode {
public:
    // On one line, padded.
    static std::string encode(std::string_view bytes);
    // Skips what is outside the alphabet, such as line breaks, and ends at the first "=". False when a single character
    // is left over there: it holds no whole byte.
    static bool decodeBase64(std::string_view text, std::string& bytes);
    // The same for who can do without: empty then, with a word on the standard output.
    static std::string decode(std::string_view text);
};

}
