#pragma once

namespace stage {

// Whether a character belongs to the one before it, as accents, vowel signs and closing punctuation do.
bool clings(char32_t character);
// Whether a line may end between two characters: behind spaces, and anywhere in Chinese, Japanese and Thai.
bool mayBreak(char32_t before, char32_t after);

}
