#pragma once

#include "cards/LevelConfig.h"
#include "framework/core/Property.h"
#include "stage/base/Dictionary.h"

#include <string>

struct EncipheredArchive;
struct LevelSet;

// The designed levels by id: 0 the tutorial's, 1 to 1565 draw-one, 10001 to 10760 draw-three, 20001 to 20371 daily.
// They come in sets of some hundred, of which a run reads only what it deals from.
class GameLevels {
public:
    // The first levels of each kind; past them a set is drawn for each run, and its levels are dealt at random.
    static constexpr int DealtInOrder = 50;

    // Choose the sets for this run by how far the player is.
    void checkNormalLevelMaxBorder(int playLevelNum);
    void check3CardLevelMaxBorder(int playLevelNum3Cards);
    void decryptLevelConfig();
    void decrypt3CardLevelConfig();

    // From the sets in memory, each read on first use. Null for a level that they lack.
    LevelConfig* getLevelConfig(int levelID);
    // From whichever set has it. What is in memory stays as it is, so this deciphers a whole archive for one level.
    LevelConfig* readLevelConfig(int levelID) const;
    int getTotalLevelNumber() const { return m_drawOne.count(); }
    int getTotal3CardsLevelNumber() const { return m_drawThree.count(); }

    // Levels 1 to 28 may have another layout in some countries. Its key among the replacements, and its source file;
    // both empty for a country without replacements.
    static bool checkExistBackupsConfig(int levelID) { return levelID >= 1 && levelID <= 28; }
    static std::string getLevelBackupsConfigKey(int levelID, int countryType);
    static std::string getLocalLevelBackupsConfigKey(int levelID, int countryType);

    // The developer's road: enciphers the sources under "GameConfig/" into archives in the writable folder, and keeps
    // their levels in memory. A set ends at its first missing source. False when a file could not be written.
    bool encryptLevelConfig();
    bool encrypt3CardLevelConfig();
    bool encryptChallengedLevelConfig();

    // The level editor's files.
    static std::string getEditLevelConfigStr(int levelID);
    // The edited layout, else the shipped one, else the template under this id.
    static LevelConfig* getEditLevelConfig(int levelID);
    static bool saveLevelToFile(const LevelConfig* level);

    PROPERTY(int, QVCountryType, country) = 1;
    // The chosen sets, counted from 1, and the levels to deal at random.
    READ_PROPERTY(int, GameMaxLevelType, drawOneSet) = 1;
    READ_PROPERTY(int, GameMaxLevel3Type, drawThreeSet) = 1;
    READ_PROPERTY(int, StartLevel, startLevel) = 0;
    READ_PROPERTY(int, RandomMaxLevel, maxLevel) = 0;
    READ_PROPERTY(int, StartLevel3, startLevel3) = 0;
    READ_PROPERTY(int, RandomMaxLevel3, maxLevel3) = 0;

protected:
    GameLevels() = default;
    // Counted from 1.
    static constexpr int CountryTypes = 16;
    void decryptLevelConfigGuide();
    // Into the writable folder, under the name that the game reads as a resource.
    static bool write(const stage::Dictionary* archive, const EncipheredArchive& target);

private:
    // The levels in memory of one kind, and the set that they come from.
    struct Shelf {
        const LevelSet* set = nullptr;
        stage::Ref<stage::Dictionary> levels;

        LevelConfig* get(int levelID) const { return levels ? levels->get<LevelConfig>(levelID) : nullptr; }
        int count() const { return levels ? levels->count() : 0; }
    };
    void load(Shelf& shelf, const LevelSet& set);
    LevelConfig* find(Shelf& shelf, const LevelSet& set, int levelID);
    bool encipher(Shelf& shelf, const LevelSet& set, stage::Dictionary* archive = stage::Dictionary::create());
    stage::Dictionary* readReplacements();

    Shelf m_tutorial;
    Shelf m_drawOne;
    Shelf m_drawThree;
    Shelf m_daily;
    // By key; they come with the first draw-one set.
    stage::Ref<stage::Dictionary> m_replacements;
};
