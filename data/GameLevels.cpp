/*
 * Picks a set of draw-one and of draw-three levels for a run, deciphers the archives into shelves
 * in memory and looks levels up there by id. The check methods set drawOneSet and drawThreeSet,
 * which the decrypt methods and getLevelConfig() turn into an index, so the choice belongs first.
 * load() fills a shelf, find() loads one that is still empty, and readLevelConfig() goes round the
 * shelves.
 */
#include "data/GameLevels.h"

#include "data/LevelSet.h"
#include "framework/core/QVKeyedArchiver.h"
#include "framework/core/QVRandomHelper.h"

#include <algorithm>

using namespace levelsets;
using namespace quorvane;
using namespace stage;

// Who is still among the levels dealt in order gets the first set, without drawing.
static void choose(std::span<const LevelSet> sets, int playLevelNum, int& chosen, int& first, int& last)
{
    // The limit itself still counts as in order: at 50 the first set is taken, at 51 one is drawn.
    bool inOrder = playLevelNum <= GameLevels::DealtInOrder;
    // The index below is chosen - 1, so this relies on a draw that leaves out its upper bound.
    chosen = inOrder ? 1 : QVRandomHelper::randomIntBetween(1, int(sets.size()) + 1);
    const LevelSet& set = sets[chosen - 1];
    // The first set skips what is dealt in order: if it starts at 1, random dealing starts at 51.
    first = chosen == 1 ? set.first + GameLevels::DealtInOrder : set.first;
    last = set.last;
}

void GameLevels::checkNormalLevelMaxBorder(int playLevelNum)
{
    choose(DrawOne, playLevelNum, drawOneSet, startLevel, maxLevel);
}

void GameLevels::check3CardLevelMaxBorder(int playLevelNum3Cards)
{
    choose(DrawThree, playLevelNum3Cards, drawThreeSet, startLevel3, maxLevel3);
}

void GameLevels::decryptLevelConfig() { load(m_drawOne, DrawOne[drawOneSet - 1]); }
void GameLevels::decrypt3CardLevelConfig() { load(m_drawThree, DrawThree[drawThreeSet - 1]); }
void GameLevels::decryptLevelConfigGuide() { load(m_tutorial, Tutorial); }

static Dictionary* readArchive(const LevelSet& set)
{
    return QVKeyedArchiver::unarchiveFromFile(set.archive.key, set.archive.file);
}

template <class File> static void eachLevel(const Dictionary* records, File file)
{
    if (!records)
        return;
    for (const auto& entry : *records) {
        if (auto* level = LevelConfig::create(as<Dictionary>(entry.value.get())))
            file(entry.text, level);
    }
}

void GameLevels::load(Shelf& shelf, const LevelSet& set)
{
    // Sets are told apart by address, so pass an element of the tables and not a copy. A failed
    // read leaves the shelf untouched, and the next call tries again.
    if (shelf.set == &set)
        return;
    auto* archive = readArchive(set);
    if (!archive)
        return;
    shelf = { &set, Dictionary::create() };
    eachLevel(archive->get<Dictionary>(set.section),
        [&](auto&, LevelConfig* level) { shelf.levels->set(level->getLevelID(), level); });
    if (&set == &DrawOne[0]) {
        m_replacements = Dictionary::create();
        eachLevel(archive->get<Dictionary>(Replacements),
            [&](auto& key, LevelConfig* level) { m_replacements->set(key, level); });
    }
}

LevelConfig* GameLevels::find(Shelf& shelf, const LevelSet& set, int levelID)
{
    // A shelf that holds another set is not reloaded: after a new choice the decrypt methods have
    // to swap it.
    if (!shelf.levels)
        load(shelf, set);
    return shelf.get(levelID);
}

LevelConfig* GameLevels::getLevelConfig(int levelID)
{
    if (Tutorial.holds(levelID))
        return find(m_tutorial, Tutorial, levelID);
    if (Daily.holds(levelID))
        return find(m_daily, Daily, levelID);
    if (levelID >= DrawThree[0].first && levelID < 20000)
        return find(m_drawThree, DrawThree[drawThreeSet - 1], levelID);

    // Comes before the look at the replacements, because loading the first set is what fills
    // m_replacements.
    auto* level = find(m_drawOne, DrawOne[drawOneSet - 1], levelID);
    auto* replacement
        = m_replacements ? m_replacements->get<LevelConfig>(getLevelBackupsConfigKey(levelID, country)) : nullptr;
    return replacement ? replacement : level;
}

LevelConfig* GameLevels::readLevelConfig(int levelID) const
{
    auto set = std::ranges::find_if(All, [=](auto& set) { return set.holds(levelID); });
    auto* archive = set == std::end(All) ? nullptr : readArchive(*set);
    if (!archive)
        return nullptr;
    auto find = [=](const char* section, const std::string& key) {
        auto* levels = archive->get<Dictionary>(section);
        return levels ? levels->get<Dictionary>(key) : nullptr;
    };
    auto* level = find(Replacements, getLevelBackupsConfigKey(levelID, country));
    return LevelConfig::create(level ? level : find(set->section, std::to_string(levelID)));
}

std::string GameLevels::getLevelBackupsConfigKey(int levelID, int countryType)
{
    static constexpr const char* Countries[CountryTypes + 1] = { nullptr, nullptr, "Ru", nullptr, "Pt", "De", nullptr,
        nullptr, "Jp", "Id", "Ph", "In", "Mx", "Pl", "Tw", "Ch", "Za" };
    // Slot 0 is empty as countries count from 1, and the range is tested before the table is
    // indexed. Level 7 with country 5 gives "Level_7_De.plist", with country 3 an empty string.
    bool known
        = checkExistBackupsConfig(levelID) && countryType >= 0 && countryType <= CountryTypes && Countries[countryType];
    return known ? format("Level_%d_%s.plist", levelID, Countries[countryType]) : std::string();
}

std::string GameLevels::getLocalLevelBackupsConfigKey(int levelID, int countryType)
{
    std::string name = getLevelBackupsConfigKey(levelID, countryType);
    return name.empty() ? name : "GameConfig/Levels/" + name;
}
