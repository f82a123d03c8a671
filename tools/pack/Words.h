#pragma once

#include "tools/pack/Packer.h"

#include <functional>
#include <optional>

namespace pack {

// A line of content/, and where it stands: "file:line", to begin a message with.
struct Line {
    std::string text, where;
};
using Lines = std::vector<Line>;

// The lines of a file that are neither blank nor begin with "#". Null after reporting that it is missing.
std::optional<Lines> readLines(Job& job, const std::string& file);

// The parts between separators, without the blank ones; what stands in parentheses stays together.
std::vector<std::string> split(std::string_view text, std::string_view separator);

std::string joined(const std::vector<std::string>& parts, std::string_view separator);

// What a line says word by word: "add pivot=3,4" gives { add: 1, pivot: 3,4 }.
using Words = std::map<std::string, std::string>;

std::string wordIn(const Words& words, const std::string& name, const std::string& otherwise = "");
float numberIn(const Words& words, const std::string& name, float otherwise = 0);

// The text of a property list with these entries.
std::string propertyList(const std::string& entries);

// Puts what `valueOf` answers into each "{{place}}" of a text; null as soon as it answers null.
std::optional<std::string> fillPlaces(
    const std::string& text, const std::function<std::optional<std::string>(const std::string& place)>& valueOf);

}
