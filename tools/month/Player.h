#pragma once

#include "data/GameUser.h"
#include "events/Prize.h"

#include <map>
#include <string>
#include <vector>

class Ware;

namespace month {

struct Habits {
    int winsADay = 6;
    bool drawsThree = false;
    bool watchesVideos = true;
    // The package that he buys every week, or none.
    std::string weeklyPurchase = {};
};

// What one day brought.
struct DayReport {
    int level = 0;
    // Gold by its source.
    std::map<std::string, int> earned;
    int spent = 0;
    int gold = 0, shells = 0, crystals = 0;
    int stars = 0, bowls = 0, fish = 0, decorations = 0;
    std::vector<std::string> news;
};

// Plays the game's records as its screens do, in the same order, without a screen: wins levels, takes every reward,
// and spends what he has on the aquarium. The clock is his; every day is a new run of the game.
class Player {
public:
    explicit Player(Habits habits)
        : m_habits(std::move(habits))
    { }

    DayReport playDay();

private:
    void start();
    void winLevel(LevelType type);
    void winDailyChallenge();
    void visitHub();

    void takeSevenDayBonus();
    void climbCollection();
    void fillOceanPass();
    void rollDice();
    void fightSeaMonster();
    void watchForTheFrog();
    void takeTreasure();
    void visitCrystalShop();
    void winMiniLevel();
    void buyWeeklyPackage();

    void announceUnlocks();
    void decorate();
    bool buy(const Ware& ware);
    bool buyFish(FishID first, int count);
    bool buyDecoration();
    void showStars();

    void earn(const std::string& source, int gold, int shells = 0);
    void count(const std::string& source, Prize paid);
    void tell(std::string news) { m_report.news.push_back(std::move(news)); }

    Habits m_habits;
    int m_days = 0;
    DayReport m_report;
};

// One line for each day, as designers read it.
std::string table(const std::vector<DayReport>& days);

}
