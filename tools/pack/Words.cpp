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
        number++;
        line.erase(line.find_last_not_of(" \t\r") + 1);
        if (!line.empty() && line[line.find_first_not_of(" \t")] != '#')
            lines.push_back({ line, file + ":" + std::to_string(number) });
    }
    return lines;
}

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

std::string wordIn(const Words& words, const std::string& name, const std::string& otherwise)
{
    auto found = words.find(name);
    return found == words.end() ? otherwise : found->second;
}

float numberIn(const Words& words, const std::string& name, float otherwise)
{
    auto found = words.find(name);
    return found == words.end() ? otherwise : std::strtof(found->second.c_str(), nullptr);
}

}
