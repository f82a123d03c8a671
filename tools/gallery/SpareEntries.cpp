// Widgets that no screen uses yet.
#include "framework/widgets/Placing.h"
#include "framework/widgets/QVDashLine.h"
#include "framework/widgets/QVLabelBMFontAnimated.h"
#include "framework/widgets/QVLabelTTF.h"
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVMenuItemSprite.h"
#include "framework/widgets/QVRippleSprite.h"
#include "framework/widgets/QVScrollLayerTest.h"
#include "framework/widgets/QVShake.h"
#include "framework/widgets/QVSpriteBlur.h"
#include "stage/actions/Actions.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"
#include "tools/gallery/Gallery.h"

using namespace stage;
using namespace quorvane;

namespace gallery {

// The title is placed before its animation begins. The way is a word and not a number; an unknown
// word, or none, makes the letters jump.
static Entry letters(
    "letters", "a title whose letters come in; SUBJECT is the way: spin, drop, vortex ...", []() -> Node* {
        auto* root = Node::create();
        auto title = put(QVLabelBMFontAnimated::createWithBMFont("GameText/GameTextY62_En.fnt", "Level Complete!"));
        title.on(root).at(240, 450);
        std::string way = subject();
        if (way == "spin")
            title->animateInSpin(1, 1);
        else if (way == "drop")
            title->animateInDropFromTop(1);
        else if (way == "vortex")
            title->animateInVortex(1.5, 2);
        else if (way == "reveal")
            title->animateInRevealFromLeft(1);
        else if (way == "rainbow")
            title->animateRainbow(1);
        else if (way == "elastic")
            title->animateStretchElastic(0.3, 1, 1.4f);
        else if (way == "past")
            title->flyPastAndRemove();
        else
            title->animateJump(1, 60);
        return root;
    });

static Entry dashes("dashes", "a dashed line that travels round corners", [] {
    // The first two points are the first stretch, and each added point leads on from the last end:
    // right to (400, 200), up to (400, 500), then slanting to (100, 650). The whole path is laid
    // before the animation starts.
    auto* line = QVDashLine::create({ 60, 200 }, { 400, 200 }, 5, 24, 12, 100);
    line->addPath({ 400, 500 });
    line->addPath({ 100, 650 });
    line->startAnimation();
    return line;
});

static Entry blur("blur", "a picture blurred while drawn, and three times over", [] {
    auto* root = Node::create();
    const char* file = "GameLayer/GameLayerBG/GameLayerBG1.webp";
    put(QVSpriteBlur::create(file, 6, 6)).on(root).at(0, 0).anchor(0, 0);
    // Both pictures are held by their lower left corner, so this one covers the first from x = 240
    // on and the two can be compared side by side.
    put(QVSpriteBlur::QVSpriteBlurer(file, QVSpriteBlurType::Thrice, 8, 8)).on(root).at(240, 0).anchor(0, 0);
    return root;
});

static Entry pool("pool", "water on a grid of one's own", []() -> Node* {
    auto* water = QVRippleSprite::create(8);
    // Without water there is nothing to place or to touch, and the entry returns null.
    if (water) {
        water->setPosition(windowCentre());
        // The first drop falls at once and the next ones a second apart. The action runs on the
        // water itself, so the bare pointer in it is used only while the water is there.
        water->run(forever(sequence(call([water] { water->doTouch({ 240, 400 }, 200, 40); }), wait(1))));
    }
    return water;
});

static Entry view("view", "a view to drag in both directions", [] {
    // The content is 900 by 900 in a view of 300 by 400, which leaves 600 to drag sideways and 500
    // up and down.
    auto view = put(QVScrollLayerTest::create({ 300, 400 })).at(windowCentre());
    view->setDirection(QVScrollLayerTest::Direction::Both);
    view->setContentSize({ 900, 900 });
    // Nine rows of nine tiles, 100 apart and 96 wide, so a gap of 4 shows between them. Tile 40 is
    // in row 4 and column 4, at (400, 400), with red and blue at 4 * 28 = 112. The highest is 8 *
    // 28 = 224, which still fits a byte.
    for (int i = 0; i < 81; ++i) {
        auto tile = put(ColorLayer::create({ uint8_t(i / 9 * 28), 160, uint8_t(i % 9 * 28), 255 }, { 96, 96 }));
        tile.on(view).at(100.0f * float(i % 9), 100.0f * float(i / 9));
        label(format("%d", i)).on(tile).centred();
    }
    return view.get();
});

static Entry lively("lively", "bouncing buttons in columns and rows; labels from font files", [] {
    // The buttons below take their pictures from this sheet, so it is loaded first.
    Sheets::shared().load("MainMenu/CommonResources.plist");
    auto* root = Node::create();
    std::vector<MenuItem*> items;
    // Even items pulse and odd ones breathe, so both kinds of motion stand side by side.
    for (int i = 0; i < 6; ++i)
        items.push_back(
            QVMenuItemSprite::createWithData(picture("CommonResources/help.png"), picture("CommonResources/close.png"),
                nullptr, 10, true, i % 2 ? ItemsAction::Breathe : ItemsAction::Pulse));
    auto* menu = QVMenu::create(items);
    // 1, 2 and 3 add up to the six items made above; whoever changes one has to change the other.
    menu->alignItemsInColumns({ 1, 2, 3 });
    root->addChild(menu);
    // The shake is repeated without end, with half a second of rest after each.
    put(QVLabelSystemFont::create(LabelStyle::White, "System", 0, {}, Align::Centre, VerticalAlign::Top))
        .on(root)
        .at(240, 700)
        ->run(forever(sequence(QVShake::create(1, 6), wait(0.5))));
    put(QVLabelTTF::createWithTTF(LabelStyle::White, "From a file", 0, {}, Align::Centre, VerticalAlign::Top))
        .on(root)
        .at(240, 640);
    return root;
});

}
