/*
 * Plays fingers on menus in a running stage and checks which calls the items under them receive,
 * and in what order. The items append a word for a call to a string, so a text such as "on off
 * press " shows the sequence across items as well as what did not happen. The fixture's helpers
 * put a touch change into the loop and run a frame, after which the string can be compared at
 * once. Where menus overlap, the one added later lies on top and gets the finger first.
 */
#include "stage/nodes/Menu.h"
#include "stage/loop/Application.h"
#include "tests/support/Running.h"

using namespace stage;

namespace {
// What an item is told, as one word a call.
struct Item : MenuItem {
    // The string is attached after construction, so nothing may call the item before create()
    // returns it. It stays the caller's and has to outlive such calls.
    static Item* create(std::string& told, Callback callback = nullptr, float size = 100)
    {
        auto* item = make<Item>(std::move(callback));
        item->told = &told;
        item->setContentSize({ size, size });
        return item;
    }
    void selected() override
    {
        MenuItem::selected();
        *told += "on ";
    }
    void unselected() override
    {
        MenuItem::unselected();
        *told += "off ";
    }
    // The word is written before the base class runs and whatever it decides. A missing "press "
    // therefore proves that activate() was not even called, and a callback that removes the item
    // finds the word already written.
    void activate() override
    {
        *told += "press ";
        MenuItem::activate();
    }
    std::string* told = nullptr;
};

class MenuTest : public Running {
protected:
    void down(Point place, int finger = 0)
    {
        loop.touches().press(finger, place);
        frame();
    }
    void move(Point place, int finger = 0)
    {
        loop.touches().move(finger, place);
        frame();
    }
    void lift(Point place, int finger = 0)
    {
        loop.touches().lift(finger, place);
        frame();
    }
    // A menu whose positions are the window's.
    Menu* add(const std::vector<MenuItem*>& items)
    {
        auto* menu = Menu::create(items);
        menu->setPosition({});
        scene->addChild(menu);
        return menu;
    }

    std::string told;
};

// Items of 100 at Here and There cover x from 50 to 150 and from 250 to 350, so a finger is over
// one of them at most. Nowhere lies 400 above There, outside both.
constexpr Point Here { 100, 100 };
constexpr Point There { 300, 100 };
constexpr Point Nowhere { 300, 500 };
}

TEST_F(MenuTest, PressFollowsTheFinger)
{
    auto* left = Item::create(told);
    auto* right = Item::create(told);
    left->setPosition(Here);
    right->setPosition(There);
    add({ left, right });

    tap(Here);
    EXPECT_EQ(told, "on off press ");
    told.clear();
    down(Here);
    move(There);
    EXPECT_TRUE(right->isSelected());
    move(Nowhere);
    EXPECT_FALSE(right->isSelected());
    move(Here);
    lift(Nowhere);
    // Down gives "on ", the move to There "off on ", to Nowhere "off ", back to Here "on ", and
    // the lift "off press ". The last move decides what is pressed, so lifting at Nowhere still
    // presses the left item.
    EXPECT_EQ(told, "on off on off on off press ");
}

TEST_F(MenuTest, SecondFingerFallsThrough)
{
    std::string below;
    auto* under = Item::create(below);
    under->setPosition(There);
    add({ under });
    auto* left = Item::create(told);
    auto* right = Item::create(told);
    left->setPosition(Here);
    right->setPosition(There);
    add({ left, right });

    down(Here, 0);
    // The upper menu is busy with finger 0 and does not take this one, although its right item
    // lies here. The touch goes on to the menu below, whose item sits at the same place.
    down(There, 1);
    lift(There, 1);
    lift(Here, 0);
    EXPECT_EQ(told, "on off press ");
    EXPECT_EQ(below, "on off press ");
}

TEST_F(MenuTest, LockedUnderRestingFingerDoesNotFire)
{
    std::string below;
    auto* under = Item::create(below);
    under->setPosition(Here);
    add({ under });
    auto* item = Item::create(told);
    item->setPosition(Here);
    auto* menu = add({ item });

    struct Way {
        const char* name;
        std::function<void()> lock, unlock;
    };
    const Way ways[] = {
        { "menu disabled", [&] { menu->setEnabled(false); }, [&] { menu->setEnabled(true); } },
        { "menu hidden", [&] { menu->setVisible(false); }, [&] { menu->setVisible(true); } },
        { "item disabled", [&] { item->setEnabled(false); }, [&] { item->setEnabled(true); } },
        { "item removed", [&] { item->removeFromParent(); }, [&] { menu->addChild(item); } },
    };
    // Taking the item out of the menu would drop its owner; this reference keeps it alive until
    // unlock() adds it again.
    Ref<Item> kept = item;
    for (const auto& way : ways) {
        SCOPED_TRACE(way.name);
        told.clear();
        below.clear();
        // The lock comes while the finger rests on the item, and the press must end with "off "
        // alone. The tap after it must add nothing to told and reach the item below instead.
        // Undoing the lock gives the next round a working menu on top.
        down(Here);
        way.lock();
        lift(Here);
        EXPECT_EQ(told, "on off ");
        tap(Here);
        EXPECT_EQ(told, "on off ");
        EXPECT_EQ(below, "on off press ");
        way.unlock();
    }
}

