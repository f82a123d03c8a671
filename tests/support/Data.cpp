/*
 * Gives data tests a fresh install with a clock that they move themselves. Forgetting the objects
 * in memory while the folder stays makes a restart, so that whatever comes back was saved.
 * Configurations are built as dictionaries of numbered rows and handed straight to the game's
 * tables.
 */
#include "tests/support/Data.h"

#include "framework/core/QVDateKitHelper.h"
#include "framework/core/QVKeyedArchiver.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/base/Values.h"
#include "stage/files/Files.h"

#include <filesystem>

using namespace quorvane;
using namespace stage;

Data::Data()
{
    auto& files = Files::shared();
    std::filesystem::remove_all(files.writableFolder());
    std::filesystem::create_directories(files.writableFolder());
    files.setSearchFolders({ files.writableFolder() });
    // Nobody is asked for the time.
    kQVDateServerTimeUrl1.clear();
    // Drops what an earlier test left in memory, as the files it came from are gone.
    restart();
    goTo(QVDate::createWithFields(2024, 3, 1, 12)->getSecondsSince1970());
}

Data::~Data()
{
    restart();
    Files::shared().setSearchFolders({});
    setWallTime(std::nullopt);
}

void Data::restart()
{
    DataSource::forget();
    GameConfig::forget();
    emptyPool();
}

void Data::goTo(double moment)
{
    now = moment;
    setWallTime(now);
}

void Data::receiveServerTime(double ahead)
{
    // The user has to exist before the time is announced, so the call is made for its effect
    // alone.
    gameUser();
    post(kNotificationQVDateKitDidLoadServerTime, QVDate::createWithSecondsSince1970(now + ahead));
}

static Dictionary* numbers(std::initializer_list<std::pair<const char*, int>> row)
{
    auto* values = Dictionary::create();
    for (const auto& [key, number] : row)
        values->set(key, IntValue::create(number));
    return values;
}

Dictionary* Data::rows(std::initializer_list<Row> rows)
{
    auto* section = Dictionary::create();
    for (const auto& row : rows)
        section->set(std::to_string(section->count() + 1), numbers(row));
    return section;
}

// Both ends are included, and each row is filed under its own id: 3 to 5 makes "3", "4" and "5".
// The id is set last and wins over one in the row.
Dictionary* Data::rows(const char* idKey, int from, int to, Row row)
{
    auto* section = Dictionary::create();
    for (int id = from; id <= to; ++id) {
        auto* values = numbers(row);
        values->set(idKey, IntValue::create(id));
        section->set(std::to_string(id), values);
    }
    return section;
}

void Data::configure(std::initializer_list<std::pair<const char*, Dictionary*>> sections)
{
    auto* configuration = Dictionary::create();
    for (auto [key, rows] : sections)
        configuration->set(key, rows);
    gameConfig()->readTables(configuration);
}

void Data::ship(Dictionary* archive, const EncipheredArchive& as)
{
    std::string path = Files::shared().writableFolder() + as.file;
    // The archive's name may contain folders, which a fresh install lacks.
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    ASSERT_TRUE(QVKeyedArchiver::archiveDictionarytoFile(archive, as.key, path));
}
