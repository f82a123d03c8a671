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
        node->setPosition({ 240, 400 });
        if (animation)
            node->setAnimation(animation, false);
        show(node);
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
    expectCorners("hidden", nullptr, { black, black, black, black });
    expectCorners("hidden", "a", { red, green, blue, white });
    expectCorners("hinged", "a", { black, black, black, black });
    expectCorners("whole", "a", { blue, red, white, green });
}

TEST_F(RigsTest, ARigAtRestIsADrawingWithoutItsShadowAndEffects)
{
    content.write("drawings/square.svg", drawing);
    content.write("rigs/things.txt",
        "Far/Thing 100x100\n    body = square flip\n    shadow = square paint=#000\n    flash hidden = square\n"
        "    spark copies=2 = square\n");
    content.write("rigs/all.txt", "still 100x100\n    body = rig:things/Thing\n");
    ASSERT_EQ(content.pack(addRigs), "");
    expectCorners("still", nullptr, { green, red, white, blue });
}

TEST_F(RigsTest, FaultsNameTheLine)
{
    content.write("drawings/square.svg", drawing);
    for (const char* line : { "body jump 0:1", "body turn 0", "a", "arm on=leg = square", "body scale 0:1" }) {
        content.write("rigs/all.txt", std::string("x 100x100\n    body = square\n    ") + line + "\n");
        EXPECT_NE(
            content.pack(addRigs).find("rigs/all.txt:3: cannot rig '" + std::string(line) + "'"), std::string::npos)
            << line;
        EXPECT_FALSE(content.succeeded) << line;
    }
}

}
