#pragma once

// What one room posts for others to hear. News of a single widget or service is named beside it.

// Each by the screen that has changed the amount.
inline constexpr char kGoldNumDidChanged[] = "GoldNumDidChanged";
inline constexpr char kShellNumDidChanged[] = "ShellNumDidChanged";
inline constexpr char kCrystalNumDidChanged[] = "CrystalNumDidChanged";
inline constexpr char kBombNumDidChanged[] = "BombNumDidChanged";
// A payment was more than the purse held, and has only emptied it. Every screen asks first, so this tells of a fault.
inline constexpr char kNotificationOverdraft[] = "Overdraft";

// Another bowl is in use.
inline constexpr char kGameBgDidChanged[] = "GameBgDidChanged";
// With the FishSprite.
inline constexpr char kDidTouchedFish[] = "DidTouchedFish";
// With the bowl's id in a QVNumber.
inline constexpr char kDidTouchedFishnet[] = "DidTouchedFishnet";

inline constexpr char kCardThemesDidChanged[] = "CardThemesDidChanged";
inline constexpr char kLeftHandedChanged[] = "LeftHandedChanged";
inline constexpr char kAutoHintsChanged[] = "AutoHintsChanged";
// The direction of reading may have changed.
inline constexpr char kAlignmentChanged[] = "AlignmentChanged";

// The player is back from the background.
inline constexpr char kDisplayGamePause[] = "DisplayGamePause";
