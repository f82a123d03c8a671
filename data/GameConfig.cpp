/*
 * Loads the shipped configuration and answers lookups in it. One list of sections ties each
 * archive key to its source list and to the function that fills its table, and both the loading
 * and the packing run through it. decryptGameCfg fills the tables, marks the configuration as
 * loaded and then releases the calls that whenLoaded has queued. Lookups with several tables first
 * choose one by the range of the id. The products can also be fetched before any of this.
 */
#include "data/GameConfig.h"

#include "data/ArchiveKeys.h"
#include "data/shop/IAPConfig.h"
#include "framework/core/QVKeyedArchiver.h"
#include "framework/core/QVRandomHelper.h"
#include "framework/core/QVResValues.h"
#include "stage/files/PropertyList.h"

#include <utility>

using namespace quorvane;
using namespace stage;

static GameConfig* shared;

GameConfig* GameConfig::sharedGameConfig()
{
    if (!shared)
        shared = new GameConfig;
    return shared;
}

// Calls still waiting for the configuration are dropped without being run.
void GameConfig::forget() { delete std::exchange(shared, nullptr); }

GameConfig::GameConfig()
    : cardSize(authored(Size { 102, 157 }))
    , fishLowest(authored(400))
    , fishHighest(authored(1330, 960))
{ }

// A section of the configuration archive, and the list under "GameConfig/" that it is made from.
struct GameConfig::Section {
    const char* key;
    const char* list;
    // Gets null when the section is missing, and has to leave its table empty then.
    void (*read)(GameConfig&, Dictionary*);

    std::string source() const { return format("GameConfig/%s.plist", list); }
};

// A new table needs its entry here, or it is neither packed nor read. The first key must match
// what existing archives hold; the second names the list on the developer's side.
const GameConfig::Section GameConfig::Sections[] = {
    { "FishConfig", "FishConfig", readTable<&GameConfig::m_fish, &FishConfig::getFishID> },
    { "RareFishConfigDic", "RareFishConfig", readTable<&GameConfig::m_rareFish, &FishConfig::getFishID> },
    { "EventsFishCfgDic", "EventsFishConfig", readTable<&GameConfig::m_eventsFish, &FishConfig::getFishID> },
    { "MapEventsFishCfgDic", "MapEventsFishCfg", readTable<&GameConfig::m_mapEventsFish, &FishConfig::getFishID> },
    { "FishbowlConfig", "FishBowlConfig", readTable<&GameConfig::m_bowls, &FishBowlConfig::getFishbowlID> },
    { "MapFishBowlConfigDic", "FishbowlMapEventsCfg",
        readTable<&GameConfig::m_mapEventsBowls, &FishBowlConfig::getFishbowlID> },
    { "DecorationConfig", "DecorationConfig",
        readTable<&GameConfig::m_decorations, &DecorationConfig::getDecorationsID> },
    { "MapEventsDecorationItemDic", "MapEventsDecorationCfg",
        readTable<&GameConfig::m_mapEventsDecorations, &DecorationConfig::getDecorationsID> },
    { "CardThemeConfig", "CardThemeConfig", readTable<&GameConfig::m_cardThemes, &CardThemeConfig::getCardThemesID> },
    { "GuideConfigDic", "Guide", [](GameConfig& config, Dictionary* rows) { config.readGuides(rows); } },
    { "CollectionConfig", "CollectionConfig",
        readTable<&GameConfig::m_collections, &CollectionConfig::getCurCollectionID> },
    { "OceanPassConfig", "OceanPassConfig",
        readTable<&GameConfig::m_oceanPass, &OceanPassItemConfig::getOceanPassItemID> },
    { "MiniFishConfig", "MiniFishConfig", readTable<&GameConfig::m_miniLevels, &MiniLevelConfig::getLevelID> },
    { "EndlessTreasureConfig", "EndlessTrConfig",
        readTable<&GameConfig::m_endlessTreasure, &EndlessTrCellConfig::getEndlessTrCellID> },
    { "IAPProductConfigDic", "IAPProductConfig",
        [](GameConfig& config, Dictionary* table) { config.m_products = table; } },
    { "QVAdConfig", "QVAdConfig", [](GameConfig& config, Dictionary* table) { config.m_ads = table; } },
};

void GameConfig::readGuides(Dictionary* rows)
{
    // Starts afresh, so a second reading leaves no guides from the first. Entries that are not
    // dictionaries are skipped.
    m_guides = Dictionary::create();
    if (!rows)
        return;
    for (const auto& entry : *rows) {
        if (auto* row = as<Dictionary>(entry.value.get()))
            m_guides->set(entry.text, GuideConfig::create(row));
    }
}

