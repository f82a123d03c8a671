/*
 * Saves the app's own record and decides when to ask for a rating and when to report ad revenue.
 * Each amount goes into two sums: the day's, which is compared with the thresholds, and an
 * unreported one, which is sent and restarted once it reaches 0.01. checkUserStartGameTime begins
 * the day by clearing its sum and marks, but leaves the unreported sum to run on.
 */
#include "data/AppInfo.h"

#include "data/Ends.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/bridge/QVGameCommon.h"
#include "framework/core/Fields.h"
#include "stage/base/Text.h"

#include <cmath>
#include <ranges>

using namespace quorvane;
using stage::format;

void AppInfo::fields(Fields& f)
{
    f("localAppVersion", version, "1.0.0");
    f("didRate", didRate);
    f("RateUsLevelIndex", rateLevel);
    f("DelayLevelIndex", rateStep);
    f("showRatePlayTimes", rateAfterGames);
    f("playGameTimes", gamesForRating);
    f("didRemoveAd", removedAds);
    f("IsNewUser", newUser, false);
    f("NextRateUsNum", nextRateLevel);
    f("LocalCoolTime", dayEnd);
    f("OneDayRevenue", dayRevenue);
    f("TotalAdsRevenue", unreportedRevenue);
    // The keys are built from the percentages, as in "OneDayTop10", so changing a percentage loses
    // what was saved under the old one.
    for (auto& threshold : thresholds)
        f(format("OneDayTop%d", threshold.percent), threshold.revenue);
    for (auto& threshold : thresholds)
        f(format("DidPostTop%d", threshold.percent), threshold.reached);
    f("UserCountryType", country);
}

std::string AppInfo::currentAppVersion() { return QVGameCommon::getAppVersion(); }
std::string AppInfo::appName() { return QVGameCommon::getAppName(); }

bool AppInfo::updateVersion()
{
    // The exchange stores the running version, so a second call in the same run returns false.
    std::string last = std::exchange(version, currentAppVersion());
    return last != version;
}

void AppInfo::setNextShowRateUsLevelIndex()
{
    // From 20 the prompts move to 30, 41 and 53, as the step grows by one each time up to 35.
    rateLevel += rateStep;
    rateStep = std::min(rateStep + 1, 35);
}

bool AppInfo::checkDisplayRateUsAvaible(int levelsWon) const
{
    return !didRate && levelsWon == nextRateLevel && QVGameCommon::isInitiativeInviteRateUs();
}

bool AppInfo::checkUserStartGameTime()
{
    // dayEnd starts at 0, so the first call begins a day. An end more than 25 hours ahead counts
    // as passed too.
    if (!hasPassed(dayEnd, LongestDay))
        return false;
    dayEnd = midnight(stage::wallTime());
    dayRevenue = 0;
    for (auto& threshold : thresholds)
        threshold.reached = false;
    return true;
}

void AppInfo::addUserAdRevenue(double revenue)
{
    // An infinity or NaN would stay in both sums for good.
    if (!std::isfinite(float(revenue)))
        return;
    dayRevenue = std::max(0.0f, float(dayRevenue + revenue));
    // The lowest one first. The higher ones are not looked at before it is reached.
    if (dayRevenue >= thresholds.back().revenue) {
        for (auto& threshold : std::views::reverse(thresholds)) {
            // The comparison must come first, or the exchange would mark thresholds not yet
            // reached. With the default figures, a day's sum going from 0.9 to 3.2 reports 50, 40
            // and 30 percent, once each.
            if (dayRevenue >= threshold.revenue && !std::exchange(threshold.reached, true)) {
                QVFirebaseHelper::firebaseTaiChiTotalRevenue(
                    format("AdLTV_OneDay_Top%dPercent", threshold.percent).c_str(), dayRevenue);
            }
        }
    }
    unreportedRevenue = std::max(0.0f, float(unreportedRevenue + revenue));
    if (unreportedRevenue >= 0.01f) {
        QVFirebaseHelper::firebaseTaiChiTotalRevenue("Total_Ads_Revenue_001", unreportedRevenue);
        resetTotalAdsRevenue();
    }
}

void AppInfo::getTaiChiOneDayTopData()
{
    for (auto& threshold : thresholds) {
        float revenue = QVFirebaseHelper::firebaseGetFloatRemoteConfigForKey(
            format("TaiChi_Top%dPercent", threshold.percent).c_str());
        // Zero or less keeps the threshold as it was.
        if (revenue > 0)
            threshold.revenue = revenue;
    }
}

int AppInfo::getUserCountryTypeOnlineCfg()
{
    country = QVFirebaseHelper::firebaseGetIntRemoteConfigForKey("QVCountryCode");
    if (!country)
        country = QVGameCommon::getLocalCountryCode();
    return country;
}
