/*
 * Converts between UTF-8 and code points by shifting bits, without checking the input.
 */
#include "tools/pack/fonts/Utf8.h"

namespace pack {

std::u32string letters(std::string_view utf8)
{
    std::u32string out;
    for (unsigned char byte : utf8) {
        // A leading byte opens a letter, each later one adds six bits: c3 a9 gives 3, then 3 << 6
        // | 0x29 = 0xe9. Later bytes with no letter before them are dropped.
        if (byte < 0x80)
            out += byte;
        else if (byte >= 0xc0)
            out += byte & (byte >= 0xf0 ? 0x07 : byte >= 0xe0 ? 0x0f : 0x1f);
        else if (!out.empty())
            out.back() = out.back() << 6 | (byte & 0x3f);
    }
    return out;
}

std::string utf8(std::u32string_view letters)
{
    std::string out;
    for (char32_t letter : letters) {
        int more = letter < 0x80 ? 0 : letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
        static const unsigned char first[] = { 0, 0xc0, 0xe0, 0xf0 };
        out += char(first[more] | letter >> 6 * more);
        while (more-- > 0)
            out += char(0x80 | (letter >> 6 * more & 0x3f));
    }
    return out;
}

}
