/*
 * Encodes bytes as Base64 text and decodes such text through a reverse table built at compile
 * time. Decoding takes whole groups of four quickly and falls back to single characters around
 * line breaks and padding.
 */
#include "framework/core/QVBase64Encode.h"

#include <SDL_log.h>
#include <array>
#include <cstdint>

namespace quorvane {

using Byte = unsigned char;

static constexpr int Outside = -1;

// The six bits of each character.
static constexpr auto Values = [] {
    std::array<int, 256> values;
    values.fill(Outside);
    for (int i = 0; i < 64; ++i)
        values[Byte(QVAlphabet[i])] = i;
    return values;
}();

std::string QVBase64Encode::encode(std::string_view bytes)
{
    // Every started group of three takes four characters: 4 bytes give (4 + 2) / 3 * 4 = 8. The
    // text begins as all "=", so the padding is already there.
    std::string text((bytes.size() + 2) / 3 * 4, '=');
    char* out = text.data();
    auto put = [&](uint32_t group, int characters) {
        for (int shift = 18; characters > 0; --characters, shift -= 6)
            *out++ = QVAlphabet[group >> shift & 63];
    };
    size_t at = 0;
    for (; at + 3 <= bytes.size(); at += 3)
        put(Byte(bytes[at]) << 16 | Byte(bytes[at + 1]) << 8 | Byte(bytes[at + 2]), 4);
    // One byte left over gives two characters, two bytes give three.
    if (size_t rest = bytes.size() - at)
        put(Byte(bytes[at]) << 16 | (rest == 2 ? Byte(bytes[at + 1]) << 8 : 0), int(rest) + 1);
    return text;
}

bool QVBase64Encode::decodeBase64(std::string_view text, std::string& bytes)
{
    // Room for the most that can come out; the end cuts it to size.
    bytes.resize(text.size() / 4 * 3 + 3);
    char* out = bytes.data();
    auto value = [&](size_t i) { return Values[Byte(text[i])]; };

    // Four characters at a time; what stands between them goes through the slower steps below.
    int group = 0, held = 0;
    size_t at = 0;
    bool valid = true;
    while (at < text.size()) {
        if (held == 0 && at + 4 <= text.size()) {
            // Outside is -1, and its sign bit survives the shifts and the ors, so one bad
            // character makes the whole number negative. Four good ones fill only 24 bits.
            int four = value(at) << 18 | value(at + 1) << 12 | value(at + 2) << 6 | value(at + 3);
            if (four >= 0) {
                *out++ = char(four >> 16);
                *out++ = char(four >> 8);
                *out++ = char(four);
                at += 4;
                continue;
            }
        }
        if (text[at] == '=') {
            if (held == 1) {
                SDL_Log("base64Decode: encoding incomplete: at least 2 bits missing");
                valid = false;
            }
            // Two characters hold 12 bits, 4 of them spare; three hold 18, so the bytes start at
            // bits 10 and 2.
            if (held >= 2)
                *out++ = char(group >> (held == 2 ? 4 : 10));
            if (held == 3)
                *out++ = char(group >> 2);
            break;
        }
        int six = value(at++);
        if (six == Outside)
            continue;
        group = group << 6 | six;
        if (++held == 4) {
            *out++ = char(group >> 16);
            *out++ = char(group >> 8);
            *out++ = char(group);
            group = held = 0;
        }
    }
    bytes.resize(valid ? size_t(out - bytes.data()) : 0);
    return valid;
}

std::string QVBase64Encode::decode(std::string_view text)
{
    std::string bytes;
    if (!decodeBase64(text, bytes))
        SDL_Log("Base64Utils: error decoding");
    return bytes;
}

}
