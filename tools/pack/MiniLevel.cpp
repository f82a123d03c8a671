#include "tools/pack/MiniLevel.h"

#include "data/minigames/MiniLevelConfig.h"

#include <algorithm>
#include <set>

using namespace stage;

namespace pack {

static constexpr int Player = 1, Goal = 22, Scrolls = 3;

static bool isMultiplier(int id) { return id == 4 || (id >= 10 && id <= 14); }
static bool isDivider(int id) { return id >= 15 && id <= 17; }

bool hintsWin(const MiniLevelConfig& level)
{
    std::vector<const MiniFishConfig*> others;
    std::set<float> columns;
    const MiniFishConfig *self = nullptr, *princess = nullptr;
    for (const auto& entry : *level.getAllFishDic()) {
        auto* fish = static_cast<const MiniFishConfig*>(entry.value.get());
        if (fish->getFishID() == Player)
            self = fish;
        else {
            others.push_back(fish);
            columns.insert(fish->getFishPos().x);
        }
        if (fish->getFishID() == Goal)
            princess = fish;
    }
    if (!self || !princess)
        return false;

    int life = self->getLifeNum();
    float x = self->getFishPos().x;
    for (int advances = 0;;) {
        auto canEat = [&](const MiniFishConfig* fish) {
            return !isDivider(fish->getFishID()) && fish->getFishPos().x >= x && life > fish->getLifeNum();
        };
        if (advances == Scrolls && life > princess->getLifeNum())
            return true;
        auto next = std::ranges::find_if(others, canEat);
        // Only the next column has come into view.
        if (next == others.end() || *next == princess || (*next)->getFishPos().x > *columns.upper_bound(x))
            return false;
        const MiniFishConfig* fish = *next;
        others.erase(next);
        life = isMultiplier(fish->getFishID()) ? life * fish->getLifeNum() : life + fish->getLifeNum();
        advances += fish->getFishPos().x > x;
        x = fish->getFishPos().x;
    }
}

}
