#pragma once

#include <algorithm>
#include <array>

// What the bottom bar reports: the five tabs, and four commands that never become the open tab.
enum class MainBottomItemType {
    None,
    Fishbowls,
    FishShop,
    Play,
    DailyChallenge,
    MiniGames,
    Feed,
    FeedVideo,
    LoadingTip,
    ChallengeLockedTip,
};

struct Tab {
    MainBottomItemType type;
    const char* closed;
    const char* open;
    const char* textId;
};

// From left to right.
inline constexpr std::array<Tab, 5> Tabs { {
    { MainBottomItemType::Fishbowls, "MainMenu/fishbowlBtn.png", "MainMenu/fishbowlBtnSelected.png",
        "Home_Aquarium_Btn" },
    { MainBottomItemType::FishShop, "MainMenu/fishBtn.png", "MainMenu/fishBtnSelected.png", "Home_Fish_Btn" },
    { MainBottomItemType::Play, "MainMenu/play.png", "MainMenu/playSelected.png", "Home_Home_Btn" },
    { MainBottomItemType::MiniGames, "MainMenu/mini.png", "MainMenu/miniSelected.png", "Home_Mini_Btn" },
    { MainBottomItemType::DailyChallenge, "MainMenu/dailyChallenged.png", "MainMenu/dailyChallengedSelected.png",
        "Home_Daily_Btn" },
} };

// Its place in that row; -1 for what is no tab.
constexpr int tabIndex(MainBottomItemType type)
{
    auto tab = std::ranges::find(Tabs, type, &Tab::type);
    return tab == Tabs.end() ? -1 : int(tab - Tabs.begin());
}

// The daily challenge opens after so many levels won.
inline constexpr int GamesForDailyChallenge = 3;
