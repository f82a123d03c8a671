#pragma once

#include "stage/base/Geometry.h"
#include "stage/draw/Texture.h"

#include <map>
#include <string>
#include <string_view>

namespace stage {

// The pictures of one or several skeletons: a text file that names texture pages and the regions on them.
class SkeletonAtlas : public Object {
public:
    struct Region {
        Texture* page;
        // Pixels of the untrimmed picture.
        Size size;
        // The drawn part, as a share of the untrimmed picture from its lower left.
        Rect part;
        // Texture coordinates of the part's lower left, lower right, upper left and upper right corner.
        Point corners[4];
    };

    // Null when the file or one of its pages is missing or damaged.
    static SkeletonAtlas* create(std::string_view file) { return make<SkeletonAtlas>(file); }
    bool init(std::string_view file);

    const Region* find(std::string_view name) const;

private:
    struct Draft;
    void add(const std::string& name, const Draft& draft);

    std::vector<Ref<Texture>> m_pages;
    std::map<std::string, Region, std::less<>> m_regions;
};

}
