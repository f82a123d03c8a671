#pragma once

#include "tools/pack/Picture.h"
#include "tools/pack/Recipe.h"

namespace pack {

struct Label;
struct Outline;
class LabelStyle;

// Turns recipes into SVG and pixels. One object serves one job; any number of them may work at once.
class Drawings {
public:
    explicit Drawings(Job& job)
        : m_job(job)
    { }

    // Null after reporting a fault. `margin`: pixels on all sides that are drawn as well.
    std::optional<Picture> draw(Recipe recipe, int fineness = 1, int margin = 0);

    // The same as a whole SVG document; completes the recipe's size.
    std::optional<std::string> svg(Recipe& recipe, int margin = 0);

    // Adds the words of a list as recipes have them: "em=40 ink-blue", the second being a set.
    bool addWordList(const std::string& list, Words& words);

private:
    std::optional<std::string> layers(const std::string& text, const Words& words, const Size* canvas);
    std::optional<std::string> layer(const std::vector<std::string>& parts, Words words, const Size* canvas);
    std::optional<std::string> source(const std::string& name, const Words& words);
    std::optional<std::string> value(const std::string& place, const std::string& name, Words words);
    std::optional<std::string> fill(const std::string& text, const std::string& name, const Words& words);
    const Recipe* listed(const std::string& name);
    std::optional<std::string> emoji(const std::string& name);
    std::optional<std::string> letters(const std::string& text, const Words& words);
    std::optional<std::string> label(
        const std::string& text, Label (LabelStyle::*box)(const Outline&) const, const Words& words);
    bool addWords(const std::string& set, Words& words);
    std::nullopt_t fail(const std::string& fault);

    Job& m_job;
    std::string m_where;
    std::map<std::string, std::string> m_sets;
    std::map<std::string, std::map<std::string, Recipe>> m_lists;
    int m_copies = 0, m_depth = 0;
};

}
