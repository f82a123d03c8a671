#pragma once

// The enciphered archives and their key texts: settings shared by the game and the packer, which writes what the game
// reads.
struct EncipheredArchive {
    const char* file;
    const char* key;
};

namespace archives {

// In the writable folder; the others are resources.
inline constexpr EncipheredArchive Save { "userdata.bin", "kHarborTidelineWord" };

inline constexpr EncipheredArchive Config { "EncryptConfig/GameConfig.bin", "kBrineLoftHarpoon" };

inline constexpr EncipheredArchive GuideLevels { "EncryptConfig/GuideLevelsConfig.bin",
    "kBrineLoftHarpoonDriftCapTrail" };
inline constexpr EncipheredArchive Levels[] = {
    { "EncryptConfig/LevelsConfig.bin", "kBrineLoftHarpoonDriftCap" },
    { "EncryptConfig/LevelsConfig2.bin", "kBrineLoftHarpoonDriftCap2" },
    { "EncryptConfig/LevelsConfig3.bin", "kBrineLoftHarpoonDriftCap3" },
    { "EncryptConfig/LevelsConfig4.bin", "kBrineLoftHarpoonDriftCap4" },
    { "EncryptConfig/LevelsConfig5.bin", "kBrineLoftHarpoonDriftCap5" },
};
inline constexpr EncipheredArchive DrawThreeLevels[] = {
    { "EncryptConfig/3CardsLevelsConfig.bin", "kBrineLoftHarpoon3MoorsDriftCap" },
    { "EncryptConfig/3CardsLevelsConfig2.bin", "kBrineLoftHarpoon3MoorsDriftCap2" },
    { "EncryptConfig/3CardsLevelsConfig3.bin", "kBrineLoftHarpoon3MoorsDriftCap3" },
};
inline constexpr EncipheredArchive DailyLevels { "EncryptConfig/ChallengedLevelConfig.bin",
    "kBrineLoftHarpoonWhirlpoolDriftCap" };

}
