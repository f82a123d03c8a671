/*
 * Plays a small rig through SkeletonNode and compares single pixels of the drawn frame with places
 * worked out by hand. The fixture writes a page, an atlas and a rig to files, loads them at half
 * size, sets the node at (200, 200) and draws once. Tests then choose animations and move time on
 * with frame(), whose captured picture is what the colours are looked up in. A rig's number shows
 * at half its size from the node: the arm at 200 stands at 300. Later tests load damaged or
 * senseless files, which have to be refused or played through.
 */
#include "stage/actions/Actions.h"
#include "stage/loop/Loop.h"
#include "stage/skeleton/SkeletonNode.h"
#include "tests/support/Screen.h"

using namespace stage;

namespace {
// A red box of 40 x 40 at the root; a green one of 20 x 20 on an arm that stands 100 to the right.
constexpr const char* Rig = R"({
"skeleton": { "hash": "x" },
"bones": [ { "name": "root" }, { "name": "arm", "parent": "root", "length": 20, "x": 200 } ],
"slots": [ { "name": "body", "bone": "root", "attachment": "red" },
           { "name": "hand", "bone": "arm", "attachment": "green" } ],
"skins": { "default": {
    "body": { "red": { "width": 80, "height": 80 }, "blue": { "width": 80, "height": 80 } },
    "hand": { "green": { "x": 0, "width": 40, "height": 40 }, "mesh": { "type": "mesh", "vertices": [ 1, 2 ] } } } },
"events": { "step": {} },
"animations": {
    "swing": { "bones": { "root": { "rotate": [ { "time": 0, "angle": 0 }, { "time": 1, "angle": 270 } ] } } },
    "slide": { "bones": { "arm": { "translate": [ { "time": 0, "x": 0, "y": 0, "curve": "stepped" },
                                                  { "time": 0.5, "x": 0, "y": 400 }, { "time": 1, "x": 0, "y": 400 } ] } } },
    "change": { "slots": { "body": { "attachment": [ { "time": 0, "name": "blue" }, { "time": 0.5, "name": null } ] } } },
    "over": { "bones": { "arm": { "translate": [ { "time": 0, "x": -200, "y": 0 } ] } },
              "drawOrder": [ { "time": 0.5, "offsets": [ { "slot": "body", "offset": 1 } ] } ] }
} })";

// The green picture lies turned to the left; the blue one lost an empty left half when it was packed.
constexpr const char* Atlas = R"(
page.png
size: 64,32
format: RGBA8888
filter: Linear,Linear
repeat: none
red
  rotate: false
  xy: 0, 0
  size: 16, 16
  orig: 16, 16
  offset: 0, 0
  index: -1
green
  rotate: true
  xy: 16, 0
  size: 16, 16
  orig: 16, 16
  offset: 0, 0
  index: -1
blue
  rotate: false
  xy: 32, 0
  size: 8, 16
  orig: 16, 16
  offset: 8, 0
  index: -1
)";

class Skeletons : public Screen {
protected:
    void SetUp() override
    {
        // The columns match the atlas: red in 0 to 15, green in 16 to 31, blue in 32 to 39.
        writeFile("rig/page.png", packedPicture(64, 32, [](int x, int y) -> ColorAlpha {
            // Turned to the left, the green picture's upper half is the left one of its place.
            if (x >= 16 && x < 32)
                return x < 24 ? ColorAlpha { 0, 255, 0 } : ColorAlpha { 0, 100, 0 };
            return x < 16 ? ColorAlpha { 255, 0, 0 } : x < 40 && y < 16 ? ColorAlpha { 0, 0, 255 } : ColorAlpha {};
        }));
        writeFile("rig/rig.atlas", Atlas);
        writeFile("rig/rig.json", Rig);
        scene = Scene::create();
        Loop::shared().start();
        Loop::shared().replaceScene(scene);
        node = SkeletonNode::create("rig/rig.json", "rig/rig.atlas", 0.5f);
        ASSERT_TRUE(node);
        node->setPosition({ 200, 200 });
        scene->addChild(node);
        frame(0);
    }
    void TearDown() override
    {
        // The loop is shared by all tests, so this test's scene must not stay in it.
        Loop::shared().replaceScene(Scene::create());
        frame(0);
    }
    // Goes on in steps of at most 0.1 seconds: 0.25 becomes 0.1, 0.1 and 0.05. The canvas is given
    // to the last step alone, so the captured picture is that of the end. With 0 the scene is
    // drawn without time passing.
    void frame(double seconds)
    {
        for (; seconds > 0.1; seconds -= 0.1)
            Loop::shared().frame(0.1, nullptr);
        Loop::shared().frame(seconds, &canvas);
        seen = capture();
    }

