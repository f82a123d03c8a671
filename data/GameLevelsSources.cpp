/*
 * Turns the plain level sources into the enciphered archives that load() in GameLevels.cpp reads,
 * and handles the level editor's files. The encrypt methods first give a shelf a fresh dictionary,
 * then encipher() fills that and the archive from the same records. The editor's methods use no
 * shelf; kindOf() leads them to the folder and name for an id.
 */
#include "data/GameLevels.h"

#include "data/LevelSet.h"
#include "framework/core/QVKeyedArchiver.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"

using namespace levelsets;
using namespace quorvane;
using namespace stage;

// Not every source has to be there.
static Dictionary* readIfThere(const std::string& file)
{
    return Files::shared().exists(file) ? readPropertyList(file) : nullptr;
}

bool GameLevels::write(const Dictionary* archive, const EncipheredArchive& target)
{
    std::string_view name = target.file;
    // Without a slash rfind() gives npos, and npos + 1 wraps to 0, so the whole name stays.
    name.remove_prefix(name.rfind('/') + 1);
    return QVKeyedArchiver::archiveDictionarytoFile(
        archive, target.key, Files::shared().writableFolder() + std::string(name));
}

bool GameLevels::encipher(Shelf& shelf, const LevelSet& set, Dictionary* archive)
{
    auto* levels = Dictionary::create();
    for (int id = set.first; id <= set.last; ++id) {
        auto* level = readPropertyList(set.source(id));
        if (!level)
            break;
        // The archive gets the raw record under a text key, the shelf a LevelConfig under the
        // number. The caller must have made shelf.levels by now.
        levels->set(std::to_string(id), level);
        shelf.levels->set(id, LevelConfig::create(level));
    }
    shelf.set = &set;
    archive->set(set.section, levels);
    return write(archive, set.archive);
}

Dictionary* GameLevels::readReplacements()
{
    auto* replacements = Dictionary::create();
    // Ends at 29, the first id that checkExistBackupsConfig() refuses.
    for (int id = 1; checkExistBackupsConfig(id); ++id) {
        for (int country = 1; country <= CountryTypes; ++country) {
            std::string source = getLocalLevelBackupsConfigKey(id, country);
            auto* level = source.empty() ? nullptr : readIfThere(source);
            if (!level)
                continue;
            std::string key = getLevelBackupsConfigKey(id, country);
            replacements->set(key, level);
            m_replacements->set(key, LevelConfig::create(level));
        }
    }
    return replacements;
}

bool GameLevels::encryptLevelConfig()
{
    m_tutorial.levels = Dictionary::create();
    m_drawOne.levels = Dictionary::create();
    m_replacements = Dictionary::create();
    auto* first = Dictionary::create();
    // Goes into the first set's archive, since load() looks for replacements only there.
    // readReplacements() also fills m_replacements, which is therefore made above.
    first->set(Replacements, readReplacements());
    bool written = encipher(m_tutorial, Tutorial);
    // The call stands before && so that one failed write does not keep the later sets from being
    // written.
    written = encipher(m_drawOne, DrawOne[0], first) && written;
    for (const auto& set : DrawOne.subspan(1))
        written = encipher(m_drawOne, set) && written;
    return written;
}

bool GameLevels::encrypt3CardLevelConfig()
{
    m_drawThree.levels = Dictionary::create();
    bool written = true;
    for (const auto& set : DrawThree)
        written = encipher(m_drawThree, set) && written;
    return written;
}

bool GameLevels::encryptChallengedLevelConfig()
{
    m_daily.levels = Dictionary::create();
    return encipher(m_daily, Daily);
}

static const LevelSet& kindOf(int levelID)
{
    // Answers with entries of the tables themselves, as the callers compare addresses. What is
    // neither draw-three nor daily counts as draw-one.
    return levelID > 10000 && levelID <= 20000 ? DrawThree[0] : Daily.holds(levelID) ? Daily : DrawOne[0];
}

std::string GameLevels::getEditLevelConfigStr(int levelID)
{
    const char* folder = &kindOf(levelID) == &Daily ? "EditDailyLevels" : "EditLevels";
    const char* kind = &kindOf(levelID) == &DrawThree[0] ? "3Cards" : "";
    return Files::shared().writableFolder() + format("%s%s/Level_%d.plist", folder, kind, levelID);
}

LevelConfig* GameLevels::getEditLevelConfig(int levelID)
{
    auto* record = readIfThere(getEditLevelConfigStr(levelID));
    if (!record)
        record = readIfThere(kindOf(levelID).source(levelID));
    if (record)
        return LevelConfig::create(record);
    auto* level = LevelConfig::create(readPropertyList("EditResources/Level_0.plist"));
    // saveLevelToFile() names the file by this id, so the template must not keep its own.
    if (level)
        level->setLevelID(levelID);
    return level;
}

bool GameLevels::saveLevelToFile(const LevelConfig* level)
{
    if (!level)
        return false;
    auto* piles = Array::create();
    for (CardStackIndex stack = 0; stack <= DeckStack; ++stack) {
        auto* pile = level->getCardStackConfig(stack);
        if (!pile || isSuitStack(stack))
            continue;
        // Suit 2 with number 11, then suit 0 with number 5, become "2_11,0_5". An empty pile still
        // adds an empty text, so later piles keep their place.
        std::string cards;
        for (const auto& card : pile->getCardsArray())
            cards += format("%s%d_%d", cards.empty() ? "" : ",", card->getCardSuitType(), card->getCardNumTypes());
        piles->add(Text::create(cards));
    }
    auto* record = Dictionary::create();
    record->set("LevelID", Text::create(std::to_string(level->getLevelID())));
    record->set("LevelType", Text::create(std::to_string(int(level->getLevelType()))));
    record->set("Cards", piles);
    std::string path = getEditLevelConfigStr(level->getLevelID());
    return Files::shared().createFolder(path.substr(0, path.rfind('/'))) && writePropertyList(record, path);
}
