#pragma once

#include "stage/base/Object.h"

class AppInfo;
class AppSetting;
class GameUser;
class IAPInfo;

// Everything that the game remembers, in one file. Screens read and change its records in place.
class DataSource {
public:
    // The first use reads the save; without one everything is new. The launch does it, on the stage thread: before that
    // there is no player.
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