    Ref<Scene> scene;
    Ref<SkeletonNode> node;
};

constexpr Color Red { 255, 0, 0 }, Green { 0, 255, 0 }, Blue { 0, 0, 255 };
}

TEST_F(Skeletons, ShowTheSetUpPoseUntilAnAnimationStarts)
{
    // The body covers 180 to 220 both ways, so 222 just misses it. The hand covers 290 to 310
    // across and 190 to 210 up, with its bright half above 200.
    expect(Red, 185, 185);
    expect(Red, 215, 215);
    expect(Black, 222, 200);
    expect(Green, 300, 207);
    expect({ 0, 100, 0 }, 300, 193);
    expect(Black, 300, 215);
    // An unknown name gives 0 and must leave the pose as it is, whether set or queued.
    EXPECT_EQ(node->setAnimation("no such thing", true), 0);
    node->queueAnimation("no such thing", true);
    frame(0.1);
    expect(Green, 300, 207);
    EXPECT_EQ(node->getContentSize(), Size {});
}

TEST_F(Skeletons, TurnTheShorterWayAndRestOnTheLastPose)
{
    EXPECT_EQ(node->setAnimation("swing", false), 1);
    frame(0);
    expect(Green, 300, 207);
    // From 0 to 270 is a quarter with the clock.
    frame(0.5);
    // At -45 degrees the arm's end lies 100 * 0.707 = 70.7 right of and below the node, near (270,
    // 130). The hand's own upward direction now points right and up, so 7 up has become 5 and 5.
    expect(Green, 270 + 5, 130 + 5);
    frame(3);
    // At -90 degrees the hand hangs at (200, 100) and its bright half faces right. The second
    // after which the animation ends is long past.
    expect(Green, 207, 100);
    node->setAnimation("swing", true);
    // One and a half rounds of one second end in the middle of the swing again.
    frame(1.5);
    expect(Green, 270 + 5, 130 + 5);
}

TEST_F(Skeletons, PlaySeveralTracksAndTellTheEnds)
{
    std::string ended;
    node->onEnded([&](std::string_view name) { (ended += name) += ' '; });
    node->setAnimation("change", true);
    // The last argument is the track. Here a round of change takes 0.5 seconds and slide takes 1.
    node->setAnimation("slide", false, 1);
    frame(0);
    frame(0.25);
    expect(Blue, 205, 200);
    expect(Green, 300, 207);
    // Only the higher track moves the arm.
    frame(0.5);
    // At 0.75 seconds the arm has passed its key at 0.5, and 400 at half size lifts it by 200.
    // Change is 0.25 into its second round, so the body is still blue.
    expect(Green, 300, 407);
    expect(Blue, 205, 200);
    EXPECT_EQ(ended, "change ");
    frame(0.5);
    // At 1 second the second round of change and the whole of slide end together; the lower track
    // is told first.
    EXPECT_EQ(ended, "change change slide ");
    ended.clear();
    frame(0.5);
    EXPECT_EQ(ended, "change ");
    // None is lost, however short.
    ended.clear();
    // Replaces the looping change, whose unfinished round is not reported. The four animations
    // last 1 + 0.5 + 0.5 + 1 = 3 seconds, well within 60 * 0.09 = 5.4.
    node->setAnimation("slide", false);
    for (const char* next : { "over", "change", "slide" })
        node->queueAnimation(next, false);
    for (int i = 0; i < 60; ++i)
        frame(0.09);
    EXPECT_EQ(ended, "slide over change slide ");
}

