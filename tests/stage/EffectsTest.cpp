/*
 * Checks particle nodes and a rippling picture by the pixels they leave on the canvas. SetUp puts
 * an empty scene into the shared loop, play runs that loop frame by frame and then keeps the
 * picture in seen, and different compares an earlier copy with it. A change to a node shows in
 * seen only after another play.
 */
#include "stage/loop/Loop.h"
#include "stage/nodes/ParticleNode.h"
#include "stage/nodes/RipplePicture.h"
#include "tests/support/Screen.h"

using namespace stage;

namespace {
class Effects : public Screen {
protected:
    void SetUp() override
    {
        scene = Scene::create();
        Loop::shared().start();
        Loop::shared().replaceScene(scene);
        // A replaced scene takes its place at the next frame, so one of no length runs before the
        // test begins.
        Loop::shared().frame(0, nullptr);
    }
    void TearDown() override
    {
        Loop::shared().replaceScene(Scene::create());
        Loop::shared().frame(0, nullptr);
    }
    void play(double seconds)
    {
        // The limit of 0.001 absorbs rounding: 0.1 seconds give six frames, without a seventh for
        // a tiny rest. Other times round up, so 0.02 gives two.
        for (; seconds > 0.001; seconds -= 1.0 / 60)
            Loop::shared().frame(1.0 / 60, &canvas);
        seen = capture();
    }
    int different(const Pixels& before) const
    {
        int count = 0;
        for (size_t i = 0; i < before.rgba.size(); ++i)
            count += std::abs(before.rgba[i] - seen.rgba[i]) > 8;
        return count;
    }
    Ref<Scene> scene;
};
}

TEST_F(Effects, ParticlesStayWhereTheyWereBornAndDieOut)
{
    ParticleSettings dots;
    dots.most = 50;
    dots.duration = 0.1f;
    dots.life = { 1 };
    dots.rate = 100;
    dots.startSize = dots.endSize = { 10 };
    auto* node = ParticleNode::create(dots);
    node->setPosition({ 100, 100 });
    node->setScale(2);
    scene->addChild(node);
    play(0.1);
    int born = node->count();
    EXPECT_NEAR(born, 10, 2);
    node->setPosition({ 300, 300 });
    play(0.5);
    EXPECT_EQ(node->count(), born);
    // Dots of 10 points at scale 2 reach from 90 to 110, so 108 is lit and 112 is not, although
    // the node has moved on.
    expect({ 255, 255, 255 }, 100, 100);
    expect({ 255, 255, 255 }, 108, 108);
    expect(Black, 112, 100);
    expect(Black, 300, 300);
    node->setOpacity(0);
    play(0.02);
    expect(Black, 100, 100);
    // More than 1.1 seconds have passed after this, so even a dot born at 0.1 has outlived its one
    // second.
    play(0.6);
    EXPECT_EQ(node->count(), 0);
    EXPECT_EQ(node->getParent(), scene);
}

TEST_F(Effects, ParticlesReadTheirList)
{
    writeFile("spark/dot.png", packedPicture(4, 4, { 0, 255, 0 }));
    std::string list = "<plist version=\"1.0\"><dict><key>textureFileName</key><string>dot.png</string>";
    for (auto [key, value] : { std::pair("maxParticles", "5"), { "duration", "-1" }, { "particleLifespan", "0.5" },
             { "startParticleSize", "20" }, { "finishParticleSize", "20" }, { "startColorGreen", "1" },
             { "startColorAlpha", "1" }, { "finishColorGreen", "1.0" }, { "finishColorAlpha", "1" },
             { "blendFuncDestination", "1" } })
        list += "<key>" + std::string(key) + "</key><real>" + value + "</real>";
    writeFile("spark/spark.plist", list + "</dict></plist>");
    auto* node = ParticleNode::create("spark/spark.plist");
    ASSERT_TRUE(node);
    EXPECT_EQ(node->settings().blend, Blend::Add);
    node->setPosition({ 200, 200 });
    scene->addChild(node);
    // Each life lasts half a second, so about five dots after a whole second show that a duration
    // of -1 keeps new ones coming.
    play(1);
    EXPECT_NEAR(node->count(), 5, 1);
    expect({ 0, 255, 0 }, 200, 200);
    EXPECT_FALSE(ParticleNode::create("spark/nowhere.plist"));

    for (unsigned i = 0; i < 200; ++i) {
        writeFile("spark/odd.plist", damaged(list + "</dict></plist>", i));
        if (auto* odd = ParticleNode::create("spark/odd.plist")) {
            scene->addChild(odd);
            Loop::shared().frame(0.1, nullptr);
            odd->removeFromParent();
        }
    }
}

TEST_F(Effects, WaterBendsThePictureForAWhile)
{
    // Stripes of 8 points.
    writeFile("stripes.png", packedPicture(320, 320, [](int x, int) {
        return x / 16 % 2 ? ColorAlpha { 255, 255, 255 } : ColorAlpha { 0, 0, 0 };
    }));
    EXPECT_FALSE(RipplePicture::create("nowhere.png"));
    auto* water = RipplePicture::create("stripes.png");
    ASSERT_TRUE(water);
    water->setPosition({ 200, 200 });
    scene->addChild(water);
    play(0.02);
    Pixels calm = seen;

    water->touch({ 100, 100 }, 200, 12);
    play(0.3);
    EXPECT_GT(different(calm), 1000);
    // The outer edge stays put.
    for (float place = 101; place < 300; place += 7) {
        const uint8_t *now = seen.at(int(place), 800 - 101), *before = calm.at(int(place), 800 - 101);
        // The stripes are 0 or 255, so 60 allows some blending but not a stripe that has given way
        // to its neighbour.
        EXPECT_NEAR(now[0], before[0], 60);
    }
    water->setRippling(false);
    play(0.02);
    Pixels still = seen;
    play(0.2);
    EXPECT_EQ(different(still), 0);
    water->setRippling(true);
    play(3);
    EXPECT_EQ(different(calm), 0);
}
