/*
 * Puts a popup over a scrolling list of buttons, from which more popups can be stacked. The entry
 * loads the sheet, lays the backdrop, fills the list and then calls the same deed that its rows
 * call on a press, so the first popup is there from the start. Each popup can push a successor
 * with the next number over itself. Its close button pops it if it has a parent layer, and
 * dismisses it otherwise.
 */
#include "framework/widgets/Placing.h"
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVScrollLayer.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/QVAlertLayer.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"

using namespace stage;
using namespace quorvane;

namespace gallery {

static Placed<QVMenuItemNormalSprite> captioned(const char* picture, const char* text, Callback pressed)
{
    auto item = button(picture, std::move(pressed));
    label(text, LabelStyle::WhiteOnGreen).scale(0.8f).fit(166_px).on(item).within(0.5f, 0.55f);
    return item;
}

class Notice : public QVAlertLayer {
public:
    static Notice* create(int number) { return make<Notice>(number); }
    bool init(int number)
    {
        QVAlertLayer::init();
        auto [width, height] = getVisibleSize();
        label(format("Popup %d", number), LabelStyle::Title)
            .scale(0.8f)
            .fit(333_px)
            .on(panel())
            .at(width / 2, height - 48_px);
        button(roomy("CommonResources/close.png"), [this] { getParentLayer() ? popAlert() : dismiss(); })
            .on(menu())
            .at(width - 32_px, height - 32_px)
            .mirrored();
        // The number is copied, as the parameter is gone by the time of a press: Popup 1 pushes
        // Popup 2, and that one Popup 3.
        captioned("CommonResources/btn_Green.png", "Another", [=, this] { pushAlert(create(number + 1)); })
            .on(menu())
            .at(width / 2, 96_px);
        return true;
    }

private:
    Node* getBgSprite() override { return Picture::create("AlertLayer/QuitLayerBG.pvr.ccz"); }
    bool isShowBlurBGSprite() override { return true; }

    Resources m_resources { "MainMenu/CommonResources.plist" };
};

static Entry popup("popup", "one over another over a list; SUBJECT is the number of the animation", [] {
    auto* root = Node::create();
    Sheets::shared().load("MainMenu/CommonResources.plist");
    picture("GameLayer/GameLayerBG/GameLayerBG1.webp").on(root).at(240, 0).anchor(0.5f, 0);
    auto open = [root] {
        auto* notice = Notice::create(1);
        notice->setLayerAnimation(QVAlertAnimation(number(int(QVAlertAnimation::Pop))));
        notice->showInNode(root);
    };
    constexpr int rows = 20;
    constexpr float height = 80;
    auto list = put(QVScrollLayer::createList({ 200, 600 })).on(root).at(140, 100);
    // Twenty rows of 80 make 1600 in a view of 600, so there is something to scroll.
    list->setContentSize({ 200, rows * height });
    auto menu = listMenu(list);
    // Each button sits in the middle of its row: the first at 40, the last at 1560.
    for (int i = 0; i < rows; ++i)
        captioned("CommonResources/btn_Green.png", "Open", open).on(menu).at(100, height * (float(i) + 0.5f));
    list->showTop();
    open();
    return root;
});

}
