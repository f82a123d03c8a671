/*
 * Stacks a popup with a scrolling list over another menu, to show where a press ends up. Each
 * button writes to a label: those of the list say which one was pressed, while the big one behind
 * says that the press fell through. Closing the popup leaves the button behind free to be pressed.
 */
#include "framework/widgets/Placing.h"
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVScrollLayer.h"
#include "stage/actions/Actions.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"
#include "tools/gallery/Gallery.h"

using namespace stage;
using namespace quorvane;

namespace gallery {

static Placed<QVMenuItemNormalSprite> block(Size size, const std::string& text, ColorAlpha color, Callback pressed)
{
    auto item = button(ColorLayer::create(color, size), std::move(pressed));
    label(text).on(item).centred();
    return item;
}

static Entry menus("menus", "buttons in a clipped list, in a popup over another menu", [] {
    auto* root = Node::create();
    auto behind = put(Menu::create()).on(root);
    block({ 460, 700 }, "", { 28, 116, 32, 255 }, [root] { label("fell through").on(root).at(240, 30); }).on(behind);

    // Passes its opacity on to its children, so that the fade on closing takes the list and labels
    // along.
    auto popup = put(Layer::create()).cascadingOpacity().on(root);
    popup->setTouchEnabled(true);
    put(ColorLayer::create({ 7, 38, 90, 150 })).on(popup);
    auto pressed = label("press one").on(popup).at(240, 680);
    put(ColorLayer::create({ 255, 253, 244, 255 }, { 320, 420 })).on(popup).at(80, 210);

    auto list = put(QVScrollLayer::createList({ 300, 400 })).on(popup).at(90, 220);
    list->setContentSize({ 300, 12 * 70 });
    auto menu = listMenu(list);
    // From 805 down in steps of 70, the twelfth being at 35, which fills the content height of 840
    // with half a step at either end.
    for (int i = 0; i < 12; ++i)
        block({ 260, 60 }, format("Button %d", i + 1), { 31, 139, 234, 255 },
            [pressed, i] { pressed->setString(format("pressed %d", i + 1)); })
            .on(menu)
            .at(150, 805 - 70 * float(i));
    list->showTop();

    auto close = put(Menu::create()).on(popup).at(240, 150);
    block({ 160, 60 }, "Close", { 240, 80, 63, 255 }, [popup] {
        // Removal comes after the fade in the sequence, or there would be nothing left to fade.
        popup->run(sequence(fadeOut(0.2), removeSelf()));
    }).on(close);
    return root;
});

}
