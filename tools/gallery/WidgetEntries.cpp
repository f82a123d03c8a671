/*
 * Shows the widget helpers at work: styled labels, menu buttons and progress bars. Each entry
 * loads the common sprite sheet first, since the pictures are asked for by their names in it, and
 * then hangs widgets on a plain root node. What changes over time is kept inside the scheduled
 * functions and button callbacks, which hold on to the widgets they change.
 */
#include "framework/widgets/Placing.h"
#include "framework/widgets/QVProgressSprite.h"
#include "kit/Ink.h"
#include "stage/actions/Actions.h"
#include "stage/base/Text.h"
#include "stage/draw/Sheets.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"
#include "stage/nodes/Menu.h"
#include "tools/gallery/Gallery.h"

using namespace stage;
using namespace quorvane;

namespace gallery {

static Entry labels("labels", "the four styles, in the language in force; a counter in drawn digits", [] {
    Sheets::shared().load("MainMenu/CommonResources.plist");
    auto* root = Node::create();
    float y = 700;
    for (auto style : { LabelStyle::Plain, LabelStyle::White, LabelStyle::WhiteOnGreen, LabelStyle::Title }) {
        liveCaption("Score_Des", style).on(root).at(130, y);
        label("one two three four five", style).fit(200).on(root).at(350, y);
        y -= 70;
    }
    caption("GameAutoCompleted", LabelStyle::Plain).color(InkOnPaper).lines(120, -4).on(root).at(240, y);
    auto score = digits("0", "CommonResources/topNum/", -2).on(root).at(240, y - 90);
    // The running total lives in the function itself, hence mutable. The counter shows X7, X14,
    // X21 and so on, one step every 0.02 seconds.
    root->schedule("count", 0.02, [score, points = 0](float) mutable { score->setString(format("X%d", points += 7)); });
    return root;
});

static Entry buttons("buttons", "held, breathing, disabled, with a row of icon and text", [] {
    Sheets::shared().load("MainMenu/CommonResources.plist");
    auto* root = Node::create();
    auto told = label("press one").on(root).at(240, 700);
    // The menu sits at the origin, so the places of its buttons are also places in the root.
    auto menu = put(Menu::create()).on(root).at(0, 0);
    // Makes a callback that writes its word into the label. Only the pointer to the text is kept,
    // so it must be given a literal or something else that outlives the button.
    auto tell = [told](const char* what) { return [told, what] { told->setString(what); }; };
    button("CommonResources/close.png", tell("shrinks")).on(menu).at(100, 600);
    auto dark = button("CommonResources/help.png", tell("darkens")).on(menu).at(240, 600);
    dark->setSelectedChange(ItemsSelectedChange::Darken);
    button("CommonResources/setting.png", tell("breathes"), 10).on(menu).at(380, 600);

    auto twice = button("CommonResources/btn_Green.png", tell("doubled")).on(menu).at(240, 480);
    // The row is a child of the button and is placed by shares of its size: in the middle across,
    // a little above it in height.
    row(5, { picture("CommonResources/loadingIcon_Green.png"), label("Double", LabelStyle::WhiteOnGreen).fit(90) })
        .on(twice)
        .within(0.5f, 0.55f);
    auto grey = put(QVMenuItemNormalSprite::create(
                        picture("CommonResources/gold.png"), picture("CommonResources/lock.png"), tell("never")))
                    .on(menu)
                    .at(240, 360);
    // The item has a callback like the others, but is disabled, so the label should not come to
    // read "never".
    grey->setEnabled(false);
    return root;
});

static Entry bars("bars", "progress from each edge", [] {
    Sheets::shared().load("MainMenu/CommonResources.plist");
    auto* root = Node::create();
    float y = 650;
    for (auto type :
        { QVProgressType::FromLeft, QVProgressType::FromRight, QVProgressType::FromTop, QVProgressType::FromBottom }) {
        auto* bar = QVProgressSprite::create("CommonResources/aquariumProgress.png", { 12, 5, 124, 12 }, false, type);
        // If the bar cannot be made, the entry still shows those built before it.
        if (!bar)
            return root;
        // The ground is a child of the bar with order -1: it lies behind the bar and is scaled
        // together with it.
        put(ColorLayer::create({ 13, 71, 150, 255 }, bar->getContentSize())).on(bar, -1);
        put(bar).scale(2).on(root).at(240, y);
        bar->schedule("fill", 0, [bar, share = 0.0f](float seconds) mutable {
            // The share grows by a half each second and wraps at 1.2, so a round takes 2.4
            // seconds. The last 0.4 of them are above 1, which gives the full bar a pause before
            // it starts again.
            bar->setProgressPercentage(share = std::fmod(share + seconds / 2, 1.2f));
        });
        y -= 100;
    }
    return root;
});

}
