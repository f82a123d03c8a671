#pragma once

#include "stage/base/Object.h"

#include <functional>

class AppInfo;
class AppSetting;
class GameUser;
class IAPInfo;

// Everything that the game remembers, in one file. Screens read and change its records in place.
class DataSource {
public:
    // The first use reads the save; without one everything is new.
    static DataSource* sharedDataSource();
    // As when the process ends: the next use reads the save again. For tests and simulations.
    static void forget();

    // Writes the save. A failure leaves the old one, and the next time in the background tries again.
    static bool saveDataSource();
    bool save();

    AppInfo* getAppInfo() const { return m_appInfo; }
    AppSetting* getAppSetting() const { return m_appSetting; }
    GameUser* getGameUser() const { return m_gameUser; }
    IAPInfo* getIAPInfo() const { return m_iapInfo; }

    ~DataSource();

private:
    DataSource();
    void load();

    stage::Ref<AppInfo> m_appInfo;
    stage::Ref<AppSetting> m_appSetting;
    stage::Ref<GameUser> m_gameUser;
    stage::Ref<IAPInfo> m_iapInfo;
    // There is a save that could not be read.
    bool m_unreadable = false;
};

// The player's records have changed: the next save in the background writes them.
void markChanged();
// Saves what has changed, if anything has. The save in the background does not wait any longer for it.
void saveChanges();
// Saves, and counts that as the profile's last save: the one in the background waits for its turn again.
void saveNow();
// Opens an ad or the store; the answer is whether it takes the screen. While it has it nothing is saved, so that what
// has changed is saved before.
bool coverGame(const std::function<bool()>& open);
