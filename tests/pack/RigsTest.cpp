/*
 * Packs rigs from small text lists, loads the products as the stage does and compares the colours
 * at four points. The drawing has a different colour in each quarter, so a part that is lost,
 * turned, mirrored or covered changes what is seen. Other tests count the jobs of repeated runs or
 * look for the text of a fault.
 */
#include "tools/pack/Rigs.h"

#include "stage/skeleton/SkeletonNode.h"
#include "tests/pack/Content.h"
#include "tests/support/Screen.h"

namespace pack {

// Red and green above blue and white, 80 x 80, with some air around.
static const char drawing[] = "<svg width=\"100\" height=\"100\"><path fill=\"#f00\" d=\"M10 10H50V50H10z\"/>"
                              "<path fill=\"#0f0\" d=\"M50 10H90V50H50z\"/><path fill=\"#00f\" d=\"M10 50H50V90H10z\"/>"
                              "<path fill=\"#fff\" d=\"M50 50H90V90H50z\"/></svg>";

class RigsTest : public Screen {
protected:
    // The colours seen at the four corners, by lines.
    void expectCorners(const std::string& rig, const char* animation, std::initializer_list<stage::Color> colors)
    {
        auto* node = stage::SkeletonNode::create(
            content.product("768x1280/" + rig + ".json"), content.product("768x1280/" + rig + ".atlas"), 1);
        ASSERT_TRUE(node) << rig;
        // The rig's middle lies at 240,400 and the points are 20 away from it each way, in the
        // middle of each 40 wide quarter. Without an animation the rig is seen at rest.
        node->setPosition({ 240, 400 });
        if (animation)
            node->setAnimation(animation, false);
        show(node);
        // The list must hold exactly four colours, upper left, upper right, lower left, lower
        // right, since the loops step through it unchecked. The stage's y grows upwards, so 420 is
        // the upper line.
        const stage::Color* color = colors.begin();
        for (float y : { 420.f, 380.f })
            for (float x : { 220.f, 260.f })
                expect(*color++, x, y);
    }

