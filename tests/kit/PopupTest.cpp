/*
 * Tests the base class of popups: how its animations come and go, how one popup sets another aside
 * and brings it back, and which touches get through meanwhile. A small popup with one button
 * stands on the scene, and the fixture is its delegate. Each show or dismissal adds a word to one
 * string, so a single comparison checks the events together with their order. Time moves by frames
 * that the tests ask for, which lets them act in the middle of an animation.
 */
#include "framework/widgets/QVMenuItemNormalSprite.h"
#include "framework/widgets/QVScrollLayer.h"
#include "kit/popups/QVAlertLayer.h"
#include "stage/actions/Actions.h"
#include "stage/draw/Canvas.h"
#include "stage/loop/View.h"
#include "tests/support/Running.h"

using namespace stage;

namespace {

// One big button in its middle.
class Popup : public QVAlertLayer {
public:
    static Popup* create(Callback pressed = nullptr) { return make<Popup>(std::move(pressed)); }
    bool init(Callback pressed)
    {
        if (!QVAlertLayer::init())
            return false;
        auto* image = Node::create();
        image->setContentSize({ 100, 100 });
        m_button = QVMenuItemNormalSprite::create(image, std::move(pressed));
        m_button->setPosition(getVisibleSize().centre());
        menu()->addChild(m_button);
        return true;
    }
    // There is no background picture here, so the base class has to do without one.
    Node* getBgSprite() override { return nullptr; }

private:
    QVMenuItemNormalSprite* m_button = nullptr;
};

class PopupTest : public Running, public QVAlertLayerDelegate {
protected:
    void alertLayerDelegateDidShow(QVAlertLayer* popup) override
    {
        // A popup that is set aside reports through the same callbacks as one that opens or closes
        // for good, so the flag picks the word.
        told += popup->getIsPushBack() ? "pushed " : "shown ";
    }
    void alertLayerDelegateDidDismiss(QVAlertLayer* popup) override
    {
        // When the delegate hears of the dismissal, the popup must still hang in its parent, where
        // its tag finds it.
        EXPECT_EQ(popup->getParent()->childByTag(1000), popup);
        told += popup->getIsPushBack() ? "pushed " : "dismissed ";
        // Runs inside the callback, so a test can tear things down while the dismissal is still
        // under way.
        if (whenDismissed)
            whenDismissed();
    }
    void alertLayerDelegateDidPressMenuItem(QVAlertLayer*, int) override { }

    Popup* add(Callback pressed = nullptr)
    {
        auto* popup = Popup::create(std::move(pressed));
        popup->setDelegate(this);
        return popup;
    }

    std::string told;
    std::function<void()> whenDismissed;
    const Point middle = windowCentre();
};

}

TEST_F(PopupTest, EveryAnimationComesToRestAndLeaves)
{
    // The times are in seconds, and 0 means that the step is complete as soon as the call returns.
    struct Case {
        int animation;
        double show, dismiss;
    };
    for (auto [animation, show, dismiss] : { Case { 0, 0, 0 }, { 1, 0.5, 0.3 }, { 2, 0.5, 0.3 }, { 3, 0.55, 0.5 },
             { 4, 0.5, 0.5 }, { 5, 0.5, 0.5 }, { 6, 0.5, 0.5 }, { 7, 0.5, 0.5 }, { 8, 0.4, 0.5 }, { 9, 0.35, 0 } }) {
        SCOPED_TRACE(animation);
        told.clear();
        // Held by a Ref, since it is still asked for its parent after it has left the scene.
        Ref<Popup> popup = add();
        popup->setLayerAnimation(QVAlertAnimation(animation));
        popup->showInNode(scene);
        if (show > 0) {
            EXPECT_FALSE(popup->menu()->isEnabled());
            // Asked for during the entrance, this must be dropped and not remembered: the popup
            // still comes to rest and reports just that it was shown.
            popup->dismiss();
            // Stops two frames before the end, and the next call goes to two frames after it. For
            // 0.5 seconds the report must fall between about 0.467 and 0.533.
            play(show - 2 * Sixtieth);
            EXPECT_EQ(told, "");
            play(4 * Sixtieth);
        }
        EXPECT_EQ(told, "shown ");
        EXPECT_TRUE(popup->menu()->isEnabled());
        EXPECT_EQ(popup->getShadowLayer()->getOpacity(), 178);
        EXPECT_EQ(popup->panel()->getPosition(), middle);
        EXPECT_EQ(popup->panel()->getScaleX(), 1);
        EXPECT_EQ(popup->panel()->getScaleY(), 1);
        EXPECT_EQ(popup->panel()->getOpacity(), 255);

        popup->dismiss();
        if (dismiss > 0) {
            play(dismiss - 2 * Sixtieth);
            EXPECT_EQ(popup->getParent(), scene);
            play(4 * Sixtieth);
        }
        EXPECT_EQ(told, "shown dismissed ");
        EXPECT_FALSE(popup->getParent());
    }
}

