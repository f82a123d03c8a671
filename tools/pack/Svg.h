#pragma once

#include "tools/pack/Picture.h"
#include "tools/pack/Recipe.h"

namespace pack {

// The start of an outermost element; attributes follow.
inline const std::string SvgStart
    = "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\"";

std::string number(float value);
std::string attribute(const std::string& name, float value);

// The outermost element of a drawing: what its tag says, and what stands between its tags.
struct SvgRoot {
    Words attributes;
    std::string body;

    explicit SvgRoot(const std::string& drawing);
    std::string text(const std::string& name) const { return wordIn(attributes, name); }
    float value(const std::string& name) const { return numberIn(attributes, name); }
};

// Several copies of one drawing in a document must not share their ids.
std::string renameIds(std::string drawing, const std::string& ending);

// Renders a whole document; null when it is no SVG.
std::optional<Picture> render(const std::string& svg, Size size, int fineness = 1);

}
