#pragma once

#include "stage/base/Geometry.h"

#include <array>
#include <span>

// The buttons of the top bar.
enum class MainTopItem {
    Settings,
    Gold,
    Collection,
    OceanPass,
    LuckyCard = 5,
    Themes,
    SpecialSale,
    Penguin,
    Frog = 10,
    EndlessTreasure,
    SeaMonster,
    MapEventsShop,
};

// What tells one event's icon from another. What an event does not have is left out.
struct EventIcon {
    // What won levels pay into it: three of these pop up beside the icon and jump in.
    struct Gain {
        const char* picture = nullptr;
        // From the middle of the icon's left edge.
        std::array<stage::Point, 3> places {};
        stage::Point amountOffset { -15, -15 };
        double delay = 0.1;
        uint8_t opacity = 0;
        bool chimes = true;
        int (*pending)() = nullptr;
        // As they set off.
        void (*take)() = nullptr;
    };

    MainTopItem item;
    // A rig's files and what it plays, or else a picture.
    const char* look;
    const char* animation = "idle";
    // Asking moves the event's cycle on.
    bool (*isOpen)() = nullptr;
    // Whether the entry chain has yet to start it. It gets its icon then.
    bool (*awaitsStart)() = nullptr;
    // After a look at the event or its end: whether it is still shown. Hidden it keeps its row. Without this an icon
    // comes and goes with its event.
    bool (*stays)() = nullptr;
    // Whether it has a red dot.
    bool (*hasNews)() = nullptr;

    // In seconds since 1970. Once it has passed, expire() closes the event.
    double (*end)() = nullptr;
    void (*expire)() = nullptr;
    double clockInterval = 1;
    bool showsTime = false;
    bool reportsEnd = true;

    Gain gain {};
};

std::span<const EventIcon> eventIcons();
// Null for a button that is no event's.
const EventIcon* eventIcon(MainTopItem item);