TEST_F(PopupTest, APictureAsLargeAsTheWindowEndsWithThePanelOnItsWay)
{
    struct Picture : Node {
        // Keeps the clipping area in force while it is drawn; it stays empty if there is none.
        void draw(Canvas& canvas, const Paint&) override { seen = canvas.scissor(); }
        std::optional<Rect> seen;
    };
    auto* popup = add();
    auto* picture = pooled(new Picture);
    popup->panel()->addChild(picture);
    popup->showInNode(scene);
    play(0.1);
    Canvas canvas;
    popup->visit(canvas, {});
    EXPECT_LT(popup->panel()->getScaleX(), 1);
    // The panel is still below full size here, so the clipping area has to shrink with it and
    // can't be the size of the window.
    EXPECT_EQ(picture->seen, popup->panel()->boundingBox());
}

TEST_F(PopupTest, PushedPopupWaitsAndComesBack)
{
    int pressed = 0;
    Ref<Popup> first = add([&] { ++pressed; });
    first->showInNode(scene);
    play(0.6);
    Ref<Popup> second = add();
    first->pushAlert(second);
    play(0.6);
    // Three events in order: the first popup is shown, then set aside, and the second is shown.
    // The first one is off the scene by then, and the Ref keeps it alive.
    EXPECT_EQ(told, "shown pushed shown ");
    EXPECT_FALSE(first->getParent());

    second->popAlert();
    play(0.6);
    // The first popup is back before the second one reports that it is gone.
    EXPECT_EQ(told, "shown pushed shown shown dismissed ");
    EXPECT_FALSE(second->getParent());
    EXPECT_EQ(first->panel()->getPosition(), middle);
    tap(middle);
    EXPECT_EQ(pressed, 1);
}

TEST_F(PopupTest, PopsWhileThePopupBehindStillLeaves)
{
    // Shows at once, so that it can pop before the first one has slid out.
    struct Hasty : Popup {
        static Hasty* create() { return make<Hasty>(nullptr); }
        using Popup::showInNode;
        void showInNode(Node* parent, QVAlertAnimation) override { Popup::showInNode(parent, QVAlertAnimation::None); }
    };
    Ref<Popup> first = add();
    first->showInNode(scene);
    play(0.6);
    Ref<Hasty> second = Hasty::create();
    // Nothing has been pushed yet, so there is nothing to go back to and this must have no effect.
    second->popAlert();
    first->pushAlert(second);
    play(0.2);
    // After 0.2 seconds the first popup is still on its way out. It has to turn round and end on
    // the scene, and not be removed by the exit it had begun.
    second->popAlert();
    play(0.6);
    // The second popup has no delegate, so the last word is the return of the first.
    EXPECT_EQ(told, "shown pushed shown ");
    EXPECT_EQ(first->getParent(), scene);
    EXPECT_FALSE(second->getParent());
}

