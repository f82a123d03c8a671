/*
 * Owns the four records that make up the save and moves them between memory and one enciphered
 * file. The first use creates them with their defaults and then reads the save into those same
 * objects, so pointers to them stay good until forget. A save that exists but cannot be read is
 * remembered, and nothing is written until it has been moved aside.
 */
#include "data/DataSource.h"

#include "data/AppInfo.h"
#include "data/AppSetting.h"
#include "data/ArchiveKeys.h"
#include "data/GameUser.h"
#include "data/shop/IAPInfo.h"
#include "framework/core/QVCoder.h"
#include "framework/core/QVKeyedArchiver.h"
#include "stage/base/Clock.h"
#include "stage/files/Files.h"

#include <cassert>
#include <filesystem>
#include <utility>

using namespace quorvane;
using namespace stage;

// Not destroyed when the process ends, when others may be gone already.
static DataSource* shared;

static std::string savePath() { return Files::shared().writableFolder() + archives::Save.file; }

DataSource::DataSource()
    : m_appInfo(AppInfo::create())
    , m_appSetting(AppSetting::create())
    , m_gameUser(GameUser::create())
    , m_iapInfo(IAPInfo::create())
{ }

DataSource::~DataSource() = default;

DataSource* DataSource::sharedDataSource()
{
    if (!shared) {
        // Else a new player would soon be saved over the real one.
        assert(!Files::shared().writableFolder().empty());
        // Set before load, so that a record which asks for another one while it is being read gets
        // this object and does not start a second load.
        shared = new DataSource;
        shared->load();
    }
    return shared;
}

void DataSource::forget() { delete std::exchange(shared, nullptr); }

void DataSource::load()
{
    bool ok = true;
    if (auto* saved = QVKeyedArchiver::unarchiveFromFile(archives::Save.key, savePath(), &ok)) {
        auto read = [=](const char* key, QVCoding* record) { record->initWithCoder(saved->get<QVCoder>(key)); };
        read("appInfo", m_appInfo);
        read("appSetting", m_appSetting);
        read("gameUser", m_gameUser);
        read("iapInfo", m_iapInfo);
    }
    m_unreadable = !ok;
    // Comes after the reading, which would otherwise put the old version back.
    m_appInfo->updateVersion();
}

// Out of the way of the next save, for whoever may still rescue them. False while one is still in the way.
static bool keepUnreadable(const std::string& path)
{
    // A missing file is no failure. If the first file moves and the second does not, the next
    // attempt finds the first gone and carries on with the second.
    for (const std::string& file : { path, path + ".bk" }) {
        std::error_code error;
        std::filesystem::rename(file, format("%s.%.0f", file.c_str(), wallTime()), error);
        if (error && error != std::errc::no_such_file_or_directory)
            return false;
    }
    return true;
}

// Without a loaded DataSource this returns false and does not create one just to save it.
bool DataSource::saveDataSource() { return shared && shared->save(); }

bool DataSource::save()
{
    // Stays true while a file is still in the way; the archive is then not written below, and the
    // save counts as failed.
    m_unreadable = m_unreadable && !keepUnreadable(savePath());
    auto* records = Dictionary::create();
    records->set("appInfo", m_appInfo);
    records->set("appSetting", m_appSetting);
    records->set("gameUser", m_gameUser);
    records->set("iapInfo", m_iapInfo);
    bool saved = !m_unreadable && QVKeyedArchiver::archiveDictionarytoFile(records, archives::Save.key, savePath());
    if (!saved)
        m_gameUser->saveFailed();
    return saved;
}

AppInfo* appInfo() { return DataSource::sharedDataSource()->getAppInfo(); }
AppSetting* appSetting() { return DataSource::sharedDataSource()->getAppSetting(); }
GameUser* gameUser() { return DataSource::sharedDataSource()->getGameUser(); }
IAPInfo* iapInfo() { return DataSource::sharedDataSource()->getIAPInfo(); }
