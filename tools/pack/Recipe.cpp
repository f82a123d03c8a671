#include "tools/pack/Recipe.h"

#include <cstdio>
#include <sstream>

namespace pack {

static void replaceAll(std::string& text, const std::string& what, const std::string& with)
{
    for (size_t at = 0; (at = text.find(what, at)) != std::string::npos; at += with.size())
        text.replace(at, what.size(), with);
}

// "{1..3}" and "{a,b,c}" in a name make one recipe of each value; "$1" stands for the value of the first pair of
// braces in the recipe's text.
static void expand(const Recipe& recipe, int group, std::vector<Recipe>& out)
{
    size_t open = recipe.name.find('{'), close = recipe.name.find('}', open);
    if (open == std::string::npos || close == std::string::npos)
        return out.push_back(recipe);
    std::string inside = recipe.name.substr(open + 1, close - open - 1);
    std::vector<std::string> values;
    int first, last;
    if (std::sscanf(inside.c_str(), "%d..%d", &first, &last) == 2) {
        for (int i = first; i <= last; i++)
            values.push_back(std::to_string(i));
    } else {
        std::istringstream in(inside);
        for (std::string value; std::getline(in, value, ',');)
            values.push_back(value);
    }
    for (const std::string& value : values) {
        Recipe one = recipe;
        one.name.replace(open, close - open + 1, value);
        replaceAll(one.text, "$" + std::to_string(group), value);
        expand(one, group + 1, out);
    }
}

std::optional<std::vector<Recipe>> recipes(Job& job, const std::string& file)
{
    const std::string* text = job.read(file);
    if (!text)
        return std::nullopt;
    std::vector<Recipe> written, out;
    std::istringstream in(*text);
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        number++;
        size_t start = line.find_first_not_of(" \t");
        if (start == std::string::npos || line[start] == '#')
            continue;
        std::string where = file + ":" + std::to_string(number);
        if (start > 0) {
            if (written.empty()) {
                job.fail(where + ": a layer before the first drawing");
                return std::nullopt;
            }
            std::string& layers = written.back().text;
            layers += (layers.empty() ? "" : " + ") + line.substr(start);
            continue;
        }
        Recipe recipe;
        recipe.where = where;
        std::istringstream words(line);
        std::string size;
        words >> recipe.name >> size;
        if (std::sscanf(size.c_str(), "%fx%f", &recipe.size.width, &recipe.size.height) != 2
            && std::sscanf(size.c_str(), "x%f", &recipe.size.height) != 1) {
            job.fail(where + ": no size after '" + recipe.name + "'");
            return std::nullopt;
        }
        std::getline(words >> std::ws, recipe.text);
        written.push_back(recipe);
    }
    for (const Recipe& recipe : written)
        expand(recipe, 1, out);
    return out;
}

}
