#include "stage/actions/Actions.h"
#include "stage/base/Text.h"
#include "stage/draw/Canvas.h"
#include "stage/loop/View.h"
#include "stage/nodes/Menu.h"
#include "tools/gallery/Gallery.h"

#include <algorithm>

using namespace stage;

namespace gallery {

static constexpr const char* Font = "GameText/GameTextB45_En.fnt";

// Lets the list below it scroll, and gives up a press that has become a drag.
class ListMenu : public Menu {
public:
    static ListMenu* create() { return make<ListMenu>(); }
    bool init() override
    {
        bool sound = Menu::init();
        setTouchEnabled(true, false);
        return sound;
    }
    void onTouchMoved(Touch* touch) override
    {
        if (touch->getLocation().distanceTo(touch->getStartLocation()) > 10)
            hold(nullptr);
    }
};

class List : public Layer {
public:
    static List* create(Size size, Node* content)
    {
        auto* list = make<List>();
        list->setContentSize(size);
        list->addChild(content);
        list->m_content = content;
        list->setTouchEnabled(true);
        return list;
    }
    bool onTouchBegan(Touch* touch) override { return holds(touch->getLocation()); }
    void onTouchMoved(Touch* touch) override
    {
        m_content->setPosition(m_content->getPosition() + Point { 0, touch->getDelta().y });
    }
    void visit(Canvas& canvas, const Paint& around) override
    {
        canvas.pushScissor(toWorld()(bounds()));
        Layer::visit(canvas, around);
        canvas.popScissor();
    }

private:
    Node* m_content = nullptr;
};

static Label* caption(std::string_view text, Point place)
{
    auto* label = BitmapLabel::create(Font, text, Align::Centre);
    label->setPosition(place);
    return label;
}

static PictureItem* button(Size size, const std::string& text, ColorAlpha color, Callback callback)
{
    auto face = [&](float share) {
        auto shade = [share](uint8_t part) { return uint8_t(part * share); };
        auto* layer = ColorLayer::create({ shade(color.r), shade(color.g), shade(color.b), 255 }, size);
        layer->addChild(caption(text, size.centre()));
        return layer;
    };
    return PictureItem::create(face(1), face(0.7f), nullptr, std::move(callback));
}

static Entry menus("menus", "buttons in a clipped list, in a popup over another menu", [] {
    auto* root = Node::create();
    auto* behind = Menu::create({ button({ 460, 700 }, "", { 28, 116, 32, 255 }, [root] {
        root->addChild(caption("fell through", { 240, 30 }));
    }) });
    root->addChild(behind);

    auto* popup = ColorLayer::create({ 7, 38, 90, 150 });
    popup->setTouchEnabled(true);
    root->addChild(popup);
    auto* pressed = caption("press one", { 240, 680 });
    popup->addChild(pressed);

    auto* menu = ListMenu::create();
    menu->setPosition({});
    for (int i = 0; i < 12; ++i) {
        auto* item = button({ 260, 60 }, format("Button %d", i + 1), { 31, 139, 234, 255 },
            [pressed, i] { pressed->setString(format("pressed %d", i + 1)); });
        item->setPosition({ 150, 365.0f - 70 * i });
        menu->addChild(item);
    }
    auto* list = List::create({ 300, 400 }, menu);
    list->setPosition({ 90, 220 });
    auto* ground = ColorLayer::create({ 255, 253, 244, 255 }, { 320, 420 });
    ground->setPosition({ 80, 210 });
    popup->addChild(ground);
    popup->addChild(list);

    auto* close = Menu::create({ button(
        { 160, 60 }, "Close", { 240, 80, 63, 255 }, [popup] { popup->run(sequence(fadeOut(0.2), removeSelf())); }) });
    close->setPosition({ 240, 150 });
    popup->addChild(close);
    return root;
});

}
