#pragma once

#include "cards/CardConfig.h"
#include "data/ConfigRow.h"

// One step of a tutorial.
class GuideStepConfig final : public ConfigRow<GuideStepConfig> {
public:
    using Cards = std::vector<stage::Ref<CardConfig>>;

    using ConfigRow::ConfigRow;
    static GuideStepConfig* create(const stage::Dictionary* row) { return build(row); }

    // The cards that the player is led to touch, in order.
    const Cards& getTouchPoints() const { return touchPoints; }
    // Null past the end.
    CardConfig* getCardConfigForIndex(int index) const { return stage::itemAt(touchPoints, index); }

    READ_PROPERTY(int, StepType, type) = number("Type");
    // The id of its message in the guide's texts; empty for a step without one.
    READ_PROPERTY(std::string, TextKey, textKey) = text("TextKey");

private:
    Cards cards(const char* key) const;

    Cards touchPoints = cards("TouchPoints");
};
