/*
 * Packs a tiny content folder and checks that drawing, cast list, price table and texts agree on
 * each fish. The fixture writes one matching set of files, and addAll registers a job that
 * measures the fish beside the cast's own jobs. Tests then overwrite single files and pack again.
 */
#include "tools/pack/Cast.h"

#include "stage/base/Values.h"
#include "tests/pack/Content.h"
#include "tools/pack/Tables.h"

#include <gmock/gmock.h>

using testing::HasSubstr;
using testing::Not;

namespace pack {

// A cast of one, so the registry's other fish are always missed.
class CastTest : public testing::Test {
protected:
    CastTest()
    {
        content.write("drawings/cast/Clownfish.svg",
            R"(<svg width="440" height="400"><path fill="#f00" d="M40 80H360V240H40z"/></svg>)");
        content.write("rigs/fish.txt", "[plain]\n    body = {{own}}\n[fish]\n    idle 1\n");
        content.write("cast.txt", "[GameEffect/Fish]\n2 | Joker | Clownfish | plain\n[Other]\n2 | Pot | Pot\n");
        content.write("texts/En.txt", "[GameText]\nFish2 = Joker\nBuyFish_Des2 = Funny.\n");
        content.write("table.txt", "FishID Price\n2 900\n");
    }

    static void addAll(Packer& packer)
    {
        packer.addLast("sizes", [](Job& job) {
            auto table = readTable(job, "table.txt");
            // table.txt has no Width or Height: addFishSizes puts them into this same table, so it
            // must succeed before the row is read.
            if (!addFishSizes(job, { table }))
                return false;
            auto* row = table->get<stage::Dictionary>("Fish2");
            auto cell = [&](const char* name) { return std::to_string(row->get<stage::IntValue>(name)->get()); };
            return job.write("size", cell("Width") + "x" + cell("Height"));
        });
        addCast(packer);
    }

    Content content;
};

TEST_F(CastTest, TheSizeInTheTableFollowsTheDrawing)
{
    // Fish missing from the cast still raise faults, so the answer is not empty; the space after
    // the 2 keeps numbers such as 20 from matching.
    EXPECT_THAT(content.pack(addAll), Not(HasSubstr("fish 2 ")));
    EXPECT_EQ(content.read("size"), "200x100");

    // The first path is 320x160, and 0.625 of that is 200x100. The hat's middle lies at 120
    // instead of 200, so the ink now spans 0 to 240 in height, which gives 150.
    content.write("cast.txt", "[GameEffect/Fish]\n2 | Joker | Clownfish | plain\n    hat = {{own}} at=220,120\n");
    content.pack(addAll);
    EXPECT_EQ(content.read("size"), "200x150");
}

TEST_F(CastTest, APlaceThatLacksAFishIsNamedWithTheFish)
{
    struct Case {
        const char *file, *text, *fault;
    };
    // Files are not put back between cases, so later ones still carry earlier faults and each
    // looks for just its own text.
    for (auto [file, text, fault] : {
             Case { "table.txt", "FishID Price\n3 900\n", "fish 2 (Joker) is in no table" },
             { "table.txt", "FishID Price\n2 900\n3 900\n", "cast.txt lacks Fish3 of the tables" },
             { "texts/En.txt", "[GameText]\nFish2 = Other\n", "fish 2 (Joker): texts/En.txt lacks 'Fish2 = Joker'" },
             { "texts/En.txt", "[GameText]\nFish2 = Joker\n", "fish 2 (Joker): texts/En.txt lacks BuyFish_Des2" },
             { "cast.txt", "[GameEffect/Fish]\n3 | Joker | Clownfish | plain\n", "fish 3 (Joker): GameAnimationData" },
             { "cast.txt", "[GameEffect/Fish]\n", "cast.txt lacks fish 2 (GameEffect/Fish/Clownfish/Clownfish)" },
             { "cast.txt", "[GameEffect/Fish]\n5 | Tang | BlueTang | plain\n", "no drawing is called 'cast/BlueTang'" },
         }) {
        content.write(file, text);
        EXPECT_THAT(content.pack(addAll), HasSubstr(fault));
    }
}

}
