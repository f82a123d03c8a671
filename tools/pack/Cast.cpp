/*
 * Turns the list of fish in cast.txt into rigs and compares it with the other places that know the
 * fish. addCast reads the list while the jobs are being collected, registers one rig for each fish
 * and checks the game's registry; the texts are checked later in a job of their own. addFishSizes
 * belongs to the making of the configuration and needs the finished rigs, since it takes the sizes
 * from them.
 */
#include "tools/pack/Cast.h"

#include "data/GameConfig.h"
#include "media/GameAnimationData.h"
#include "stage/base/Text.h"
#include "stage/base/Values.h"
#include "tools/pack/Picture.h"
#include "tools/pack/Rigs.h"
#include "tools/pack/Texts.h"
#include "tools/pack/rigs/RigText.h"

#include <algorithm>
#include <cmath>

using namespace stage;

namespace pack {

static const std::string Folder = "GameEffect/Fish";
// Every fish has the same canvas. The loading screen reads dozens of them, hence the limit.
static const std::string Head = "440x400 origin=180,200 mirror centred kilobytes=1024";
// Covers the four kinds, whose ids begin at 1, 1001, 2001 and 3001.
static constexpr int LastId = 3999;

std::string CastFish::called() const { return format("%s: fish %d (%s)", where.c_str(), id, name.c_str()); }

std::vector<CastFish> readCast(Job& job)
{
    std::vector<CastFish> cast;
    bool amongFish = false;
    // A list that cannot be read gives an empty cast.
    for (const auto& [line, where] : readLines(job, "cast.txt").value_or(Lines())) {
        if (line[0] == '[') {
            amongFish = line.starts_with("[" + Folder + "]");
            continue;
        }
        if (!amongFish)
            continue;
        std::vector<std::string> cells = split(line, " | ");
        // An indented line belongs to the fish above. It joins the last line of the look if its
        // first word holds a '=', as in "size=2 red", or if it begins with "+ "; otherwise it
        // starts a new one.
        if (line[0] == ' ' && !cast.empty()) {
            std::string text = line.substr(line.find_first_not_of(' '));
            // More words for the line above, or another line of the rig.
            if (text.find('=') < text.find(' ') || text.starts_with("+ "))
                cast.back().look.back().text += " " + text;
            else
                cast.back().look.push_back({ text, where });
        } else if (cells.size() == 4) {
            // "2 | Clownfish | clown | round" gives the rig GameEffect/Fish/clown/clown, and "like
            // round" as the first line of its look.
            cast.push_back({ std::atoi(cells[0].c_str()), cells[1], Folder + "/" + cells[2] + "/" + cells[2], where,
                { { "like " + cells[3], where } } });
        } else {
            job.fail(where + ": a fish is written 'id | name | rig | look'");
        }
    }
    return cast;
}

static std::string registered(int id)
{
    return GameAnimationData::getAnimationFileName(GameAnimationData::getAnimationTypeForFishType(id));
}

// Compares both ways: each fish of the cast must have its rig in the registry and an id of its
// own, and each registered id must be in the cast. An id used twice is reported for both of its
// fish.
static void checkRegistry(Job& job, const std::vector<CastFish>& cast)
{
    for (const CastFish& fish : cast)
        if (registered(fish.id) != fish.rig || std::ranges::count(cast, fish.id, &CastFish::id) > 1)
            job.fail(fish.called() + ": GameAnimationData does not give it the rig " + fish.rig + " alone");
    for (int id = 1; id <= LastId; id++)
        if (!registered(id).empty() && !std::ranges::count(cast, id, &CastFish::id))
            job.fail(format("cast.txt lacks fish %d (%s) of GameAnimationData", id, registered(id).c_str()));
}

static bool checkTexts(Job& job)
{
    auto texts = readTexts(job, "En");
    if (!texts)
        return false;
    const Words& game = (*texts)["GameText"];
    // The loop goes on after a fault, so one run names all the texts that are lacking.
    for (const CastFish& fish : readCast(job)) {
        if (wordIn(game, format("Fish%d", fish.id)) != fish.name)
            job.fail(fish.called() + format(": texts/En.txt lacks 'Fish%d = %s'", fish.id, fish.name.c_str()));
        if (!game.contains(format("BuyFish_Des%d", fish.id)))
            job.fail(fish.called() + format(": texts/En.txt lacks BuyFish_Des%d", fish.id));
    }
    return true;
}

void addCast(Packer& packer)
{
    Job reader(packer);
    RigFile blocks(reader, "rigs/fish.txt");
    std::vector<CastFish> cast = readCast(reader);
    for (const CastFish& fish : cast) {
        // The rig's "own" stands for the fish's drawings: for GameEffect/Fish/clown/clown it
        // becomes "cast/clown".
        RigText rig { fish.rig, Head, fish.where, {}, { { "own", "cast" + fish.rig.substr(fish.rig.rfind('/')) } } };
        for (const Line& line : fish.look)
            blocks.add(rig, line);
        // The block that all fish share comes after the lines of the fish itself.
        blocks.add(rig, { "like fish", fish.where });
        addRig(packer, rig);
    }
    checkRegistry(reader, cast);
    packer.add("cast", checkTexts);
}

static bool addSize(Job& job, const CastFish& fish, Dictionary& row)
{
    const std::string* skeleton = job.read("products/" + Artwork + fish.rig + ".json");
    float width, height;
    // The pattern fits only a skeleton that begins with width and height in this order and without
    // blanks. Anything less than both numbers is a failure.
    if (!skeleton || std::sscanf(skeleton->c_str(), R"({"skeleton":{"width":%f,"height":%f)", &width, &height) != 2)
        return job.fail(fish.called() + " has no rig to take its size from");
    // The tables hold sizes as the game shows them: a width of 300 at a scale of 0.5 is written as
    // 150.
    float scale = gameConfig()->getAnimationScale();
    row.set("Width", IntValue::create(int(std::lround(width * scale))));
    row.set("Height", IntValue::create(int(std::lround(height * scale))));
    return true;
}

bool addFishSizes(Job& job, const std::vector<Dictionary*>& tables)
{
    std::map<std::string, Dictionary*> rows;
    for (Dictionary* table : tables)
        for (const std::string& key : table->textKeys())
            rows[key] = table->get<Dictionary>(key);
    bool succeeded = true;
    for (const CastFish& fish : readCast(job)) {
        // The row is taken out of the map, so what is left at the end has no fish in the cast. A
        // second fish with the same id finds nothing.
        auto row = rows.extract(format("Fish%d", fish.id));
        // The earlier result stands last in the condition, so that a fish is still measured after
        // another one has failed.
        succeeded
            = (row ? addSize(job, fish, *row.mapped()) : job.fail(fish.called() + " is in no table")) && succeeded;
    }
    for (const auto& [key, row] : rows)
        succeeded = job.fail("cast.txt lacks " + key + " of the tables");
    return succeeded;
}

}
