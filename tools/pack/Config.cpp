/*
 * Builds the game's configuration and levels from the text tables and deals, once as plain lists
 * for the editor and once as archives for the game. The archives come about in a temporary folder:
 * levels and tables are written there as lists, the game's own GameConfig encrypts them, the rules
 * are checked, and the results are copied to the products. The same level code serves both ways,
 * with a Writer that decides where a list goes. The job "config" is added as the last one, because
 * the fish tables take their sizes from packed rigs.
 */
#include "tools/pack/Config.h"

#include "data/GameConfig.h"
#include "data/LevelSet.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"
#include "tools/deals/Deal.h"
#include "tools/pack/Cast.h"
#include "tools/pack/ConfigRules.h"
#include "tools/pack/Tables.h"
#include "tools/pack/Words.h"

#include <dlfcn.h>
#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;
using namespace stage;

namespace pack {

// Beside the game's resources: what the level editor reads.
static const std::string EditorFolder = "../editor/";

// Clubs, hearts, spades and diamonds count from 1 there, and the piles without a card are left out.
static std::string record(const deals::Deal& deal, LevelType type)
{
    std::string piles;
    for (const auto& pile : deal.piles) {
        std::string cards;
        // A pile with number 5 of suit 0 and number 12 of suit 3 becomes "1_5,4_12".
        for (deals::Card card : pile)
            cards += format("%s%d_%d", cards.empty() ? "" : ",", deals::suitOf(card) + 1, deals::numberOf(card));
        if (!cards.empty())
            piles += "<string>" + cards + "</string>";
    }
    return propertyList(format("<key>LevelID</key><string>%d</string><key>LevelType</key><string>%d</string>"
                               "<key>Cards</key><array>%s</array>",
        deal.id, int(type), piles.c_str()));
}

using Writer = std::function<bool(const std::string& name, const std::string& text)>;

static bool writeList(Job& job, const std::string& name, const std::string& text)
{
    fs::path path = Files::shared().writableFolder() + name;
    fs::create_directories(path.parent_path());
    std::ofstream out(path);
    out << text;
    // Opening and writing are not checked one by one: a stream that has failed stays failed, so
    // this one test at the end catches both.
    return out.flush() || job.fail("cannot write " + path.string());
}

static bool writeLevels(
    Job& job, const Writer& write, const std::string& file, LevelType type, std::span<const LevelSet> sets)
{
    const std::string* text = job.read("levels/" + file);
    if (!text)
        return false;
    std::string fault;
    auto deals = deals::readDeals(*text, fault);
    if (!fault.empty())
        return job.fail("levels/" + file + ":" + fault);
    // The sets of one list are taken as a single run of ids, from the first of the front set to
    // the last of the back set, without gaps.
    int id = sets.front().first;
    for (const auto& deal : deals) {
        // The id has moved on by the time the message is made, hence id - 1 for the level that
        // belongs here.
        if (deal.id != id++)
            return job.fail(format("levels/%s: level %d stands where %d belongs", file.c_str(), deal.id, id - 1));
        if (!write(sets.front().source(deal.id), record(deal, type)))
            return false;
    }
    // After the last deal the id is one further: for levels up to 100 it must be 101. Deals beyond
    // the last set are let through.
    return id > sets.back().last
        || job.fail(format("levels/%s: the levels end before %d", file.c_str(), sets.back().last));
}

static bool writeLevels(Job& job, const Writer& write)
{
    // The first list that fails ends the chain, and the later ones are not written.
    return writeLevels(job, write, "tutorial.txt", LevelType::DrawOne, { &levelsets::Tutorial, 1 })
        && writeLevels(job, write, "drawone.txt", LevelType::DrawOne, levelsets::DrawOne)
        && writeLevels(job, write, "drawthree.txt", LevelType::DrawThree, levelsets::DrawThree)
        && writeLevels(job, write, "daily.txt", LevelType::DailyChallenge, { &levelsets::Daily, 1 });
}

static bool makeEditorLevels(Job& job)
{
    auto write = [&](const std::string& name, const std::string& text) { return job.write(EditorFolder + name, text); };
    // What a level that does not exist yet starts from.
    return writeLevels(job, write)
        && write("EditResources/Level_0.plist", record(deals::shuffled(0), LevelType::DrawOne));
}

namespace {

// The game reads its lists from a folder of their own and writes its archives there.
class Workshop {
public:
    // Points the shared Files at the temporary folder, for writing and for searching. If the
    // folder cannot be made, its name is left empty, and whoever makes a Workshop must ask for
    // that before using it.
    Workshop()
        : m_before(Files::shared().writableFolder())
    {
        if (!mkdtemp(folder.data()))
            folder.clear();
        Files::shared().setWritableFolder(folder);
        Files::shared().setSearchFolders({ folder });
    }
    ~Workshop()
    {
        // The configuration read from this folder is dropped first, with the objects in the pool,
        // so that nobody later works with it. Only then are the old folders set again.
        GameConfig::forget();
        emptyPool();
        Files::shared().setWritableFolder(m_before);
        Files::shared().setSearchFolders({});
        // With an error code remove_all does not throw for a file it cannot delete, which in a
        // destructor would end the program.
        std::error_code ignored;
        fs::remove_all(folder, ignored);
    }

