/*
 * Small tables are written as text, packed and read back, to check how rows, nested rows, lists
 * and headings turn into dictionaries and arrays, and which rows are refused. The tests go through
 * one helper that writes the source, runs a packer job and hands back the table, or null if
 * reading failed. Source and packed output share one folder, which is removed after each test.
 */
#include "tools/pack/Tables.h"

#include "stage/base/Text.h"
#include "stage/base/Values.h"
#include "stage/files/Files.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

using namespace stage;

// Reads a table of a content folder of its own.
class TablesTest : public testing::Test {
protected:
    ~TablesTest() override
    {
        std::filesystem::remove_all(folder);
        emptyPool();
    }

    Ref<Dictionary> read(const std::string& text)
    {
        std::filesystem::create_directories(folder / "content");
        std::ofstream(folder / "content/table.txt") << text;
        pack::Packer packer(folder / "content", folder / "resources");
        Ref<Dictionary> table;
        // The table leaves the job through the captured reference. The job returns false for a
        // null table, so a refused table has to make the whole run fail.
        packer.add("table", [&](pack::Job& job) { return (table = pack::readTable(job, "table.txt")) != nullptr; });
        bool succeeded = packer.run();
        EXPECT_EQ(succeeded, table != nullptr);
        return table;
    }

    std::filesystem::path folder = Files::shared().writableFolder() + "tables";
};

TEST_F(TablesTest, RowsCarryListsAndLeaveCellsOut)
{
    // Indented rows belong to the row above them, so guide 3 gets two steps. "a;b" makes a list of
    // two, while "-" makes an empty list in a list column and no entry at all in a plain one.
    auto table = read("# A note\nGuideID  Price\n    Steps: StepID  Texts[]\n\n"
                      "3  0.99  # another\n   0  a;b\n   1  -\n4  -\n");
    ASSERT_TRUE(table);
    auto* guide = table->get<Dictionary>("Guide3");
    EXPECT_EQ(guide->get<Text>("Price")->str(), "0.99");
    auto* steps = guide->get<Array>("Steps");
    ASSERT_EQ(steps->count(), 2);
    EXPECT_EQ(steps->at<Dictionary>(0)->get<Array>("Texts")->count(), 2);
    EXPECT_EQ(steps->at<Dictionary>(1)->get<IntValue>("StepID")->get(), 1);
    EXPECT_EQ(steps->at<Dictionary>(1)->get<Array>("Texts")->count(), 0);
    EXPECT_EQ(table->get<Dictionary>("Guide4")->get("Price"), nullptr);
}

TEST_F(TablesTest, HeadingsBeginLists)
{
    auto table = read("name price\n[Android iPhone]\ngold 1\n[iPad]\n");
    ASSERT_TRUE(table);
    EXPECT_EQ(table->get<Array>("iPhone")->count(), 1);
    // Names that share a heading share one array, not two equal ones.
    EXPECT_EQ(table->get("Android"), table->get("iPhone"));
    EXPECT_EQ(table->get<Array>("iPad")->count(), 0);
}

TEST_F(TablesTest, FaultyRowsAreRefused)
{
    // Three cells under two columns.
    EXPECT_FALSE(read("FishID Price\n1 2 3\n"));
    EXPECT_FALSE(read("FishID Price\n1 2\n1 3\n"));
    // An ID may not repeat among the nested rows of one parent either.
    EXPECT_FALSE(read("GameID\n  Fishs: FishID\n1\n  7\n  7\n"));
}
