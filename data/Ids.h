#pragma once

// The numbers by which saves and tables name things. The range tells the kind; each range has no gaps.

// 1 to 1000 regular, to 2000 rare, to 3000 from events, above from map events.
using FishID = int;
inline constexpr FishID RareFish = 1001, EventsFish = 2001, MapEventsFish = 3001;
constexpr bool isRareFish(FishID id) { return id >= RareFish && id < EventsFish; }
constexpr bool isEventsFish(FishID id) { return id >= EventsFish && id < MapEventsFish; }
constexpr bool isMapEventsFish(FishID id) { return id >= MapEventsFish; }

// From 1001 on those of map events, likewise for decorations.
using FishbowlID = int;
inline constexpr FishbowlID MapEventsBowl = 1001;
constexpr bool isMapEventsBowl(FishbowlID id) { return id >= MapEventsBowl; }

using DecorationsID = int;
inline constexpr DecorationsID MapEventsDecoration = 1001;
constexpr bool isMapEventsDecoration(DecorationsID id) { return id >= MapEventsDecoration; }

using CardThemesID = int;
inline constexpr CardThemesID UnderseaWorld = 1, PirateTreasure = 2, CoralIsland = 3, Farm = 4, Temple = 5, Pyramid = 6;
