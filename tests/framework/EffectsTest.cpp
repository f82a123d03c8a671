/*
 * Plays the widgets' effects frame by frame and checks sizes and positions along the way. The
 * recurring rule is that an effect must leave its node as it found it, whether it runs to its end
 * or is stopped half way. The progress bar is tested without a running scene, against a table of
 * expected rectangles. Times and tolerances leave room for the length of a frame.
 */
#include "framework/widgets/QVMenuItemNormalSprite.h"
#include "framework/widgets/QVMenuItemSprite.h"
#include "framework/widgets/QVProgressSprite.h"
#include "framework/widgets/QVShake.h"
#include "framework/widgets/QVSpeed.h"
#include "framework/widgets/StarSpriteScale.h"
#include "stage/loop/View.h"
#include "stage/nodes/Menu.h"
#include "tests/support/Running.h"
#include "tests/support/Screen.h"

using namespace stage;

namespace {
using Effects = Running;
using Bars = Screen;
}

TEST_F(Effects, ShakesEndWhereTheyBegan)
{
    auto* node = box({ 100, 100, 10, 10 });
    // Unequal scales show whether the shake restores x and y separately instead of setting both to
    // one value.
    node->setScale(2, 3);
    node->run(QVShake::create(1, 20));
    node->run(QVShakeScale::create(1, 5));
    play(0.5);
    EXPECT_NE(node->getPosition(), (Point { 100, 100 }));
    EXPECT_GT(node->getScale(), 2);
    // Half way or at the end.
    node->stopAllActions();
    EXPECT_EQ(node->getPosition(), (Point { 100, 100 }));
    EXPECT_EQ(node->getScaleY(), 3);
    node->run(QVShakeScale::create(0.2, 5));
    play(0.3);
    EXPECT_EQ(node->getScale(), 2);
    // A star without its picture just scales.
    node->run(StarSpriteScale::create(0.2, 1, "nowhere.png", 0));
    play(0.3);
    EXPECT_EQ(node->getScale(), 1);
}

TEST_F(Effects, ABoostedActionCalmsDown)
{
    auto* node = box({ 0, 0, 10, 10 });
    // The test uses the action after handing it to the node, so it holds its own reference. On its
    // own, the move covers 1000 units in 100 s, or 10 a second.
    Ref<QVSpeed> swim = QVSpeed::create(moveBy(100, { 1000, 0 }), 1);
    node->run(swim.get());
    play(0.5);
    swim->setSpeedSineIn(10, 1, 0.3f);
    play(0.15);
    // A second boost during the first is ignored: the factor stays 10 and doesn't jump to 99.
    swim->setSpeedSineIn(99, 1, 0.3f);
    EXPECT_EQ(swim->getFactor(), 10);
    // 0.5 s at normal speed make 5 units, and 0.15 s at ten times that make 15.
    EXPECT_NEAR(node->getPosition().x, 5 + 15, 3);
    // 0.35 s after the boost its full strength is over and the factor is falling; in the end it
    // must be exactly 1, not merely close.
    play(0.2);
    EXPECT_LT(swim->getFactor(), 10);
    play(2);
    EXPECT_EQ(swim->getFactor(), 1);
}

TEST_F(Effects, AButtonBreathesUntilItIsPressed)
{
    auto* image = Node::create();
    image->setContentSize({ 100, 100 });
    auto* item = QVMenuItemNormalSprite::create(image, nullptr, 15);
    auto* menu = Menu::create({ item });
    scene->addChild(menu);
    Point here = menu->getPosition();
    // The button rests at first: its scale is still exactly 1 at 0.84 s and has visibly grown by
    // 0.99 s.
    play(0.84);
    EXPECT_EQ(item->getScale(), 1);
    play(0.15);
    EXPECT_GT(item->getScaleX(), 1.01f);

    auto& touches = loop.touches();
    touches.press(1, here);
    frame();
    EXPECT_EQ(item->getScale(), 0.92f);
    // The image is 100 wide and was pressed in its middle, so 200 to the side is well outside. The
    // button lets go, returns to 1 and later breathes again.
    touches.move(1, here + Point { 200, 0 });
    frame();
    EXPECT_EQ(item->getScale(), 1);
    play(1);
    EXPECT_NE(item->getScale(), 1);
    // A popup that comes back has lost its endless actions; a press is no harm then.
    menu->removeFromParent();
    scene->addChild(menu);
    tap(here);
    play(1);
    EXPECT_EQ(item->getScale(), 1);
}