    std::string folder = fs::temp_directory_path() / "driftwell-config-XXXXXX";

private:
    std::string m_before;
};

}

static bool writeTables(Job& job, const std::vector<std::string>& files)
{
    std::map<std::string, Ref<Dictionary>> tables;
    for (const std::string& file : files)
        tables[fs::path(file).stem().string()] = readTable(job, file);
    std::vector<Dictionary*> fish;
    for (const auto& [name, table] : tables) {
        if (!table)
            return false;
        if (name == "FishConfig" || name == "RareFishConfig" || name == "EventsFishConfig"
            || name == "MapEventsFishCfg")
            fish.push_back(table);
    }
    // The sizes must be in the rows before these are turned into text. If one is lacking, no table
    // is written at all.
    bool succeeded = addFishSizes(job, fish);
    for (const auto& [name, table] : tables) {
        std::string file = "GameConfig/" + name + ".plist", text = propertyListText(table);
        succeeded = succeeded && writeList(job, file, text) && job.write(EditorFolder + file, text);
    }
    return succeeded;
}

// No other job may use the game's objects: they belong to one thread.
static bool makeConfig(Job& job, const std::vector<std::string>& tables)
{
    Workshop workshop;
    if (workshop.folder.empty())
        return job.fail("cannot make a folder for the configuration's lists");

    // The result is kept for later, so that faults in the levels do not hide those in the tables.
    bool succeeded = writeLevels(job, [&](auto& name, auto& text) { return writeList(job, name, text); });
    if (!writeTables(job, tables) || !succeeded)
        return false;

    auto* config = GameConfig::sharedGameConfig();
    if (!config->encryptGameCfg())
        return job.fail("the game could not write its archives");
    // A broken rule fails the job but does not stop it: the other rules are still reported and the
    // archives still written.
    for (const std::string& fault : brokenRules(*config))
        succeeded = job.fail("tables: " + fault);
    // Only the top of the folder is searched, and only for archives; the lists lie there too.
    for (const auto& file : fs::directory_iterator(workshop.folder)) {
        if (file.path().extension() != ".bin")
            continue;
        auto archive = Files::shared().read(file.path().string());
        // The earlier result stands last, so that every archive is written even after a failure.
        succeeded = archive && job.write("EncryptConfig/" + file.path().filename().string(), *archive) && succeeded;
    }
    return succeeded;
}

// The archives are as good as the game that wrote them: another one writes them again.
static std::string gameVersion()
{
    Dl_info game;
    // Finds the binary that holds this function of the game, be it a library or the program
    // itself. Its bytes are hashed, so any new build of it counts as another version.
    if (!dladdr(reinterpret_cast<void*>(&GameConfig::forget), &game))
        return {};
    std::ifstream in(game.dli_fname, std::ios::binary);
    std::string bytes(std::istreambuf_iterator<char>(in), {});
    return std::to_string(std::hash<std::string> {}(bytes));
}

void addConfig(Packer& packer)
{
    auto tables = packer.list("tables", ".txt");
    std::string order = gameVersion();
    // The names of the tables belong to the order as well: adding or removing one changes it even
    // if the game stays the same.
    for (const std::string& file : tables)
        order += ' ' + file;
    packer.add("editor", makeEditorLevels);
    packer.addLast(
        "config", [tables](Job& job) { return makeConfig(job, tables); }, order);
}

}