void GameConfig::readTables(const Dictionary* sections)
{
    for (const auto& section : Sections)
        section.read(*this, sections->get<Dictionary>(section.key));
}

static Dictionary* readSections()
{
    return QVKeyedArchiver::unarchiveFromFile(archives::Config.key, archives::Config.file);
}

void GameConfig::decryptGameCfg()
{
    // When the archive cannot be read, the tables stay as they were and the tutorial's level is
    // not read either.
    if (auto* sections = readSections()) {
        readTables(sections);
        decryptLevelConfigGuide();
    }
    // Set even after a failed reading, so that waiting calls are not held back for ever. It comes
    // before the products are asked for and before the calls run: a whenLoaded inside one of them
    // then calls at once and does not queue.
    m_loaded = true;
    // What Java asks about products is answered from the last reading.
    IAPConfig::sharedIAPConfig()->getAllProductCfgs();
    // The exchange empties the queue first, so another decryptGameCfg does not run the same calls
    // again.
    for (auto& call : std::exchange(m_waiting, {}))
        call();
}

void GameConfig::whenLoaded(std::function<void()> call)
{
    if (m_loaded)
        call();
    else
        m_waiting.push_back(std::move(call));
}

bool GameConfig::encryptGameCfg()
{
    bool written = encryptLevelConfig();
    // The call stands to the left of && so that it still runs after an earlier failure; the other
    // way round, one bad file would keep the next from being written.
    written = encrypt3CardLevelConfig() && written;
    written = encryptChallengedLevelConfig() && written;

    auto* sections = Dictionary::create();
    for (const auto& section : Sections)
        sections->set(section.key, readPropertyList(section.source()));
    // Fills the tables in memory from the lists just read, but neither marks the configuration as
    // loaded nor releases waiting calls.
    readTables(sections);
    return write(sections, archives::Config) && written;
}

FishConfig* GameConfig::getFishConfigIndex(FishID id) const
{
    // The first test that matches decides the table; an id that none of them claims is looked up
    // among the regular fish.
    const auto& fish = isMapEventsFish(id) ? m_mapEventsFish
        : isEventsFish(id)                 ? m_eventsFish
        : isRareFish(id)                   ? m_rareFish
                                           : m_fish;
    return fish[id];
}

FishBowlConfig* GameConfig::getFishbowlConfigIndex(FishbowlID id) const
{
    return isMapEventsBowl(id) ? m_mapEventsBowls[id] : m_bowls[id];
}

DecorationConfig* GameConfig::getDecorationItemConfig(DecorationsID id) const
{
    return isMapEventsDecoration(id) ? m_mapEventsDecorations[id] : m_decorations[id];
}

GuideConfig* GameConfig::getGuideConfig(GuideID id) const
{
    // Guide 3 is found under "Guide3". m_guides is null until a reading has made it.
    return m_guides ? m_guides->get<GuideConfig>(format("Guide%d", id)) : nullptr;
}

int GameConfig::getLastFishUnlockLevel() const
{
    // Ids run from 1 without a gap, so the count is also the last id: with 40 fish it is 40. An
    // empty table asks for id 0, finds nothing and gives 1.
    auto* last = m_fish[m_fish.count()];
    return last ? last->getUnlockLevel() : 1;
}

Dictionary* GameConfig::getIAPProductsConfigDic()
{
    // The store asks before the configuration has been read.
    if (auto* sections = m_products || m_loaded ? nullptr : readSections())
        m_products = sections->get<Dictionary>("IAPProductConfigDic");
    // The plain list is the last resort, when neither the tables nor the archive gave any
    // products. The result is kept, so later calls do not read files again until a reading of the
    // tables replaces it.
    if (!m_products)
        m_products = readPropertyList("GameConfig/IAPProductConfig.plist");
    return m_products;
}

float GameConfig::getFishRandomPosY() const
{
    // With bounds of 400 and 1330 this gives heights from 400 to 931.
    return QVRandomHelper::randomFloatBetween(fishLowest, 0.7f * fishHighest);
}

float GameConfig::getFishRandomFarPosY() const
{
    // With the same bounds, from 720 to 1330: higher up on the whole, though the two ranges
    // overlap. Raising fishLowest moves this lower limit 1.8 times as far.
    return QVRandomHelper::randomFloatBetween(1.8f * fishLowest, fishHighest);
}
