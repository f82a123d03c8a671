/*
 * Lays out one rig for each id in the subject's range in a grid over a water gradient, with a name
 * under each. The subject gives the range and, after a colon, the animation. Ids whose rigOf is
 * None are dropped before the grid is measured, so gaps in the numbering leave no empty cells.
 */
#include "tools/gallery/CastSheet.h"

#include "media/GameAnimationHelper.h"
#include "stage/loop/View.h"
#include "stage/nodes/GradientLayer.h"
#include "tools/gallery/Gallery.h"

#include <algorithm>

using namespace stage;
using namespace quorvane;

namespace gallery {

static constexpr float NameHeight = 26;
static constexpr int LastId = 3999;

Node* CastSheet::build() const
{
    int first = 1, last = LastId;
    // "29" fills one number, so last becomes 29 too. "1-54:Eat" fills both, and an empty subject
    // or ":Eat" fills none and keeps 1 to LastId.
    if (std::sscanf(subject().c_str(), "%d-%d", &first, &last) == 1)
        last = first;
    size_t colon = subject().find(':');
    std::string animation = colon == std::string::npos ? "idle" : subject().substr(colon + 1);
    std::vector<int> shown;
    for (int id = first; id <= last; id++)
        if (rigOf(id) != GameAnimationType::None)
            shown.push_back(id);

    Size window = windowSize();
    int count = int(shown.size()), columns = 1;
    auto scaleFor = [&](int across) {
        int rows = std::max(1, (count + across - 1) / across);
        return std::min(window.width / (cell.width * float(across)), window.height / (cell.height * float(rows)));
    };
    // Equal scales count as progress, so the search passes over plateaus and stops at the first
    // column that would shrink the cells.
    while (scaleFor(columns + 1) >= scaleFor(columns))
        columns++;

    auto* water = GradientLayer::create({ 0x4c, 0xc0, 0xf0, 255 }, { 0x1c, 0x84, 0xd0, 255 });
    auto sheet = Placed(Node::create()).on(water).at(0, window.height).scale(scaleFor(columns));
    for (int i = 0; i < count; i++) {
        int id = shown[size_t(i)];
        // The sheet hangs from the window's top, so rows go down into negative y.
        Point foot { cell.width * (float(i % columns) + 0.5f), -cell.height * float(i / columns + 1) };
        rig(rigOf(id), animation.c_str()).on(sheet).at(foot.x, foot.y + originHeight);
        caption(nameOf(id)).scale(0.62f).on(sheet, 1).at(foot.x, foot.y + NameHeight / 2);
    }
    return water;
}

}
