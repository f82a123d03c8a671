/*
 * Saves the player's settings and applies the language as it passes through. A copy of the music
 * switch is kept in an atomic, which other threads can read without touching the record.
 */
#include "data/AppSetting.h"

#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/core/Fields.h"
#include "framework/core/QVLanguageHelper.h"

using namespace quorvane;

std::atomic<bool> AppSetting::lastMusic = false;

void AppSetting::fields(Fields& f)
{
    // Settles the language before it is written, so the save does not hold LanguageUnknown for
    // lack of a choice.
    if (f.writing() && language == LanguageUnknown)
        language = QVLanguageHelper::getCurrentLanguage();
    f("isBackgroundSoundOn", music);
    // Must follow the line above, which may have just read a new value.
    lastMusic = music;
    f("isEffectSoundOn", effects);
    f("isLocalNotificationOn", notifications);
    f("LeftHandEnable", leftHanded);
    f("AutoHintsEnable", hints);
    f("IsReturnGameAdsEnable", adsOnReturn, true);
    f("IsFeedAdLayerDisplay", feedingOffer);
    f("QuickPlayEnable", quickPlay);
    f("CurLanguageType", language);
    if (f.reading() && language != LanguageUnknown)
        QVLanguageHelper::setCurrentLanguage(language);
}

int AppSetting::checkMiniGameAdStartLevel()
{
    return miniGameAdLevel = QVFirebaseHelper::firebaseGetIntRemoteConfigForKey("MiniGameAdStartLevel");
}
