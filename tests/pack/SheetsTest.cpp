/*
 * Packs sheets and pictures from lists of drawings and checks faults, pixels and what a second run
 * makes again. The fixture writes two drawings with words left open and the sets that fill them;
 * each test adds its own lists. Products stay in the folder between runs, which lets a test change
 * one file and count the jobs that follow.
 */
#include "tools/pack/Sheets.h"
#include "stage/base/Text.h"
#include "stage/draw/Pixels.h"
#include "stage/files/PropertyList.h"
#include "tests/pack/Content.h"
#include "tools/pack/Drawings.h"

#include <cstring>

namespace pack {

namespace fs = std::filesystem;

// A content folder of its own with a few small drawings.
class SheetsTest : public testing::Test, protected Content {
protected:
    SheetsTest()
    {
        // A set may take in another: warmer has the fill of warm and adds a dot.
        write("drawings/words.txt", "warm fill=#ff8000\nwarmer warm dot=#ff0000\n");
        // The four borders are uneven: at 8x8 the rectangle runs from 1,2 to 6,7, which leaves 2
        // free on the right and 1 below. A crop with its sides mixed up would be noticed.
        write("drawings/box.svg",
            "<svg width=\"{{width}}\" height=\"{{height}}\">"
            "<rect x=\"1\" y=\"2\" width=\"{{width-3}}\" height=\"{{height-3}}\" fill=\"{{fill}}\"/></svg>");
        write("drawings/dot.svg",
            "<svg width=\"8\" height=\"8\"><circle cx=\"4\" cy=\"4\" r=\"4\" fill=\"{{dot}}\"/></svg>");
    }

