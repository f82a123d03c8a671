#pragma once

#include "tools/pack/Recipe.h"

namespace pack {

// The words of a layer that place its drawing or change it as a whole, as content/README.md lists them.
class Placing {
public:
    static bool has(const std::string& word);

    Words words;

    // The size that a template should take, before `scale`; nothing when neither words nor canvas say it.
    Size wanted(const Size* canvas) const;

    // Puts a drawing onto the canvas. Without a canvas it stays where its own outermost element says, unless the words
    // say otherwise. `copy` makes its ids its own.
    std::string place(std::string drawing, const Size* canvas, const std::string& copy) const;

private:
    bool on(const std::string& word) const { return words.contains(word); }
    std::string recoloured(const std::string& drawing) const;
    std::string withEffects(std::string drawing, stage::Point middle, Size size, const std::string& copy) const;
};

}
