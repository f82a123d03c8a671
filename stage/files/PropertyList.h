#pragma once

#include "stage/base/Dictionary.h"

#include <string>
#include <string_view>

namespace stage {

// Reads an XML property list whose root is a dictionary. Every scalar arrives as a Text: numbers as written, true and
// false as "1" and "0". Null when the file is missing, damaged or has another root.
Dictionary* readPropertyList(std::string_view name);
Dictionary* parsePropertyList(std::string_view xml);
// The same on any thread, without the frame's pool.
Ref<Dictionary> loadPropertyList(std::string_view name);

// Texts are escaped, number objects written by their kind, int keys as decimal text.
std::string propertyListText(const Dictionary* dictionary);
bool writePropertyList(const Dictionary* dictionary, const std::string& path);

}
