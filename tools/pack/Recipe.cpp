/*
 * Reads a file of drawings into recipes. Each drawing's lines are first joined into one text of
 * layers, and only then are the braces in its name expanded, because "$1" and its like may stand
 * in any of those lines. expand calls itself for the next pair until none is left, and the first
 * fault in the file ends the reading without a result.
 */
#include "tools/pack/Recipe.h"

#include <cstdio>
#include <sstream>

namespace pack {

static void replaceAll(std::string& text, const std::string& what, const std::string& with)
{
    // Goes on behind the inserted text, so a value that contains the searched text is not replaced
    // again without end.
    for (size_t at = 0; (at = text.find(what, at)) != std::string::npos; at += with.size())
        text.replace(at, what.size(), with);
}

namespace {

// What one of the alternatives in a pair of braces puts into the name, and what "$1" then stands for.
struct Choice {
    std::string name, value;
};

}

// "{1..3,7,king=K}" gives 1, 2, 3, 7 and king, with K as the last one's value.
static std::vector<Choice> choices(const std::string& braces)
{
    // Both kinds of Chinese show the pictures of Zht.
    static const std::string Languages = "En,Zht,Ru,Vi,Th,Pt,De,Fr,Es,Pl,Ja,It,Ko,Ar";
    std::vector<Choice> all;
    std::istringstream in(braces == "languages" ? Languages : braces);
    for (std::string item; std::getline(in, item, ',');) {
        size_t equals = item.find('=');
        int first, last;
        // The equals sign is tested first, so "1..3=x" is one name and no range. A range that runs
        // backwards, like "3..1", gives no choice and so no recipe.
        if (equals != std::string::npos)
            all.push_back({ item.substr(0, equals), item.substr(equals + 1) });
        else if (std::sscanf(item.c_str(), "%d..%d", &first, &last) == 2)
            for (int i = first; i <= last; i++)
                all.push_back({ std::to_string(i), std::to_string(i) });
        else
            all.push_back({ item, item });
    }
    return all;
}

// Makes one recipe of each alternative in the name.
static void expand(const Recipe& recipe, int pair, std::vector<Recipe>& out)
{
    size_t open = recipe.name.find('{'), close = recipe.name.find('}', open);
    if (open == std::string::npos || close == std::string::npos)
        return out.push_back(recipe);
    for (const Choice& choice : choices(recipe.name.substr(open + 1, close - open - 1))) {
        // "fish{1..2}_{a,b}" gives fish1_a, fish1_b, fish2_a and fish2_b, in this order, with "$1"
        // as the number and "$2" as the letter.
        Recipe one = recipe;
        one.name.replace(open, close - open + 1, choice.name);
        replaceAll(one.text, "$" + std::to_string(pair), choice.value);
        expand(one, pair + 1, out);
    }
}

std::optional<std::vector<Recipe>> recipes(Job& job, const std::string& file)
{
    auto lines = readLines(job, file);
    if (!lines)
        return std::nullopt;
    std::vector<Recipe> written, out;
    for (const auto& [line, where] : *lines) {
        if (size_t start = line.find_first_not_of(" \t"); start > 0) {
            if (written.empty()) {
                job.fail(where + ": a layer before the first drawing");
                return std::nullopt;
            }
            // More words for the layer above, or another layer.
            std::string& layers = written.back().text;
            // An equals sign before the first blank means more words: "at=3,4 turn=5" is joined
            // with a blank, while "shell at=3,4" starts a layer and is joined with " + ".
            bool words = line.find('=') < line.find(' ', start);
            layers += (layers.empty() ? "" : words ? " " : " + ") + line.substr(start);
            continue;
        }
        Recipe recipe;
        recipe.where = where;
        std::istringstream words(line);
        std::string size;
        words >> recipe.name >> size;
        // "auto" is let through without numbers and leaves the size as the recipe began with it.
        if (std::sscanf(size.c_str(), "%fx%f", &recipe.size.width, &recipe.size.height) != 2 && size != "auto") {
            job.fail(where + ": no size after '" + recipe.name + "'");
            return std::nullopt;
        }
        // The line may end after the size; the text then stays empty, and the first indented line
        // is added without a separator.
        std::getline(words >> std::ws, recipe.text);
        written.push_back(recipe);
    }
    for (const Recipe& recipe : written)
        expand(recipe, 1, out);
    return out;
}

}