    Content content;
};

static constexpr stage::Color red { 255, 0, 0 }, green { 0, 255, 0 }, blue { 0, 0, 255 }, white { 255, 255, 255 },
    black { 0, 0, 0 };

// However a drawing is taken apart, at rest the parts make up the drawing.
TEST_F(RigsTest, PartsAtRestMakeUpTheDrawing)
{
    content.write("drawings/square.svg", drawing);
    // The strip cut at 30 and the slice cuts at 70 and 30 run through the points that are looked
    // at, so a gap at a seam would show. All keys stand at 0, so their values hold as soon as the
    // animation starts.
    content.write("rigs/all.txt",
        "[turned]\n    a 1\n    body turn 0:90\n\n"
        "whole 100x100\n    body = square\n    like turned\n"
        "strips 100x100\n    body strips=30,55,75 = square\n    a 1\n    body wave 1\n"
        "slices 100x100\n    body slices=70,45,30 = square\n"
        "mirrored 100x100 mirror\n    body strips=30,55,75 = square\n"
        "hinged 100x100\n    body pivot=12,34 = square\n    a 1\n    all fade 0:0\n"
        "hidden 100x100\n    body hidden = square\n    a 1\n    body fade 0:1\n");
    ASSERT_EQ(content.pack(addRigs), "");
    for (const char* rig : { "whole", "strips", "slices", "hinged" })
        expectCorners(rig, nullptr, { red, green, blue, white });
    expectCorners("mirrored", nullptr, { green, red, white, blue });
    // Black is the empty screen: a hidden part shows nothing at rest, until the fade to 1 in its
    // animation brings it out.
    expectCorners("hidden", nullptr, { black, black, black, black });
    expectCorners("hidden", "a", { red, green, blue, white });
    expectCorners("hinged", "a", { black, black, black, black });
    // The turn of 90 goes clockwise: blue moves from the lower left to the upper left, and red
    // from there to the upper right.
    expectCorners("whole", "a", { blue, red, white, green });
}

TEST_F(RigsTest, ARigAtRestIsADrawingWithoutItsShadowAndEffects)
{
    content.write("drawings/square.svg", drawing);
    // The later parts would lie over the flipped body and show black or the unflipped colours, so
    // seeing the flipped ones proves that they were left out.
    content.write("rigs/things.txt",
        "Far/Thing 100x100\n    body = square flip\n    shadow = square paint=#000\n    flash hidden = square\n"
        "    spark copies=2 = square\n");
    // A rig is named by its list and its own name: things/Thing is found in rigs/things.txt,
    // without the folder Far.
    content.write("rigs/all.txt", "still 100x100\n    body = rig:things/Thing\n");
    ASSERT_EQ(content.pack(addRigs), "");
    expectCorners("still", nullptr, { green, red, white, blue });
}

TEST_F(RigsTest, BlocksTakeWordsAndPartsTheirPlace)
{
    content.write("drawings/square.svg", drawing);
    content.write(
        "drawings/tile.svg", R"(<svg width="100" height="100"><path fill="{{fill}}" d="M0 0H100V100H0z"/></svg>)");
    // The words after a block's name are defaults that 'like' may replace, and '-' puts nothing in
    // the place of cover. Here y grows downwards: a tile of size 40 at 30,70 covers the lower left
    // quarter, and one at 70,30 the upper right. Later parts cover earlier ones unless 'under'
    // says otherwise.
    content.write("rigs/all.txt",
        "[tiled] fill=#f00 cover=-\n    body = square\n    tile at=30,70 size=40 = tile\n    cover = {{cover}}\n"
        "plain 100x100\n    like tiled\n"
        "told 100x100\n    like tiled fill=#0f0 cover=(tile fill=#00f at=70,30 size=40)\n"
        "under 100x100\n    body = square\n    tile under=body = tile fill=#f00\n"
        "centred 300x200 mirror centred kilobytes=1024\n    body strips=230,255 = square at=240,60 size=100\n");
    ASSERT_EQ(content.pack(addRigs), "");
    expectCorners("plain", nullptr, { red, green, red, white });
    expectCorners("told", nullptr, { red, blue, green, white });
    expectCorners("under", nullptr, { red, green, blue, white });
    // The drawing sits at 240,60 in a 300x200 rig, 90 to the right of its middle. Without
    // 'centred' all four points would miss it.
    expectCorners("centred", nullptr, { green, red, white, blue });
}

TEST_F(RigsTest, ARigIsMadeAgainOnlyWhenItsOwnLinesOrDrawingsChange)
{
    auto jobsFor = [&](const std::string& file, const std::string& text) {
        content.write(file, text);
        EXPECT_EQ(content.pack(addRigs), "");
        return content.done;
    };
    // The turn reaches rig one through the block it is like, and the size belongs to two alone, so
    // each argument touches a single rig.
    auto rigs = [](const char* turn, const char* size) {
        return std::string("[b]\n    a 1\n    body turn 0:") + turn + "\none 100x100\n    body = square\n    like b\n"
            + "two 100x100\n    body = other size=" + size + "\n";
    };
    content.write("drawings/square.svg", drawing);
    content.write("drawings/other.svg", drawing);
    EXPECT_EQ(jobsFor("rigs/all.txt", rigs("90", "50")), 2);
    EXPECT_EQ(jobsFor("rigs/all.txt", "# A note moves all lines.\n" + rigs("90", "50")), 0);
    EXPECT_EQ(jobsFor("rigs/all.txt", rigs("45", "50")), 1);
    EXPECT_EQ(jobsFor("rigs/all.txt", rigs("45", "60")), 1);
    // One more line end changes the file but not the picture, and that is enough to make rig two
    // again.
    EXPECT_EQ(jobsFor("drawings/other.svg", std::string(drawing) + "\n"), 1);
}

TEST_F(RigsTest, ARigThatCannotKeepItsLimitIsRefused)
{
    content.write("drawings/square.svg", drawing);
    content.write("rigs/all.txt", "x 400x400 kilobytes=256\n    body = square\n");
    // This fault concerns the whole rig, so it begins with the rig's name and not with a line.
    EXPECT_NE(content.pack(addRigs).find("x: too much for one picture"), std::string::npos);
}

TEST_F(RigsTest, FaultsNameTheLine)
{
    content.write("drawings/square.svg", drawing);
    content.write("drawings/nothing.svg", R"(<svg width="100" height="100"></svg>)");
    for (const char* line :
        { "body jump 0:1", "body turn 0", "a", "arm on=leg = square", "arm = nothing", "body scale 0:1" }) {
        content.write("rigs/all.txt", std::string("x 100x100\n    body = square\n    ") + line + "\n");
        EXPECT_NE(
            content.pack(addRigs).find("rigs/all.txt:3: cannot rig '" + std::string(line) + "'"), std::string::npos)
            << line;
        EXPECT_FALSE(content.succeeded) << line;
    }
}

}