    std::string pack() { return Content::pack(addSheets); }
};

TEST_F(SheetsTest, FaultsNameTheLineAndFailTheRun)
{
    // Each drawing holds the other, so following them would not end unless the circle is noticed.
    write("drawings/loop.txt", "a 8x8 loop/b\nb 8x8 loop/a\n");
    struct {
        const char *list, *fault;
    } cases[] = {
        { "# a list\na 8x8 box\n", "sheets/list.txt:2: 'box' needs the word 'fill'" },
        { "a 8x8 boxes warm\n", "sheets/list.txt:1: no drawing is called 'boxes'" },
        { "a 8x8 box cold\n", "sheets/list.txt:1: no set of words is called 'cold'" },
        { "a 8x8\n    box warm\n    dot warm\n", "sheets/list.txt:1: 'dot' needs the word 'dot'" },
        { "a 8x8 box warm\n\nb 8x8 box warm\na 9x9 box warm\n",
            "sheets/list.txt:4: 'a' is already drawn at sheets/list.txt:1" },
        { "a 8x8 loop/a\n", "is drawn within itself" },
        { "a box warm\n", "sheets/list.txt:1: no size after 'a'" },
    };
    for (auto [list, fault] : cases) {
        write("sheets/list.txt", list);
        EXPECT_NE(pack().find(fault), std::string::npos) << list;
        EXPECT_FALSE(succeeded) << list;
    }
}

TEST_F(SheetsTest, AWordWithinADrawingOfItsOwnIsLookedForToo)
{
    write("drawings/tile.svg", "<svg width=\"8\" height=\"8\">{{picture}}</svg>");
    // The tile itself does not use the word dot; the drawing inside the brackets does, and it
    // takes its words from the outer line.
    write("sheets/list.txt", "a 8x8 tile picture=(dot)\n");
    EXPECT_NE(pack().find("'dot' needs the word 'dot'"), std::string::npos);
    write("sheets/list.txt", "a 8x8 tile warmer picture=(dot)\n");
    EXPECT_EQ(pack(), "");
    EXPECT_TRUE(succeeded);
}

// What the stage reads from sheet and texture is what was drawn, pixel by pixel, cropped borders included.
TEST_F(SheetsTest, FramesReadBackAsTheyWereDrawn)
{
    // The second entry has the same dot in a larger frame, and the third has no ink at all, so its
    // crop may be empty.
    std::string list
        = "set/dot 8x8 dot dot=#3050ff\nset/same 12x12 dot dot=#3050ff size=8\nset/empty 5x4 box fill=none\n";
    // Sizes run from 4 to 56 by 4 to 50, so that the box's width-3 stays above zero. Entry 1 is
    // 41x28 in #113 and entry 60 is 51x34 in #880.
    for (int i = 1; i <= 60; i++)
        list += "set/" + std::to_string(i) + " " + std::to_string(4 + i * 37 % 53) + "x"
            + std::to_string(4 + i * 71 % 47) + " box fill=#" + std::to_string(100 + i * 13) + "\n";
    write("sheets/set.txt", list);
    ASSERT_EQ(pack(), "");

    auto* root = stage::parsePropertyList(read("768x1280/set.plist"));
    ASSERT_TRUE(root);
    EXPECT_EQ(root->get<stage::Text>("texture")->str(), "set.pvr.ccz");
    stage::Pixels texture = stage::decodePicture(read("768x1280/set.pvr.ccz"));
    auto* frames = root->get<stage::Dictionary>("frames");

    // This second packer is not run; it gives the job through which the same recipes are read and
    // drawn afresh for comparison.
    Packer packer(folder / "content", folder / "out");
    Job job(packer);
    Drawings drawings(job);
    auto drawn = recipes(job, "sheets/set.txt");
    // 60 boxes and the three special entries.
    ASSERT_EQ(drawn->size(), 63u);
    ASSERT_EQ(frames->count(), 63u);
    for (const Recipe& recipe : *drawn) {
        auto* frame = frames->get<stage::Dictionary>(recipe.name);
        ASSERT_TRUE(frame) << recipe.name;
        auto field = [&](const char* name) { return std::stoi(frame->get<stage::Text>(name)->str()); };
        Picture whole = *drawings.draw(recipe, Fine);
        ASSERT_EQ(field("width"), whole.width) << recipe.name;
        ASSERT_EQ(field("height"), whole.height) << recipe.name;
        for (int y = 0; y < whole.rows(); y++) {
            for (int x = 0; x < whole.columns(); x++) {
                // The sheet's fields are in points and the pixels are Fine times as dense. With a
                // left of 1, the first Fine columns get a negative cropX: they were cropped away
                // and must have been drawn as 0, fully clear.
                int cropX = x - field("left") * Fine, cropY = y - field("top") * Fine;
                bool inside = cropX >= 0 && cropY >= 0 && cropX < field("w") * Fine && cropY < field("h") * Fine;
                uint32_t pixel = 0;
                if (inside)
                    std::memcpy(&pixel, texture.at(field("x") * Fine + cropX, field("y") * Fine + cropY), 4);
                ASSERT_EQ(pixel, whole.at(x, y)) << recipe.name << " at " << x << "," << y;
            }
        }
    }
}

TEST_F(SheetsTest, OnlyWhatChangedIsMadeAgain)
{
    write("sheets/boxes.txt", "box 8x8 box warm\n");
    write("sheets/dots.txt", "dot 8x8 dot dot=#ff0000\n");
    write("pictures/all.txt", "one.webp 8x8 box warm\ntwo.webp 8x8 box warm\n");
    pack();
    // A sheet is one job for its whole list, while each line of a picture list is a job of its
    // own: 1 + 1 + 2.
    EXPECT_EQ(done, 4);
    pack();
    EXPECT_EQ(done, 0);

    write("drawings/dot.svg", "<svg width=\"8\" height=\"8\"><rect width=\"8\" height=\"8\" fill=\"{{dot}}\"/></svg>");
    pack();
    EXPECT_EQ(done, 1) << "only the sheet that uses the drawing";

    write("pictures/all.txt", "one.webp 8x8 box warm\ntwo.webp 9x9 box warm\n");
    pack();
    EXPECT_EQ(done, 1) << "only the picture whose line changed";

    fs::remove(folder / "out/768x1280/boxes.plist");
    pack();
    EXPECT_EQ(done, 1) << "a product that someone took away";

    fs::remove(folder / "content/sheets/boxes.txt");
    pack();
    EXPECT_FALSE(fs::exists(folder / "out/768x1280/boxes.plist")) << "nothing ships without its source";
    EXPECT_TRUE(fs::exists(folder / "out/768x1280/dots.plist"));
}

// A run that failed is never taken for up to date.
TEST_F(SheetsTest, AFaultStaysUntilItIsMended)
{
    write("sheets/boxes.txt", "box 8x8 box\n");
    pack();
    EXPECT_FALSE(succeeded);
    // Nothing was changed since the failure, so a run that took the sheet for finished would
    // answer with no fault here.
    EXPECT_NE(pack(), "");
    EXPECT_FALSE(succeeded);
    write("sheets/boxes.txt", "box 8x8 box warm\n");
    EXPECT_EQ(pack(), "");
    EXPECT_TRUE(succeeded);
}

}