TEST_F(MenuTest, PressMayRemoveItsOwnScreen)
{
    Ref<Layer> popup = Layer::create();
    scene->addChild(popup);
    int pressed = 0;
    Node* after = nullptr;
    // Gives up both holders of the popup, the scene and the reference, while the popup's own item
    // is still calling. The sender's parent must still have its one child, or the count stays 0.
    auto* item = Item::create(told, [&](Object* sender) {
        popup->removeFromParent();
        popup = nullptr;
        // Everything lives on until the frame has ended.
        after = as<Node>(sender)->getParent();
        pressed += after->children().size() == 1;
    });
    item->setPosition(Here);
    auto* menu = Menu::create({ item });
    menu->setPosition({});
    popup->addChild(menu);
    tap(Here);
    EXPECT_EQ(pressed, 1);
    // Compares addresses without looking inside: the menu need not exist any more once the frame
    // of the tap is over.
    EXPECT_EQ(after, menu);
    EXPECT_TRUE(scene->children().empty());
}

TEST_F(MenuTest, LeavingTheStageEndsThePress)
{
    auto* item = Item::create(told);
    item->setPosition(Here);
    Ref<Menu> menu = add({ item });
    down(Here);
    menu->removeFromParent();
    // No frame runs between the removal and this check, so leaving the stage itself ends the
    // press. The finger is still down when the menu returns, and its lift must not count as a
    // press.
    EXPECT_EQ(told, "on off ");
    scene->addChild(menu);
    lift(Here);
    EXPECT_EQ(told, "on off ");
    tap(Here);
    EXPECT_EQ(told, "on off on off press ");
}

TEST_F(MenuTest, CancelledTouchOnlyUnselects)
{
    auto* item = Item::create(told);
    item->setPosition(Here);
    add({ item });
    down(Here);
    // Going to the background cancels the touch, so the lift after the return finds no press to
    // finish.
    enterBackground();
    enterForeground();
    lift(Here);
    EXPECT_EQ(told, "on off ");
}

TEST_F(MenuTest, ItemsAreFoundThroughAllTransforms)
{
    auto* item = Item::create(told);
    auto* menu = add({ item });
    auto* panel = Node::create();
    panel->setScale(-0.5f, 0.5f);
    panel->setPosition({ 400, 400 });
    scene->addChild(panel);
    panel->addChild(menu);
    item->setPosition({ 200, 0 });
    // The panel puts the item's centre at 400 - 0.5 * 200 = 300 and halves its width to 50, so it
    // covers x from 275 to 325. 276 hits and 274 misses; 500 is where the item would be if the
    // mirroring were ignored.
    tap({ 276, 400 });
    EXPECT_EQ(told, "on off press ");
    tap({ 274, 400 });
    tap({ 500, 400 });
    EXPECT_EQ(told, "on off press ");
}