TEST_F(PopupTest, NoSecondPressWhileItLeaves)
{
    // Two fingers on two menus, a double tap, and a lock under a resting finger.
    int pressed = 0;
    // Declared before the callback, which captures the variable by reference and so sees the popup
    // that is filled in later.
    Popup* popup = nullptr;
    Callback press = [&] {
        ++pressed;
        popup->dismiss();
    };
    popup = add(press);
    auto* image = Node::create();
    image->setContentSize({ 50, 50 });
    auto* other = QVMenuItemNormalSprite::create(image, press);
    other->setPosition({ 50, 50 });
    auto* second = Menu::create({ other });
    // With the menu at the origin, the place of its item is also the point that the second finger
    // presses.
    second->setPosition({});
    popup->panel()->addChild(second, 2);
    popup->showInNode(scene);
    tap(middle);
    EXPECT_EQ(pressed, 0);
    play(0.6);

    auto& touches = loop.touches();
    // Both fingers are down before either lifts. The second one's lift presses and starts the
    // dismissal, so the first one's lift and the tap after it must find the menus closed.
    touches.press(1, middle);
    touches.press(2, { 50, 50 });
    frame();
    touches.lift(2, { 50, 50 });
    frame();
    EXPECT_EQ(pressed, 1);
    touches.lift(1, middle);
    frame();
    tap(middle);
    EXPECT_EQ(pressed, 1);
}

TEST_F(PopupTest, OpenerMayTakeTheWholeScreenAway)
{
    auto* screen = box({ 0, 0, 480, 800 });
    // Without an animation the dismissal is finished inside the button's own callback, and the
    // delegate then removes the screen that holds the popup. Popup and button must last until that
    // call has returned.
    Popup* popup = add([&] { popup->dismiss(QVAlertAnimation::None); });
    whenDismissed = [&] { screen->removeFromParent(); };
    popup->showInNode(screen);
    play(0.6);
    tap(middle);
    EXPECT_EQ(told, "shown dismissed ");
    EXPECT_EQ(scene->children().size(), 0u);
}

TEST_F(PopupTest, NothingBelowHearsAThing)
{
    auto* list = quorvane::QVScrollLayer::createList({ 480, 800 });
    list->setContentSize({ 480, 4000 });
    scene->addChild(list);
    auto drag = [&](int finger) {
        // The first pass puts the finger down at 700 and ten moves of 20 take it to 500, one frame
        // each. The finger's number also sets its x.
        for (int i = 0; i <= 10; ++i) {
            Point place { 30.0f * float(finger), 700 - 20.0f * float(i) };
            i ? loop.touches().move(finger, place) : loop.touches().press(finger, place);
            frame();
        }
        loop.touches().lift(finger, {});
    };
    int pressed = 0;
    Ref<Popup> first = add([&] { ++pressed; });
    first->showInNode(scene);
    drag(1);
    play(0.6);
    Ref<Popup> second = add();
    first->pushAlert(second);
    // While both slide, with quick taps in between.
    for (int i = 0; i < 8; ++i) {
        tap(middle);
        drag(1 + i % 3);
    }
    second->popAlert();
    // The pop has just begun, so the button of the returning popup is on its way and must not
    // answer yet.
    for (int i = 0; i < 3; ++i)
        tap(middle);
    EXPECT_EQ(pressed, 0);
    play(0.6);
    tap(middle);
    EXPECT_EQ(pressed, 1);
    // None of the drags so far may have reached the list, neither under a resting popup nor
    // between two moving ones.
    EXPECT_EQ(list->getContentOffset().y, 0);
    first->dismiss();
    play(0.6);
    drag(1);
    // The same drag now does move the list, by more than 150 of its 200 points. This shows that
    // the zero above was due to the popups.
    EXPECT_LT(list->getContentOffset().y, -150);
}
