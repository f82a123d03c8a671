#pragma once

#include "framework/core/Property.h"
#include "framework/core/Record.h"

#include <algorithm>
#include <array>

// What the app keeps about itself: its version, when to ask for a rating, removed ads, the ad revenue of the day.
class AppInfo final : public quorvane::Record {
public:
    static AppInfo* create() { return stage::pooled(new AppInfo); }

    // The version that ran last, and the one that runs.
    const std::string& localAppVersion() const { return version; }
    static std::string currentAppVersion();
    static std::string appName();
    // True when another version ran last.
    bool updateVersion();

    // Whether to ask for a rating after so many levels won. Two prompts with steps of their own.
    bool checkShowRateUs(int levelsWon) const { return !didRate && levelsWon && levelsWon == rateLevel; }
    void setNextShowRateUsLevelIndex();
    bool checkDisplayRateUsAvaible(int levelsWon) const;
    void setNextAutoDisplayRateUsNum() { nextRateLevel += 14; }
    void setShowRatePlayTimes(int games) { rateAfterGames = std::min(games, 20); }

    // Starts a new day of ad revenue; true at the first call of a day.
    bool checkUserStartGameTime();
    // Reports the sum, and each threshold that the day has reached.
    void addUserAdRevenue(double revenue);
    void resetTotalAdsRevenue() { unreportedRevenue = 0; }
    // The thresholds from the remote configuration.
    void getTaiChiOneDayTopData();
    // From the remote configuration, else from the device.
    int getUserCountryTypeOnlineCfg();

    PROPERTY(bool, DidRate, didRate) = false;
    // For the prompt of the Java side.
    READ_PROPERTY(int, ShowRatePlayTimes, rateAfterGames) = 5;
    PROPERTY(int, PlayGameTimes, gamesForRating) = 0;
    PROPERTY(bool, DidRemoveAd, removedAds) = false;
    PROPERTY(bool, IsNewUser, newUser) = true;
    PROPERTY(bool, NewUserDataPost, reportedNewUser) = false;
    PROPERTY(int, UserCountryType, country) = 0;

private:
    // The share of players that earns at least so much a day.
    struct Threshold {
        int percent;
        float revenue;
        bool reached = false;
    };

    void fields(quorvane::Fields& f) override;

    std::string version;
    int rateLevel = 20;
    int rateStep = 10;
    int nextRateLevel = 9;
    double dayEnd = 0;
    float dayRevenue = 0;
    float unreportedRevenue = 0;
    std::array<Threshold, 5> thresholds { { { 10, 5 }, { 20, 4 }, { 30, 3 }, { 40, 2 }, { 50, 1 } } };
};

AppInfo* appInfo();
