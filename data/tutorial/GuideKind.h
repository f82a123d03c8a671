#pragma once

#include "data/tutorial/GuideConfig.h"

// The guides, by their ids in tables/Guide.txt.
enum class GuideKind : GuideID {
    HowToPlay = 1,
    Welcome,
    FirstFish,
    Play,
    Decorations,
    MiniGame = 8,
    SecondFish,
    Fishbowls,
    NoRoomForFish,
    Rescue,
    Cannon,
    NoRoomForDecoration,
    MapEventsBowl,
    MapEventsShop,
};
