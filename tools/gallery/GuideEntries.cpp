#include "kit/guides/GuideLayer.h"
#include "tools/gallery/Gallery.h"

using namespace stage;

namespace gallery {

static Entry guide("GuideLayer", "a guide, by its id", [] {
    auto* bowl = overBowl();
    GuideLayer::open(GuideKind(number(2)), bowl, nullptr);
    return bowl;
});

}
