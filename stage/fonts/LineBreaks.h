#pragma once

namespace stage {

// Stands between the words of scripts that have no spaces, and draws nothing.
constexpr char32_t WordMark = 0x200B;

// Whether a character belongs to the one before it, as accents, vowel signs and closing punctuation do.
bool clings(char32_t character);
// Whether a line may end between two characters: behind spaces and word marks, and anywhere in Chinese and Japanese.
bool mayBreak(char32_t before, char32_t after);

}
