/*
 * Converts texts from UTF-8 to code points and back.
 */
#pragma once

#include <string>
#include <string_view>

namespace pack {

std::u32string letters(std::string_view utf8);
std::string utf8(std::u32string_view letters);

}
