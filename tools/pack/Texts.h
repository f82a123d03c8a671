#pragma once

#include "tools/pack/Packer.h"

#include <optional>

namespace pack {

// Makes the string tables from content/texts/, whose README.md describes them.
void addTexts(Packer& packer);

// The texts of one language: by table, then by id.
using Texts = std::map<std::string, std::map<std::string, std::string>>;

// The codes of all languages that content/texts/ has.
std::vector<std::string> writtenLanguages(const Packer& packer);

// Null after reporting every line that is none. `language` is a code as in "En.txt".
std::optional<Texts> readTexts(Job& job, const std::string& language);

// Drawn into pictures; the other tables go into the game.
inline const std::string PictureTexts = "Pictures";

// A text for a picture, in English where the language lacks it. Null after reporting that nobody has it.
std::optional<std::string> textOf(Job& job, const std::string& id, const std::string& language);

}
