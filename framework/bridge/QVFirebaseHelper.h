#pragma once

#include "framework/bridge/QVJniFirebaseHelper.h"
#include "stage/base/Text.h"

namespace quorvane {

// Analytics and remote configuration. A null name sends nothing; 0 and an empty text mean that nothing is configured.
class QVFirebaseHelper {
public:
    static void postNewUserEvents() { QVFirebaseEvents("QVNewUser"); }
    static void firebaseEvents(const char* event)
    {
        if (event)
            QVFirebaseEvents(event);
    }
    static void firebasePostEvents(const char* event)
    {
        if (event)
            QVFirebasePostEvents(event);
    }
    static void firebaseMultipleEvents(const char* event, const char* parameter)
    {
        if (event && parameter)
            QVJniFirebaseMultipleEvents(event, parameter);
    }
    // Not counted in this edition.
    static void firebaseSelectContentEvents(const char*, const char*) { }

    // Only the levels of the game itself count, from 1 on.
    static void levelStart(int level)
    {
        if (level >= 1)
            QVFirebaseLevelStart(levelEvent(level).c_str());
    }
    static void levelEnd(int level, int score, bool skipScore)
    {
        if (level < 1)
            return;
        if (!skipScore)
            QVJniFirebasePostScore(level, score);
        QVFirebaseLevelEnd(levelEvent(level).c_str(), score);
    }
    static void firebasePostScore(int level, int score) { QVJniFirebasePostScore(level, score); }
    static void firebasePurchasedLevel(int level) { QVJniFirebasePurchasedLevel(level); }
    static void firebaseTaiChiTotalRevenue(const char* event, float revenue)
    {
        QVFirebasePostUserTotalRevenue(event, revenue);
    }

    static int firebaseGetIntRemoteConfigForKey(const char* key)
    {
        return QVJniFirebaseHelperRemoteConfigIntForKey(key);
    }
    static float firebaseGetFloatRemoteConfigForKey(const char* key)
    {
        return QVJniFirebaseHelperRemoteConfigFloatForKey(key);
    }
    static std::string firebaseGetStringRemoteCfgForKey(const char* key)
    {
        return QVJniFirebaseGetStringRemoteCfgForKey(key);
    }

private:
    static std::string levelEvent(int level) { return stage::format("Level_%d", level); }
};

// Purchases are not reported to the attribution service in this edition.
class QVAppsFlyerHelper {
public:
    static void trackPurchaseEvent(float, const char*) { }
};

}
