#pragma once

#include "data/aquarium/DecorationConfig.h"
#include "framework/core/Record.h"

#include <algorithm>

// In the shop. A decoration in a bowl is always Listed. Not numbered like FishStatus.
enum class DecorationStatus { Locked, NotYetAnnounced, Listed };

// A kind of decoration as the player knows it, or one decoration in a bowl.
class DecorationData final : public quorvane::Record {
public:
    static DecorationData* create(DecorationsID id = 0) { return stage::pooled(new DecorationData(id)); }

    // Opens a decoration whose level is reached; true when it was locked.
    bool checkUnlockForLevel(int playerLevel);
    bool isMapEventsDecoration() const { return ::isMapEventsDecoration(id); }

    // From the configuration; null, 0 or empty for a decoration that it lacks.
    DecorationConfig* getDecorationConfig() const;
    int getPrice() const { return ask(getDecorationConfig(), &DecorationConfig::getPrice); }
    // For selling it.
    int getDiscountPrice() const { return (getPrice() + 1) / 2; }
    int getUnlockLevel() const { return ask(getDecorationConfig(), &DecorationConfig::getUnlockLevel); }
    int getBonusExpNum() const { return ask(getDecorationConfig(), &DecorationConfig::getBonusExpNum); }
    stage::Size getDecorationSizeConfig() const
    {
        return ask(getDecorationConfig(), &DecorationConfig::getDecorationSizeConfig);
    }

    // The shop's picture, and the text ids of name and description.
    static std::string getNormalFileName(DecorationsID id);
    std::string getNormalFileName() const { return getNormalFileName(id); }
    std::string getTextKey() const { return stage::format("Decoration_%d", id); }
    std::string getDesTextKey() const { return stage::format("DecorationBuy_Des%d", id); }

    // Decorations of this kind in the store, outside all bowls.
    void addSavedNum(int count) { saved = std::max(saved + count, 0); }
    void setDecorationPos(stage::Point position) { x = position.x, y = position.y; }

    // The player's size step, 1 to 5, and the scales between which the place in the bowl then decides.
    int getScaleLevelNum() const { return scaleLevel; }
    void addScaleLevelNum(int steps) { scaleLevel = std::clamp(scaleLevel + steps, 1, MaxScaleLevel); }
    float getMaxScaleLevelRate() const { return std::max(1 - 0.09f * (MaxScaleLevel - scaleLevel), 0.55f); }
    float getMinScaleLevelRate() const { return std::max(0.34f - 0.02f * (MaxScaleLevel - scaleLevel), 0.25f); }

    READ_PROPERTY(DecorationsID, DecorationsID, id);
    PROPERTY(DecorationStatus, DecorationStatus, status) = DecorationStatus::Locked;
    // Its place among the bowl's decorations, 0 outside.
    PROPERTY(int, RankIndex, slot) = 0;
    PROPERTY(FishbowlID, FishbowlID, bowl) = 0;
    // Where it stands; below 0 until the player has put it somewhere.
    PROPERTY(float, PosX, x) = -1;
    PROPERTY(float, PosY, y) = -1;
    PROPERTY(bool, IsFlipX, mirrored) = false;
    PROPERTY(float, FitScale, fitScale) = 1;
    READ_PROPERTY(int, ScaleLevel, scaleLevel) = MaxScaleLevel;
    READ_PROPERTY(int, SavedNum, saved) = 0;
    PROPERTY(bool, DidBuy, bought) = false;

private:
    explicit DecorationData(DecorationsID id)
        : id(id)
    { }
    void fields(quorvane::Fields& f) override;

    static constexpr int MaxScaleLevel = 5;
};
