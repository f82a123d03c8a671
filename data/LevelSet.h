#pragma once

#include "data/ArchiveKeys.h"
#include "stage/base/Text.h"

#include <span>

// The levels of one archive: their ids, where they lie in it, and the folder of their sources.
struct LevelSet {
    EncipheredArchive archive;
    const char* section;
    const char* folder;
    int first;
    int last;

    bool holds(int levelID) const { return levelID >= first && levelID <= last; }
    std::string source(int levelID) const { return stage::format("GameConfig/%s/Level_%d.plist", folder, levelID); }
};

namespace levelsets {

inline constexpr LevelSet All[] = {
    { archives::GuideLevels, "LevelsConfig", "Levels", 0, 0 },
    { archives::Levels[0], "LevelsConfig", "Levels", 1, 300 },
    { archives::Levels[1], "LevelsConfig", "Levels", 301, 600 },
    { archives::Levels[2], "LevelsConfig", "Levels", 601, 900 },
    { archives::Levels[3], "LevelsConfig", "Levels", 901, 1200 },
    { archives::Levels[4], "LevelsConfig", "Levels", 1201, 1565 },
    { archives::DrawThreeLevels[0], "ThreeCardsLevelsConfig", "Levels3Cards", 10001, 10250 },
    { archives::DrawThreeLevels[1], "ThreeCardsLevelsConfig", "Levels3Cards", 10251, 10500 },
    { archives::DrawThreeLevels[2], "ThreeCardsLevelsConfig", "Levels3Cards", 10501, 10760 },
    { archives::DailyLevels, "ChallengedLevelConfig", "DailyChallenge", 20001, 20371 },
};
inline constexpr const LevelSet& Tutorial = All[0];
inline constexpr std::span DrawOne { All + 1, 5 };
inline constexpr std::span DrawThree { All + 6, 3 };
inline constexpr const LevelSet& Daily = All[9];

// In the first draw-one archive: other layouts of its first levels for some countries.
inline constexpr char Replacements[] = "LevelConfigBackups";

}
