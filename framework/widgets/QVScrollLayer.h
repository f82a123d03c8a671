#pragma once

#include "framework/widgets/FingerSpeed.h"
#include "framework/widgets/QVClippedLayer.h"
#include "stage/base/Callback.h"

#include <array>

namespace quorvane {

class QVScrollLayer;

class QVScrollLayerDelegate {
public:
    virtual ~QVScrollLayerDelegate() = default;
    // After every movement of the content.
    virtual void scrollLayerDidScroll(QVScrollLayer* layer) = 0;
    virtual void scrollLayerWillBeginDragging(QVScrollLayer*) { }
    virtual void scrollLayerDidEndDragging(QVScrollLayer*, bool /*decelerate*/) { }
    // Also for a touch outside the view.
    virtual void scrollLayerTouchBegin() { }
    virtual void scrollLayerWaitingLoadingMap() { }
    // Of a scroll that setContentOffset() started.
    virtual void scrollLayerDidContentOffsetAnimationDone() { }
    virtual void scrollLayerContentOffsetAutoMoveing() { }
};

enum class QVScrollLayerStyle { None, Horizontal, Vertical, Both };
// How far the content may be pulled past its edge.
enum class QVScrollLayerBounces { None, Little, Far };
enum class QVScrollLayerDecelerationRate { Slow, Normal, Fast, Fastest };
enum class QVScrollLayerOffsetAnimation { None, EaseIn, EaseOut, EaseInOut, SineIn, SineOut, BackOut };

// A list: content larger than its view, dragged by one finger. It glides on when let go, and springs back from its
// edges. Its offset is where the content's lower left corner lies in the view: 0 shows the bottom end, and content that
// is smaller than the view rests there.
//
//     auto* list = QVScrollLayer::createList({ 400, 500 }, this);
//     list->setContentSize({ 400, 20 * 90 });
//     button("green.png", [this] { choose(); }).on(listMenu(list)).at(200, 45);
//     list->showTop();
class QVScrollLayer : public QVClippedLayer {
public:
    static QVScrollLayer* create(stage::Size view) { return stage::make<QVScrollLayer>(view); }
    static QVScrollLayer* create(stage::Size view, stage::Size content)
    {
        return stage::make<QVScrollLayer>(view, content);
    }
    // As nearly all lists are: vertical, clipped, pulled far, fading with their popup, and letting touches through to
    // what lies behind.
    static QVScrollLayer* createList(stage::Size view, QVScrollLayerDelegate* delegate = nullptr);

    QVScrollLayer();
    void init(stage::Size view) { return init(view, view); }
    void init(stage::Size view, stage::Size content);

    // The view's. Sides below 1 count as 1, here and for the content.
    virtual void setBoundSize(stage::Size size);
    virtual stage::Size getBoundSize() const { return storedSize(); }
    // The content's.
    void setContentSize(stage::Size size) override;
    stage::Size getContentSize() const override;

    stage::Point getContentOffset() const { return getContainer()->getPosition(); }
    // At once, or at 400 points a second. Beyond an edge it springs back afterwards.
    void setContentOffset(stage::Point offset, bool animated);
    // The rate is that of EaseIn, EaseOut and EaseInOut; a speed of 0 takes 400.
    void setContentOffset(stage::Point offset, QVScrollLayerOffsetAnimation animation, float speed, float rate);
    // The upper end, where a list begins.
    void showTop() { setContentOffset({ getContentOffset().x, range(m_axes[1]).lowest }, false); }

    // Tells the delegate every 0.15 seconds that the content moves by itself. A scroll with an easing does both.
    void startUpdateAutoMoving();
    void stopUpdateAutoMoving();

    // Whether a finger may scroll.
    void setTouchEnabled(bool on);
    // Which way.
    virtual void setStyle(QVScrollLayerStyle style) { m_style = style; }

    PROPERTY(QVScrollLayerDelegate*, Delegate, m_delegate) = nullptr;
    READ_PROPERTY(QVScrollLayerStyle, Style, m_style) = QVScrollLayerStyle::Both;
    PROPERTY(QVScrollLayerBounces, Bounces, m_bounces) = QVScrollLayerBounces::Little;
    PROPERTY(QVScrollLayerDecelerationRate, DecelerationRate, m_decelerationRate) = QVScrollLayerDecelerationRate::Slow;

public:
    // Points past the edge; below 0 the bounces decide.
    float getMaxBounceDistanceX() const { return m_axes[0].maxBounce; }
    float getMaxBounceDistanceY() const { return m_axes[1].maxBounce; }
    void setMaxBounceDistanceX(float distance) { m_axes[0].maxBounce = distance; }
    void setMaxBounceDistanceY(float distance) { m_axes[1].maxBounce = distance; }

    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;
    void onTouchEnded(stage::Touch* touch) override;
    void onTouchCancelled(stage::Touch* touch) override { onTouchEnded(touch); }
    void entered() override;
    void left() override;

protected:
    struct Axis {
        float stage::Point::*along;
        float stage::Size::*length;
        // Tag of the action that springs back.
        int springBack;
        float maxBounce = -1;
        // Points a second, and the brake's a second.
        float speed = 0;
        float brake = 0;
    };
    struct Range {
        float lowest;
        float highest;
    };

    static bool isVertical(const Axis& axis) { return axis.along == &stage::Point::y; }

    // Right before the delegate hears of it.
    virtual void containerDidScroll() { }
    // The offsets that show no gap.
    virtual Range range(const Axis& axis) const;
    // Glides on with the speeds of the axes.
    void startFling();
    void stopFling();
    // How far a fling passes the edge, as a share of the view, and whether it ends there or is slowed down.
    float m_give = 0.25f;
    bool m_stopsDead = false;
    std::array<Axis, 2> m_axes;

private:
    float view(const Axis& axis) const { return storedSize().*axis.length; }
    float content(const Axis& axis) const { return getContainer()->storedSize().*axis.length; }
    float offset(const Axis& axis) const { return getContainer()->getPosition().*axis.along; }
    bool isInBounds(const Axis& axis) const;
    bool isSpringingBack(const Axis& axis) const { return getContainer()->findAction(axis.springBack); }

    void stopScroll();
    void stopMoving();
    void springBack(const Axis& axis);
    void springBack();
    void putInBounds();
    void scrollTo(stage::Point offset, float speed, const stage::Curve& curve, stage::Callback arrived);
    void didScroll();
    void reportWhileMoving();

    // What is left of a pull by the finger.
    float pull(const Axis& axis, float way) const;
    // How far past the edge it may come, of a share of the view.
    float reach(const Axis& axis, float share) const;
    void decelerate();
    void brake(Axis& axis);

    bool m_tracking = false;
    bool m_dragging = false;
    FingerSpeed m_finger;
};

}
