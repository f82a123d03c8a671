#pragma once

#include <optional>
#include <string>

namespace pack {

// The default font of labels that name none: the Latin letters and the 6763 Chinese ones of everyday texts, taken from
// a large font collection.
std::optional<std::string> everydayLetters(const std::string& collection, unsigned index);

}
