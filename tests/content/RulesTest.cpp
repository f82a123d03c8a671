/*
 * Runs the packer's rule check over the shipped tables, first as they are and then with single
 * values damaged. Each test edits the loaded dictionaries, and the check reads them into the
 * shared configuration and returns the broken rules as text. The configuration is forgotten after
 * each test, so damaged tables do not reach the next.
 */
#include "tools/pack/ConfigRules.h"

#include "data/ArchiveKeys.h"
#include "data/GameConfig.h"
#include "framework/core/QVKeyedArchiver.h"
#include "stage/base/Text.h"

#include <gmock/gmock.h>

using namespace stage;
using testing::HasSubstr;

// Packing refuses tables that break a rule, so here it is enough that breaking one is noticed.
class RulesTest : public testing::Test {
protected:
    ~RulesTest() override
    {
        GameConfig::forget();
        emptyPool();
    }

    Dictionary* row(const char* section, const char* key)
    {
        // Returns the row inside the loaded tables, not a copy, so that edits show in the next
        // check.
        return sections->get<Dictionary>(section)->get<Dictionary>(key);
    }
    std::string faults()
    {
        auto* config = GameConfig::sharedGameConfig();
        // Reads the tables anew on each call, so edits must come before it. Unbroken tables give
        // an empty text.
        config->readTables(sections);
        std::string all;
        for (const auto& fault : pack::brokenRules(*config))
            all += fault + '\n';
        return all;
    }

    Ref<Dictionary> sections
        = quorvane::QVKeyedArchiver::unarchiveFromFile(archives::Config.key, archives::Config.file);
};

TEST_F(RulesTest, ShippedTablesKeepThem) { EXPECT_EQ(faults(), ""); }

TEST_F(RulesTest, GapIsNoticed)
{
    sections->get<Dictionary>("FishConfig")->remove("Fish7");
    EXPECT_THAT(faults(), HasSubstr("FishConfig lacks 7"));
}

TEST_F(RulesTest, FishWithoutRigIsNoticed)
{
    auto* table = sections->get<Dictionary>("FishConfig");
    // With ids running from 1 without a gap, count plus one is the next free id, and only the rig
    // is missing.
    std::string id = std::to_string(table->count() + 1);
    auto* fish = Dictionary::create();
    fish->set("FishID", Text::create(id));
    table->set("Fish" + id, fish);
    EXPECT_THAT(faults(), HasSubstr("fish " + id + " has no rig"));
}

TEST_F(RulesTest, UnfairNumbersAreNoticed)
{
    // Three tables are damaged before a single check, so one fault must not hide the others.
    row("FishbowlConfig", "Fishbowl3")->set("StarExpNum3", Text::create("9000"));
    row("EndlessTreasureConfig", "EndlessTr7")->set("GoldNum", Text::create("1"));
    auto* goal = as<Dictionary>(row("MiniFishConfig", "Game5")->get<Array>("Fishs")->last());
    goal->set("LifeNum", Text::create("9999"));
    std::string found = faults();
    EXPECT_THAT(found, HasSubstr("bowl 3 is full"));
    EXPECT_THAT(found, HasSubstr("cell 7 of the Endless Treasure shows other rewards"));
    EXPECT_THAT(found, HasSubstr("mini level 5 is lost"));
}
