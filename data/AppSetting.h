#pragma once

#include "framework/core/Property.h"
#include "framework/core/QVLanguageType.h"
#include "framework/core/Record.h"

#include <atomic>

// The player's settings.
class AppSetting final : public quorvane::Record {
public:
    static AppSetting* create() { return stage::pooled(new AppSetting); }

    bool isArabic() const { return language == quorvane::Arabic; }
    // The mini level from which ads play, from the remote configuration.
    int checkMiniGameAdStartLevel();

    bool getIsBackgroundSoundOn() const { return music; }
    void setIsBackgroundSoundOn(bool on) { lastMusic = music = on; }
    // For Java's threads: that of the settings read or changed last.
    static bool isMusicOn() { return lastMusic; }

    PROPERTY(bool, IsEffectSoundOn, effects) = true;
    PROPERTY(bool, IsLocalNotificationOn, notifications) = true;
    PROPERTY(bool, IsAutoShowLuckyBonus, showLuckyBonus) = true;
    // In force from the moment that the save is read. Unknown until the first save, which writes the device's.
    PROPERTY(quorvane::QVLanguageType, CurLanguageType, language) = quorvane::LanguageUnknown;
    // The tab of the daily challenge's calendar.
    PROPERTY(int, ChallengesSelectedIndex, challengeTab) = 0;
    PROPERTY(bool, LeftHandEnable, leftHanded) = false;
    PROPERTY(bool, AutoHintsEnable, hints) = true;
    PROPERTY(bool, QuickPlayEnable, quickPlay) = true;
    PROPERTY(bool, IsReturnGameAdsEnable, adsOnReturn) = false;
    // The offer to feed the fish for a video.
    PROPERTY(bool, IsFeedAdLayerDisplay, feedingOffer) = true;
    PROPERTY(int, MiniGameAdStartLevel, miniGameAdLevel) = 2;

private:
    void fields(quorvane::Fields& f) override;

    bool music = false;
    static std::atomic<bool> lastMusic;
};

AppSetting* appSetting();