TEST_F(Skeletons, PlayStepsPicturesAndOrder)
{
    node->setAnimation("slide", true);
    frame(0);
    // The first key is stepped, so at 0.4 the arm has not begun to rise, and at 0.6 it is up at
    // once.
    frame(0.4);
    expect(Green, 300, 207);
    frame(0.2);
    expect(Green, 300, 407);

    node->setAnimation("change", false);
    frame(0);
    // Blue keeps 8 of its 16 columns, shifted by 8, so it fills just the right half of the body,
    // 200 to 220. The arm is back in its set-up place because slide no longer plays.
    expect(Black, 190, 200);
    expect(Blue, 210, 200);
    expect(Green, 300, 207);
    frame(0.6);
    // The null at 0.5 takes the picture away, and the ended animation keeps it so.
    expect(Black, 210, 200);

    node->setAnimation("over", false);
    frame(0);
    // The shift of -200 brings the hand 100 back onto the body, where it lies in front as the
    // later slot. From 0.5 on, the offset of 1 lifts the body over it.
    expect(Green, 200, 207);
    frame(0.6);
    expect(Red, 200, 207);
}

TEST_F(Skeletons, QueueAndCrossFade)
{
    node->setCrossFade("slide", "over", 0.5f);
    node->setAnimation("slide", false);
    node->queueAnimation("over", false);
    frame(0);
    frame(0.9);
    expect(Green, 300, 407);
    // A quarter of a second into the fade: half way between both places.
    frame(0.35);
    // Slide ends with the hand at (300, 400) and over holds it at (200, 200). Half of each is
    // (250, 300), and 7 more reaches the bright half.
    expect(Green, 250, 307);
    frame(0.5);
    expect(Red, 200, 207);
}

TEST_F(Skeletons, FadeTurnAndStandStillWithTheirNode)
{
    node->setOpacity(128);
    node->setColor({ 255, 128, 255 });
    frame(0);
    // Opacity alone makes 255 into 128. The green of the hand is first halved by the colour to 128
    // and then by the opacity to 64.
    expect({ 128, 0, 0 }, 190, 200);
    expect({ 0, 64, 0 }, 300, 207);
    node->setColor(White);
    // Faded as a whole: the body does not shine through the hand that lies on it.
    node->setAnimation("over", true);
    frame(0);
    expect({ 0, 128, 0 }, 200, 207);
    node->setOpacity(255);
    node->setAnimation("slide", false);
    // A turn about the upright axis: the arm points to the left, yet the bright half stays on top.
    // Turned within the plane, it would lie below 200.
    node->setTurn(180);
    frame(0);
    expect(Green, 100, 207);
    node->setTurn(0);

    node->setAnimation("slide", false);
    // Stopping the actions does not end the animation, while pausing holds it at its start. After
    // resuming, the 0.8 seconds spent hidden do count, which brings the arm up.
    node->stopAllActions();
    node->pause();
    frame(0);
    frame(0.8);
    expect(Green, 300, 207);
    node->resume();
    node->setVisible(false);
    frame(0.8);
    node->setVisible(true);
    frame(0);
    expect(Green, 300, 407);
}

TEST_F(Skeletons, ShareTheirDataAndKeepIt)
{
    auto* data = node->getData();
    // Made while the first node still holds the data. Afterwards the second has to keep data and
    // picture alive alone, since the texture is dropped and the first node let go.
    Ref<SkeletonNode> second = SkeletonNode::create(data);
    Textures::shared().drop("rig/page.png");
    scene->removeAllChildren();
    node = nullptr;
    second->setPosition({ 100, 100 });
    scene->addChild(second);
    frame(0);
    frame(0);
    expect(Red, 100, 100);
}

TEST_F(Skeletons, RefuseDamagedFiles)
{
    std::string rig = Rig;
    writeFile("rig/cut.json", rig.substr(0, rig.size() / 2));
    writeFile("rig/lost.atlas", "\nnowhere.png\nsize: 8,8\nred\n  xy: 0, 0\n  size: 8, 8\n");
    EXPECT_FALSE(SkeletonNode::create("rig/cut.json", "rig/rig.atlas", 1));
    EXPECT_FALSE(SkeletonNode::create("rig/nowhere.json", "rig/rig.atlas", 1));
    EXPECT_FALSE(SkeletonNode::create("rig/rig.json", "rig/nowhere.atlas", 1));
    EXPECT_FALSE(SkeletonNode::create("rig/rig.json", "rig/lost.atlas", 1));
}

