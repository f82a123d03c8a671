/*
 * Holds the text helpers for reading lists and writing property lists: cutting a file into lines
 * and a line into parts, joining, looking up words and numbers, and filling places. They keep no
 * state between calls, and only readLines needs a job, to read its file.
 */
#include "tools/pack/Words.h"

#include <sstream>

namespace pack {

std::optional<Lines> readLines(Job& job, const std::string& file)
{
    const std::string* text = job.read(file);
    if (!text)
        return std::nullopt;
    Lines lines;
    std::istringstream in(*text);
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        // Counts skipped lines too, so that messages name the line as it stands in the file.
        number++;
        // A line of blanks becomes empty here, since npos + 1 is 0. Blanks at the start stay,
        // because tables tell entries from rows by them.
        line.erase(line.find_last_not_of(" \t\r") + 1);
        if (!line.empty() && line[line.find_first_not_of(" \t")] != '#')
            lines.push_back({ line, file + ":" + std::to_string(number) });
    }
    return lines;
}

// Separators inside parentheses do not count: "a(b c) d" split at " " gives "a(b c)" and "d".
// Blank parts are dropped, the others are not trimmed. The separator must not be empty, or the
// loop would never move on.
std::vector<std::string> split(std::string_view text, std::string_view separator)
{
    std::vector<std::string> parts;
    auto add = [&](std::string_view part) {
        if (part.find_first_not_of(' ') != part.npos)
            parts.emplace_back(part);
    };
    int depth = 0;
    size_t start = 0;
    for (size_t i = 0; i < text.size();) {
        depth += (text[i] == '(') - (text[i] == ')');
        if (depth > 0 || !text.substr(i).starts_with(separator)) {
            i++;
            continue;
        }
        add(text.substr(start, i - start));
        start = i += separator.size();
    }
    add(text.substr(start));
    return parts;
}

std::string joined(const std::vector<std::string>& parts, std::string_view separator)
{
    std::string all;
    for (const std::string& part : parts)
        all.append(all.empty() ? "" : separator).append(part);
    return all;
}

std::string wordIn(const Words& words, const std::string& name, const std::string& otherwise)
{
    auto found = words.find(name);
    return found == words.end() ? otherwise : found->second;
}

float numberIn(const Words& words, const std::string& name, float otherwise)
{
    auto found = words.find(name);
    // Reads as far as the number goes: "12px" gives 12, and a word without a number gives 0.
    return found == words.end() ? otherwise : std::strtof(found->second.c_str(), nullptr);
}

std::string propertyList(const std::string& entries)
{
    return "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\"><dict>\n" + entries
        + "</dict></plist>\n";
}

std::optional<std::string> fillPlaces(
    const std::string& text, const std::function<std::optional<std::string>(const std::string& place)>& valueOf)
{
    std::string out;
    size_t from = 0;
    // With 5 for x, "A {{x}} B" becomes "A 5 B". The search goes on behind the place in the
    // original text, so places inside a value are not filled. One place without a value makes the
    // whole result null.
    for (size_t open; (open = text.find("{{", from)) != std::string::npos;) {
        size_t close = text.find("}}", open);
        auto value = valueOf(text.substr(open + 2, close - open - 2));
        if (!value)
            return std::nullopt;
        out.append(text, from, open - from).append(*value);
        from = close + 2;
    }
    return out.append(text, from);
}

}
