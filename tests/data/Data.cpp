/*
 * Gives each test an emptied writable folder as its one search folder, drops remembered data and
 * configuration before and after it, and builds configuration sections from plain numbers.
 */
#include "tests/data/Data.h"

#include "data/DataSource.h"
#include "stage/base/Values.h"
#include "stage/files/Files.h"

#include <filesystem>

using namespace stage;

Data::Data()
{
    auto& files = Files::shared();
    std::filesystem::remove_all(files.writableFolder());
    std::filesystem::create_directories(files.writableFolder());
    files.setSearchFolders({ files.writableFolder() });
    restart();
}

Data::~Data()
{
    restart();
    Files::shared().setSearchFolders({});
}

void Data::restart()
{
    DataSource::forget();
    GameConfig::forget();
    emptyPool();
}

Dictionary* Data::rows(std::initializer_list<Row> rows)
{
    auto* section = Dictionary::create();
    for (const auto& row : rows) {
        auto* values = Dictionary::create();
        for (const auto& [key, number] : row)
            values->set(key, IntValue::create(number));
        // count() is taken before the row is added, so the keys run "1", "2" and so on.
        section->set(std::to_string(section->count() + 1), values);
    }
    return section;
}
