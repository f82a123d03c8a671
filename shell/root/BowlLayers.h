#pragma once

// What lies over what in the root scene. Decorations stand at 1000 and below, by their depth.
enum BowlLayer {
    BackgroundZ = 0,
    FarFishZ = 1004,
    LightZ = 1005,
    NearFishZ = 1006,
    NewcomerZ = 1056,
    NewcomerEffectZ = 1057,
    HubZ = 1200,
    GameZ = 1201,
    RescueZ = 1202,
    // On its way into the hub's bar.
    StoredDecorationZ = 1201,
};

// Plays over a bought fish, and at the foot of a bought decoration.
inline constexpr char NewcomerEffect[] = "GameEffect/Fish/NewFishBonus/NewFishBonus";
