#include "data/GameConfig.h"
#include "media/GameAnimationHelper.h"
#include "stage/loop/View.h"
#include "stage/nodes/GradientLayer.h"
#include "tools/gallery/Gallery.h"

#include <algorithm>

using namespace stage;
using namespace quorvane;

namespace gallery {

static constexpr Size Cell { 236, 226 };
static constexpr float NameHeight = 26;
static constexpr int LastFish = 3999;

static Entry fish("fish", "all fish with their names; SUBJECT: 29, 1001-1020 or 1-54:Eat", [] {
    int first = 1, last = LastFish;
    if (std::sscanf(subject().c_str(), "%d-%d", &first, &last) == 1)
        last = first;
    size_t colon = subject().find(':');
    std::string animation = colon == std::string::npos ? "idle" : subject().substr(colon + 1);
    std::vector<FishConfig*> shown;
    for (int id = first; id <= last; id++)
        if (GameAnimationData::getAnimationTypeForFishType(id) != GameAnimationType::None)
            shown.push_back(gameConfig()->getFishConfigIndex(id));

    Size window = windowSize();
    int count = int(shown.size()), columns = 1;
    auto scaleFor = [&](int across) {
        int rows = std::max(1, (count + across - 1) / across);
        return std::min(window.width / (Cell.width * float(across)), window.height / (Cell.height * float(rows)));
    };
    while (scaleFor(columns + 1) >= scaleFor(columns))
        columns++;
    float scale = scaleFor(columns);

    auto* water = GradientLayer::create({ 0x4c, 0xc0, 0xf0, 255 }, { 0x1c, 0x84, 0xd0, 255 });
    auto sheet = Placed(Node::create()).on(water).at(0, window.height).scale(scale);
    for (int i = 0; i < count; i++) {
        FishConfig* config = shown[size_t(i)];
        Point foot { Cell.width * (float(i % columns) + 0.5f), -Cell.height * float(i / columns + 1) };
        rig(GameAnimationData::getAnimationTypeForFishType(config->getFishID()), animation.c_str())
            .on(sheet)
            .at(foot.x, foot.y + (Cell.height + NameHeight) / 2);
        caption(config->getTextKeyStr()).scale(0.62f).on(sheet, 1).at(foot.x, foot.y + NameHeight / 2);
    }
    return water;
});

}
