#include "stage/fonts/LineBreaks.h"

#include <string_view>

namespace stage {

static bool within(char32_t c, char32_t first, char32_t last) { return c >= first && c <= last; }

// Signs, kana and ideographs, not Korean, which is written with spaces.
static bool isIdeographic(char32_t c)
{
    return within(c, 0x3000, 0x30FF) || within(c, 0x3400, 0x9FFF) || within(c, 0xF900, 0xFAFF)
        || within(c, 0xFF00, 0xFFEF) || within(c, 0x20000, 0x3FFFF);
}

bool clings(char32_t c)
{
    // Thai vowels and tone marks that follow their consonant; Arabic and general combining marks; joiners.
    if (within(c, 0x0E30, 0x0E3A) || within(c, 0x0E45, 0x0E4E) || within(c, 0x0300, 0x036F) || within(c, 0x064B, 0x065F)
        || within(c, 0x200C, 0x200D) || within(c, 0xFE00, 0xFE0F) || within(c, 0x3099, 0x309C))
        return true;
    constexpr std::u32string_view closing
        = U"!%),.:;?]}…、。々〉》」』】〕ー！％），．：；？］｝～ぁぃぅぇぉっゃゅょァィゥェォッャュョ’”";
    return closing.find(c) != closing.npos;
}

bool mayBreak(char32_t before, char32_t after)
{
    if (after == U' ' || after == WordMark || clings(after))
        return false;
    if (before == U' ' || before == WordMark)
        return true;
    constexpr std::u32string_view opening = U"([{〈《「『【〔（［｛‘“";
    if (opening.find(before) != opening.npos)
        return false;
    return isIdeographic(before) || isIdeographic(after);
}

}