TEST_F(Skeletons, BearDamagedFiles)
{
    Canvas unseen;
    int shown = 0;
    // A curve towards a time that is none.
    std::string timeless = Rig, end = "0 }, { \"time\": 1";
    timeless.replace(timeless.find(end), end.size(), "0, \"curve\": [ 0.3, 0, 0.7, 1 ] }, { \"time\": nan");
    for (unsigned i = 0; i < 200; ++i) {
        // Two of three rounds damage the rig and leave the atlas whole; the others do the reverse.
        // Round 0 plays the rig without a time.
        writeFile("rig/odd.json", i == 0 ? timeless : i % 3 ? damaged(Rig, i) : Rig);
        writeFile("rig/odd.atlas", i == 0 || i % 3 ? Atlas : damaged(Atlas, i));
        auto* odd = SkeletonNode::create("rig/odd.json", "rig/odd.atlas", 0.5f);
        if (!odd)
            continue;
        scene->addChild(odd);
        for (const char* name : { "swing", "slide", "change", "over" }) {
            odd->setAnimation(name, true);
            for (int step = 0; step < 8; ++step) {
                // The loop gets no canvas here, so the node is drawn by hand before each step.
                // Nobody looks at the picture; it is enough to get through.
                odd->visit(unseen, {});
                Loop::shared().frame(0.1, nullptr);
            }
        }
        odd->removeFromParent();
        ++shown;
    }
    // Without this the test would also pass if every file were refused and nothing played.
    EXPECT_GT(shown, 20);
}

TEST_F(Skeletons, BearNumbersBeyondAllSense)
{
    // Replaces the first place where the old text stands. If the text is not there, replace()
    // throws, so a changed rig cannot slip through unaltered.
    auto with = [](std::string text, std::string_view old, const char* odd) {
        return text.replace(text.find(old), old.size(), odd);
    };
    writeFile("rig/far.atlas", with(with(Atlas, "rotate: false", "rotate: nan"), "rotate: true", "rotate: 1e30"));
    writeFile("rig/bare.json",
        R"({ "bones": [ { "name": "root" } ], "animations": { "over": { "drawOrder": [ { "time": 0 } ] } } })");
    // The offset is far beyond two slots, the body's alpha is twice the full one, and a round of
    // the animation lasts 1e-30 seconds, so that one step spans countless rounds.
    writeFile("rig/far.json",
        with(with(Rig, R"("offset": 1 } ] } ])", R"("offset": 1e30 } ] } ],
        "slots": { "body": { "alpha": [ { "time": 0, "value": 2 } ] } })"),
            R"({ "time": 0.5, "offsets")", R"({ "time": 1e-30, "offsets")"));
    node->removeFromParent();
    for (const char* file : { "rig/bare.json", "rig/far.json" }) {
        node = SkeletonNode::create(file, "rig/far.atlas", 0.5f);
        ASSERT_TRUE(node) << file;
        node->setPosition({ 200, 200 });
        node->setAnimation("over", true);
        scene->addChild(node);
        frame(0.3);
    }
    // The order stays, and nothing is more than opaque.
    expect(Green, 200, 205);
    expect(Red, 215, 215);
}

// The same things in the layout of later years: skins in a list, values in place of angles, curves for each value.
TEST_F(Skeletons, ReadTheLaterLayout)
{
    writeFile("rig/late.atlas", "page.png\nsize:64,32\nfilter:Linear,Linear\nred\nbounds:0,0,16,16\n");
    writeFile("rig/late.json", R"({ "bones": [ { "name": "root" } ],
        "slots": [ { "name": "body", "bone": "root", "attachment": "red" } ],
        "skins": [ { "name": "default", "attachments": { "body": { "red": { "width": 40, "height": 40 } } } } ],
        "animations": { "run": { "bones": { "root": {
            "rotate": [ {}, { "time": 1, "value": 360 } ],
            "translate": [ { "curve": [ 0, 0, 0.5, 100, 0, 0, 0.5, 0 ] }, { "time": 1, "x": 100 } ] } },
            "slots": { "body": { "alpha": [ { "value": 1 }, { "time": 1, "value": 0 } ] } } } } })");
    node = SkeletonNode::create("rig/late.json", "rig/late.atlas", 1);
    ASSERT_TRUE(node);
    scene->addChild(node);
    node->setPosition({ 100, 500 });
    node->setAnimation("run", true);
    frame(0);
    // The curve's time is 1.5t² - 0.5t³, which reaches 0.5 at t = 0.653; there x is 100 * (3t² -
    // 2t³), about 72. The box then covers 152 to 192, where an even movement would give 130 to
    // 170. The half turn leaves a square looking the same.
    frame(0.5);
    // Well beyond the middle, half gone.
    expect(Black, 150, 500);
    expect({ 128, 0, 0 }, 185, 500);
}
