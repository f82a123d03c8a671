#pragma once

#include "data/minigames/MiniFishConfig.h"
#include "stage/base/Dictionary.h"

// One level of the mini-game map.
class MiniLevelConfig final : public ConfigRow<MiniLevelConfig> {
public:
    using ConfigRow::ConfigRow;

    // On the whole map, whose pages lie one above the other.
    stage::Point getMapPosition() const { return { x, y + (page - 1) * PageHeight }; }

    READ_PROPERTY(int, LevelID, id) = number("GameID", 1);
    // Levels of the card game won that open it.
    READ_PROPERTY(int, UnlockLevel, unlockLevel) = number("UnlockLevel");
    // MiniFishConfig by id; of two with the same id the later one.
    READ_PROPERTY(stage::Ref<stage::Dictionary>, AllFishDic, fish) = fishByID("Fishs");
    READ_PROPERTY(int, PageIndex, page) = number("PageIndex", 1);
    READ_PROPERTY(float, PosX, x) = real("PosX");
    READ_PROPERTY(float, PosY, y) = real("PosY");

private:
    static constexpr float PageHeight = 800;

    stage::Dictionary* fishByID(const char* key) const
    {
        auto* fish = stage::Dictionary::create();
        for (auto& config : rows<MiniFishConfig>(key))
            fish->set(config->getFishID(), config);
        return fish;
    }
};
