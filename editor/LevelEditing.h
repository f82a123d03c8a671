#pragma once

#include "cards/LevelConfig.h"

#include <optional>

// What the editor does to a level's record.

struct CardSlot {
    CardStackIndex stack;
    int position;
    bool operator==(const CardSlot&) const = default;
};

// Each card then knows its new pile. Nothing when a slot is empty.
void exchangeCards(LevelConfig& level, CardSlot one, CardSlot other);

// The first of the 52 that the level lacks, by suit and then by number; null when it has them all.
CardConfig* firstMissingCard(const LevelConfig& level);

// The first other level that is laid out as this one was last saved, among those that are played by the same rule.
std::optional<int> findDuplicate(const LevelConfig& saved);
