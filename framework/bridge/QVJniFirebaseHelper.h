/*
 * Passes analytics events and configuration requests to static methods of one Java class, found by
 * name through JavaFirebase. Reports use call() and expect no answer; requests use ask() with a
 * fallback value. The quoted names must match the Java methods, as the C++ compiler cannot check
 * them.
 */
#pragma once

#include "stage/java/JavaClass.h"

// The calls to the Java class for analytics and remote configuration; QVFirebaseHelper is the game's way to them.
inline constexpr stage::JavaClass JavaFirebase { "com/quorvane/Driftwell/QVFirebaseHelper" };

// The pointer is passed on unchecked; QVFirebaseHelper drops a null name before it gets here.
inline void QVFirebaseEvents(const char* event) { JavaFirebase.call("events", event); }
inline void QVFirebasePostEvents(const char* event) { JavaFirebase.call("firebasePostEvents", event); }
inline void QVJniFirebaseMultipleEvents(const char* event, const char* parameter)
{
    JavaFirebase.call("multipleEvents", event, parameter);
}
inline void QVFirebaseSelectContent(const char* kind, const char* item)
{
    JavaFirebase.call("selectContent", kind, item);
}
// Takes the level as an event name: QVFirebaseHelper turns 12 into "Level_12". The score and
// purchase calls below take the bare number.
inline void QVFirebaseLevelStart(const char* level) { JavaFirebase.call("levelStart", level); }
inline void QVFirebaseLevelEnd(const char* level, int score) { JavaFirebase.call("levelEnd", level, score); }
inline void QVJniFirebasePostScore(int level, int score) { JavaFirebase.call("firebasePostScore", level, score); }
inline void QVJniFirebasePurchasedLevel(int level) { JavaFirebase.call("firebasePurchasedLevel", level); }
inline void QVJniFirebaseEarnVirtualCurrency(const char* currency, int amount)
{
    JavaFirebase.call("earnVirtualCurrency", currency, amount);
}
inline void QVFirebaseSpendVirtualCurrency(const char* currency, int amount)
{
    JavaFirebase.call("spendVirtualCurrency", currency, amount);
}
inline void QVFirebasePostUserTotalRevenue(const char* event, float revenue)
{
    JavaFirebase.call("postUserTotalRevenue", event, revenue);
}

// Without a key or a value, what is configured is 0, false or empty.
inline bool QVJniFirebaseHelperRemoteConfigForKey(const char* key)
{
    // A null key stops at the && and gives false without a call to Java.
    return key && JavaFirebase.ask("getBooleanFirebaseRemoteConfig", false, key);
}
inline int QVJniFirebaseHelperRemoteConfigIntForKey(const char* key)
{
    return key ? JavaFirebase.ask("getIntFirebaseRemoteConfig", 0, key) : 0;
}
inline float QVJniFirebaseHelperRemoteConfigFloatForKey(const char* key)
{
    return key ? JavaFirebase.ask("getFloatFirebaseRemoteConfig", 0.0f, key) : 0;
}
inline std::string QVJniFirebaseGetStringRemoteCfgForKey(const char* key)
{
    // Both branches give a std::string, so a caller gets an empty text and never a null pointer.
    return key ? JavaFirebase.ask("getStringFirebaseRemoteConfig", std::string(), key) : std::string();
}