TEST_F(MenuTest, ButtonInAListLetsItScroll)
{
    // Lets the list share the finger, and gives up a press that has become a drag.
    struct ListMenu : Menu {
        static ListMenu* create() { return make<ListMenu>(); }
        bool init()
        {
            if (!Menu::init())
                return false;
            setTouchEnabled(true, false);
            return true;
        }
        // Replaces the menu's own answer to a move. The distance counts from where the touch
        // began: 8 keeps the item held, 20 lets it go.
        void onTouchMoved(Touch* touch) override
        {
            if (touch->getLocation().distanceTo(touch->getStartLocation()) > 10)
                hold(nullptr);
        }
    };
    struct List : Layer {
        static List* create() { return make<List>(); }
        // Sums the steps from move to move: 8 and then 12 make the 20 expected below.
        void onTouchMoved(Touch* touch) override { moved += touch->getDelta().y; }
        float moved = 0;
    };
    std::string below;
    auto* under = Item::create(below, nullptr, 400);
    under->setPosition(Here);
    add({ under });
    auto* popup = Layer::create();
    popup->setTouchEnabled(true);
    scene->addChild(popup);
    auto* list = List::create();
    list->setTouchEnabled(true);
    popup->addChild(list);
    auto* menu = ListMenu::create();
    menu->setPosition({});
    list->addChild(menu);
    auto* item = Item::create(told);
    item->setPosition(Here);
    menu->addChild(item);

    tap(Here);
    EXPECT_EQ(told, "on off press ");
    EXPECT_EQ(list->moved, 0);
    down(Here);
    move(Here + Point { 0, 8 });
    move(Here + Point { 0, 20 });
    EXPECT_FALSE(item->isSelected());
    lift(Here);
    EXPECT_EQ(told, "on off press on off ");
    EXPECT_EQ(list->moved, 20);
    tap(Nowhere);
    EXPECT_EQ(below, "");
}

TEST_F(MenuTest, WakesAgainAfterACleanUp)
{
    auto* item = Item::create(told);
    item->setPosition(Here);
    Ref<Menu> menu = add({ item });
    // The cleaned up menu spends a whole frame off the stage. Adding it again must be enough to
    // make it take touches.
    menu->removeFromParent(true);
    frame();
    scene->addChild(menu);
    tap(Here);
    EXPECT_EQ(told, "on off press ");
}

TEST_F(MenuTest, ToggleMovesOnBeforeItCallsBack)
{
    std::vector<int> seen;
    auto* first = Item::create(told, nullptr, 60);
    auto* second = Item::create(told, nullptr, 80);
    // The callback reads toggle through a reference, which is set by the time a tap calls it. It
    // sees the index after the change: 1 on the first tap and 0 on the second, as two items wrap
    // round.
    ToggleItem* toggle = ToggleItem::create({ first, second }, [&] { seen.push_back(toggle->getSelectedIndex()); });
    toggle->setPosition(Here);
    add({ toggle });
    EXPECT_EQ(toggle->getContentSize(), (Size { 60, 60 }));
    tap(Here);
    EXPECT_EQ(toggle->getContentSize(), (Size { 80, 80 }));
    EXPECT_TRUE(second->isVisible() && !first->isVisible());
    tap(Here);
    toggle->setEnabled(false);
    // Called directly, past the menu, a disabled toggle must still not call back, so seen keeps
    // its two entries.
    toggle->activate();
    EXPECT_EQ(seen, (std::vector { 1, 0 }));
}

TEST_F(MenuTest, StacksByScaledHeights)
{
    auto* small = Item::create(told, nullptr, 40);
    auto* scaled = Item::create(told, nullptr, 40);
    scaled->setScale(2);
    auto* menu = add({ small, scaled });
    // The heights are 40 and 2 * 40 = 80, and with a gap of 5 the stack is 125 high, from 62.5
    // down to -62.5. The first centre is 62.5 - 20 = 42.5, the second 62.5 - 40 - 5 - 40 = -22.5.
    menu->stack();
    EXPECT_EQ(small->getPosition(), (Point { 0, 42.5f }));
    EXPECT_EQ(scaled->getPosition(), (Point { 0, -22.5f }));
}

TEST_F(MenuTest, PictureItemShowsOneImage)
{
    auto image = [](float size) {
        auto* node = Node::create();
        node->setContentSize({ size, size });
        return node;
    };
    Node *normal = image(50), *held = image(60), *off = image(70);
    auto* item = PictureItem::create(normal, held, off, nullptr);
    EXPECT_EQ(item->getContentSize(), (Size { 50, 50 }));
    // Adds 1, 2 and 4 for the three images, so one number also reveals two of them shown at once.
    auto shown = [&] { return normal->isVisible() + 2 * held->isVisible() + 4 * off->isVisible(); };
    EXPECT_EQ(shown(), 1);
    item->selected();
    EXPECT_EQ(shown(), 2);
    // Disabled outranks selected: the item is still held here, yet the third image shows.
    item->setEnabled(false);
    EXPECT_EQ(shown(), 4);
    item->setEnabled(true);
    item->unselected();
    EXPECT_EQ(shown(), 1);
    // Without an image for the held state the normal one has to stay visible; without a normal one
    // no item is made at all.
    item->setSelectedImage(nullptr);
    item->selected();
    EXPECT_TRUE(normal->isVisible());
    EXPECT_EQ(PictureItem::create(nullptr, nullptr), nullptr);
}
