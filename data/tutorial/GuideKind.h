#pragma once

#include "data/tutorial/GuideConfig.h"

// The guides, by their ids in tables/Guide.txt.
enum class GuideKind : GuideID {
    HowToPlay = 1,
    Welcome,
    FirstFish,
    Play,
    Decorations,
    // The tables lack it.
    StartMiniGame = 7,
    MiniGame,
    SecondFish,
    Fishbowls,
    NoRoomForFish,
    Rescue,
    Cannon,
    NoRoomForDecoration,
    MapEventsBowl,
    MapEventsShop,
};