TEST_F(Effects, AButtonBouncesByTheScalesOfItsImages)
{
    auto image = [](float scale) {
        auto* node = Node::create();
        node->setContentSize({ 100, 100 });
        node->setScale(scale);
        return node;
    };
    // The images' own scales set the bounce: it starts at 1.2, comes close to 2 and returns to
    // 1.2.
    auto* item = QVMenuItemSprite::createWithNormal(image(1.2f), image(2), true);
    scene->addChild(item);
    EXPECT_NEAR(item->getNormalImage()->boundingBox().x, -12, 0.01f);
    EXPECT_NEAR(item->getSelectedImage()->boundingBox().y, -100, 0.01f);
    item->selected();
    play(0.6);
    // The tolerance is there because the item is still moving at this moment.
    EXPECT_NEAR(item->getScale(), 2, 0.07f);
    play(0.2);
    EXPECT_EQ(item->getScale(), 1.2f);

    item->selected();
    play(0.2);
    // Stopped on its way up, the item must still come back to exactly 1.2.
    item->stopSelectedAction();
    play(0.2);
    EXPECT_EQ(item->getScale(), 1.2f);
}

TEST_F(Bars, GrowFromTheirEdge)
{
    // At this scale, the picture's 120 x 36 pixels measure 120 x 36 units. The view is shared, so
    // the last line of the test sets the scale back.
    View::shared().setContentScale(1);
    writeFile("bar.png", packedPicture(120, 36, { 255, 255, 255, 255 }));
    Sheets::shared().add("bar", pooled(new Frame(Textures::shared().load("bar.png"))));
    // Of the 120 x 36 picture, the middle 100 x 20 grows, between caps of 10 at the sides and 8
    // above and below. Half full is therefore 10 + 50 + 10 = 70 wide, or 8 + 10 + 8 = 26 high. A
    // fraction of 7 counts as full and -1 as empty; keepCaps then leaves the two caps, 20 wide.
    // Flipping swaps left and right, so the bar starts at 120 - 70 = 50.
    struct Case {
        QVProgressType type;
        bool keepCaps, flipped;
        float fraction;
        Rect seen;
    };
    using enum QVProgressType;
    for (auto [type, keepCaps, flipped, fraction, seen] : {
             Case { FromLeft, false, false, 0.5f, { 0, 0, 70, 36 } },
             { FromLeft, false, false, 7, { 0, 0, 120, 36 } },
             { FromLeft, false, false, std::nanf(""), {} },
             { FromLeft, true, false, -1, { 0, 0, 20, 36 } },
             { FromLeft, false, true, 0.5f, { 50, 0, 70, 36 } },
             { FromRight, false, false, 0.5f, { 50, 0, 70, 36 } },
             { FromRight, false, true, 0.5f, { 0, 0, 70, 36 } },
             { FromTop, false, true, 0.5f, { 0, 10, 120, 26 } },
             { FromBottom, false, false, 0.5f, { 0, 0, 120, 26 } },
         }) {
        // The last digit tells whether the bar is flipped, the ones before it which type it is.
        SCOPED_TRACE(int(type) * 10 + flipped);
        auto* bar = QVProgressSprite::create("bar", { 10, 8, 100, 20 }, keepCaps, type);
        bar->setProgressPercentage(fraction);
        bar->setProgressFlipX(flipped);
        Rect box = bar->children().front()->boundingBox();
        EXPECT_EQ(box.size(), seen.size());
        // A bar that shows nothing has no position worth comparing.
        if (seen.width > 0) {
            EXPECT_EQ(box.origin(), seen.origin());
        }
    }
    // Without its frame no bar is made, so callers must expect null.
    EXPECT_FALSE(QVProgressSprite::create("nowhere", {}, true, FromLeft));
    View::shared().setContentScale(1.6f);
}
