/*
 * Moves a content node inside a view: by finger, by a fling after it, by an eased scroll, or by
 * springing back to an edge. The content's position is the one offset that all of these change, so
 * a movement stops its rivals before it starts. Fling and braking work in fixed steps on the
 * speeds kept in the axes; scrolls and spring-backs are tagged actions of the content, which a
 * scheduled report follows until they end. The rules are written once for an axis and applied to
 * both through member pointers.
 */
#include "framework/widgets/QVScrollLayer.h"

#include "stage/actions/Actions.h"

using namespace stage;

namespace quorvane {

using Bounces = QVScrollLayerBounces;

// Tags of the content's actions.
static constexpr int SpringBackX = 10, SpringBackY = 11, Scroll = 12;
static constexpr double SpringBackTime = 0.8;
static constexpr float ScrollSpeed = 400;
// Points a second: what is slower has stopped, or turns back when it is past the edge.
static constexpr float Slowest = 1, TurningSpeed = 60;
// Points a second, squared.
static constexpr float WeakestBrake = 10000;
// Below 0, so that it differs from a real brake, which is at least WeakestBrake. It also stays
// when there is no room left to brake in, and brake() then stops the axis at once.
static constexpr float NoBrakeYet = -1;
// Seconds.
static constexpr float FlingStep = 1 / 60.0f;
static constexpr double AutoMoveInterval = 0.15;

static constexpr char Fling[] = "fling", Report[] = "report", AutoMove[] = "auto move";

QVScrollLayer::QVScrollLayer()
    : m_axes { { { &Point::x, &Size::width, SpringBackX }, { &Point::y, &Size::height, SpringBackY } } }
{ }

QVScrollLayer* QVScrollLayer::createList(Size view, QVScrollLayerDelegate* delegate)
{
    auto* list = create(view);
    list->setStyle(QVScrollLayerStyle::Vertical);
    list->setBounces(Bounces::Far);
    list->setClipToBounds(true);
    list->setSwallowTouches(false);
    list->setCascadesOpacity(true);
    list->setDelegate(delegate);
    return list;
}

void QVScrollLayer::init(Size view, Size content)
{
    auto* container = Node::create();
    container->setContentSize(content);
    QVClippedLayer::init(atLeastOne(view), container);
    setAnchor({});
    setIgnoresAnchor(false);
    setTouchEnabled(true);
}

void QVScrollLayer::setBoundSize(Size size)
{
    setViewSize(atLeastOne(size));
    putInBounds();
}

// The size of this node stands for its content, so it goes to the container. The view's own size
// is changed by setBoundSize() and read by storedSize(); mixing them up would make the range
// wrong.
void QVScrollLayer::setContentSize(Size size)
{
    // The base asks for its own size before there is content.
    if (!getContainer())
        return;
    getContainer()->setContentSize(atLeastOne(size));
    putInBounds();
}

Size QVScrollLayer::getContentSize() const { return getContainer() ? getContainer()->getContentSize() : Size {}; }

// A view of 500 with content of 1800 gives -1300 to 0. Content of 300 would give 200, which the
// minimum turns into 0, so both ends meet and the content has one place to rest.
QVScrollLayer::Range QVScrollLayer::range(const Axis& axis) const
{
    return { std::min(view(axis) - content(axis), 0.0f), 0 };
}

bool QVScrollLayer::isInBounds(const Axis& axis) const
{
    auto [lowest, highest] = range(axis);
    return offset(axis) >= lowest && offset(axis) <= highest;
}

// --- Moving on its own

void QVScrollLayer::didScroll()
{
    containerDidScroll();
    if (m_delegate)
        m_delegate->scrollLayerDidScroll(this);
}

void QVScrollLayer::reportWhileMoving()
{
    schedule(Report, 0, [this](float) {
        // Whoever hears it may start another movement.
        didScroll();
        if (getContainer()->findAction(Scroll) || isSpringingBack(m_axes[0]) || isSpringingBack(m_axes[1]))
            return;
        // This comes before springBack(), which schedules the report anew when it starts an
        // action; afterwards it would cancel that one.
        unschedule(Report);
        // A finger may have moved it on its way; a fling ends inside by itself.
        if (!m_dragging && !isScheduled(Fling))
            springBack();
    });
}

// Goes to the nearer end of the range: with -1300 to 0, an offset of 60 returns to 0 and one of
// -1350 to -1300. Each axis has its own tag and moves one coordinate, so both can spring back at
// the same time.
void QVScrollLayer::springBack(const Axis& axis)
{
    if (isInBounds(axis))
        return;
    getContainer()->stopAction(axis.springBack);
    auto [lowest, highest] = range(axis);
    float end = std::clamp(offset(axis), lowest, highest);
    Step way = isVertical(axis) ? moveYTo(SpringBackTime, end) : moveXTo(SpringBackTime, end);
    getContainer()->run(way.eased(exponentialOut).tagged(axis.springBack));
    reportWhileMoving();
}

void QVScrollLayer::springBack()
{
    for (const Axis& axis : m_axes)
        springBack(axis);
}

// Corrects the offset at once, for when a size has changed. If it already fits, nothing is stopped
// or reported. Otherwise running spring-backs are stopped first, since they head for an edge that
// may have moved.
void QVScrollLayer::putInBounds()
{
    Point place = getContentOffset();
    for (const Axis& axis : m_axes) {
        auto [lowest, highest] = range(axis);
        place.*axis.along = std::clamp(offset(axis), lowest, highest);
    }
    if (place == getContentOffset())
        return;
    for (const Axis& axis : m_axes)
        getContainer()->stopAction(axis.springBack);
    getContainer()->setPosition(place);
    didScroll();
}

// A scroll that is cut short never gets to its `arrived` call, so the notices of automatic
// movement are ended here. Without a running scroll they are left alone, as the owner may have
// started them.
void QVScrollLayer::stopScroll()
{
    if (!getContainer()->findAction(Scroll))
        return;
    getContainer()->stopAction(Scroll);
    stopUpdateAutoMoving();
}

void QVScrollLayer::stopMoving()
{
    // Must come before stopAllActions(): once the action is gone, stopScroll() finds nothing and
    // would leave the notices running.
    stopScroll();
    getContainer()->stopAllActions();
    stopFling();
}

// The longer way of the two axes sets the time: 300 across and 800 up at a speed of 400 take 2
// seconds. The speed must be above 0. The goal is not clamped; the spring-back at the end of the
// sequence brings the content in. The tag covers the whole sequence, so stopping it drops
// `arrived` too.
void QVScrollLayer::scrollTo(Point goal, float speed, const Curve& curve, Callback arrived)
{
    stopMoving();
    Point way = goal - getContentOffset();
    double seconds = std::max(std::fabs(way.x), std::fabs(way.y)) / speed;
    getContainer()->run(
        sequence(moveTo(seconds, goal).eased(curve), call(arrived), call([this] { springBack(); })).tagged(Scroll));
    reportWhileMoving();
}

void QVScrollLayer::setContentOffset(Point offset, bool animated)
{
    if (animated)
        return scrollTo(offset, ScrollSpeed, powerOut(3.2f), nullptr);
    stopMoving();
    getContainer()->setPosition(offset);
    springBack();
    didScroll();
}

static Curve easing(QVScrollLayerOffsetAnimation animation, float rate)
{
    switch (animation) {
    case QVScrollLayerOffsetAnimation::EaseIn:
        return powerIn(rate);
    case QVScrollLayerOffsetAnimation::EaseInOut:
        return powerInOut(rate);
    case QVScrollLayerOffsetAnimation::SineIn:
        return sineIn;
    case QVScrollLayerOffsetAnimation::SineOut:
        return sineOut;
    case QVScrollLayerOffsetAnimation::BackOut:
        return backOut;
    default:
        return powerOut(rate);
    }
}

void QVScrollLayer::setContentOffset(Point offset, QVScrollLayerOffsetAnimation animation, float speed, float rate)
{
    if (animation == QVScrollLayerOffsetAnimation::None)
        return setContentOffset(offset, false);
    scrollTo(offset, speed > 0 ? speed : ScrollSpeed, easing(animation, rate), [this] {
        // The notices end before the delegate is told, because it may start another scroll whose
        // notices have to go on.
        stopUpdateAutoMoving();
        if (m_delegate)
            m_delegate->scrollLayerDidContentOffsetAnimationDone();
    });
    // Only after scrollTo(), which stops an earlier scroll and its notices with it.
    startUpdateAutoMoving();
}

void QVScrollLayer::startUpdateAutoMoving()
{
    if (isScheduled(AutoMove))
        return;
    schedule(AutoMove, AutoMoveInterval, [this](float) {
        if (m_delegate)
            m_delegate->scrollLayerContentOffsetAutoMoveing();
    });
}

void QVScrollLayer::stopUpdateAutoMoving() { unschedule(AutoMove); }

void QVScrollLayer::entered()
{
    QVClippedLayer::entered();
    putInBounds();
}

void QVScrollLayer::left()
{
    // No end of the touch is awaited here. Were the tracking left on, onTouchBegan() would refuse
    // the next finger.
    m_tracking = m_dragging = false;
    stopFling();
    QVClippedLayer::left();
}

// --- Moved by a finger

void QVScrollLayer::setTouchEnabled(bool on)
{
    QVClippedLayer::setTouchEnabled(on);
    m_tracking = false;
    // Clearing the flag makes a later onTouchEnded() return early, so a drag that is cut off here
    // neither flings nor tells the delegate of its end. The content may be past its edge, hence
    // the spring-back.
    if (std::exchange(m_dragging, false))
        springBack();
}

bool QVScrollLayer::onTouchBegan(Touch* touch)
{
    if (m_tracking || m_style == QVScrollLayerStyle::None || !isShown())
        return false;
    if (m_delegate)
        m_delegate->scrollLayerTouchBegin();
    // Which may have locked or removed the list.
    if (!isTouchEnabled() || !isOnStage() || !isTouchable(touch->getLocation()))
        return false;
    m_tracking = true;
    m_finger.begin();
    stopFling();
    stopScroll();
    // The fling or scroll just stopped may have left the content past an edge, and a finger that
    // never moves gets no further help from onTouchEnded().
    springBack();
    return true;
}

// Returns the way unchanged inside the range and when it leads back in. Past the edge the share
// shrinks with the distance: pulled Far in a view of 500, the reach is 250, so half of the way
// counts at the edge, a fifth at 200 beyond, and nothing from 250 on. A maximum bounce of 50 would
// limit the share to 50 / 500 = 0.1.
float QVScrollLayer::pull(const Axis& axis, float way) const
{
    if (content(axis) <= view(axis))
        return 0;
    auto [lowest, highest] = range(axis);
    float beyond = way > 0 ? offset(axis) - highest : lowest - offset(axis);
    if (way == 0 || beyond < 0)
        return way;
    if (m_bounces == Bounces::None)
        return 0;
    // A little, the reach is one of the width, also for a list that scrolls up and down.
    bool little = m_bounces == Bounces::Little;
    float reach = little ? storedSize().width * (isVertical(axis) ? 0.5f : 0.25f) : view(axis) * 0.5f;
    float share = std::max(reach - beyond, 0.0f) / reach;
    if (little)
        share /= 2;
    if (axis.maxBounce >= 0)
        share = std::min(share, axis.maxBounce / view(axis));
    return way * std::min(share, little ? m_give : 0.5f);
}

void QVScrollLayer::onTouchMoved(Touch* touch)
{
    if (!m_dragging) {
        m_dragging = true;
        if (m_delegate)
            m_delegate->scrollLayerWillBeginDragging(this);
    }
    Point way = touch->getDelta();
    if (m_style == QVScrollLayerStyle::Horizontal)
        way.y = 0;
    if (m_style == QVScrollLayerStyle::Vertical)
        way.x = 0;
    Point place = getContentOffset();
    for (const Axis& axis : m_axes) {
        way.*axis.along = pull(axis, way.*axis.along);
        place.*axis.along += way.*axis.along;
        if (m_bounces != Bounces::None && axis.maxBounce < 0)
            continue;
        // pull() looks at the offset before the move, so one long step can still cross the edge:
        // without bounces, an offset of -5 and a way of 12 would end at 7, and the clamp makes it
        // 0.
        float allowance = m_bounces == Bounces::None ? 0 : axis.maxBounce;
        auto [lowest, highest] = range(axis);
        place.*axis.along = std::clamp(place.*axis.along, lowest - allowance, highest + allowance);
    }
    // The damped way is recorded, so a fling goes on at the pace of the content and not of the
    // finger.
    m_finger.move(way);
    getContainer()->setPosition(place);
    didScroll();
}

void QVScrollLayer::onTouchEnded(Touch*)
{
    m_tracking = false;
    if (!std::exchange(m_dragging, false))
        return;
    Point speed = m_finger.lift();
    for (Axis& axis : m_axes) {
        axis.speed = speed.*axis.along;
        axis.brake = NoBrakeYet;
    }
    // A spring-back begun when the finger came down would fight the fling over the position.
    // stopMoving() also ends flings, so it has to run before startFling().
    if (isSpringingBack(m_axes[0]) || isSpringingBack(m_axes[1]))
        stopMoving();
    // Started even without speed: the first step then finds an axis that was pulled past its edge
    // and springs it back.
    startFling();
    // Only a fling to the right or up counts as one here.
    if (m_delegate)
        m_delegate->scrollLayerDidEndDragging(this, m_axes[0].speed >= Slowest || m_axes[1].speed >= Slowest);
}

void QVScrollLayer::startFling()
{
    // One call stands for FlingStep seconds in decelerate() and brake(), so the two have to change
    // together.
    everySixtieth(Fling, [this] { decelerate(); });
}

void QVScrollLayer::stopFling() { unschedule(Fling); }

// The part of the speed that is left after one step. At 0.95 a speed of 1200 moves 20 points in
// the first step and about 400 in all; at 0.8 about 100.
static float friction(QVScrollLayerDecelerationRate rate)
{
    switch (rate) {
    case QVScrollLayerDecelerationRate::Normal:
        return 0.9f;
    case QVScrollLayerDecelerationRate::Fast:
        return 0.8f;
    case QVScrollLayerDecelerationRate::Fastest:
        return 0.65f;
    default:
        return 0.95f;
    }
}

float QVScrollLayer::reach(const Axis& axis, float share) const
{
    float reach = view(axis) * share;
    return axis.maxBounce >= 0 ? std::min(reach, axis.maxBounce) : reach;
}

// Slows an axis that is past its edge evenly, so that it would stop within the room left: v * v /
// (2 * room). At 2000 points a second with 125 points left that is 16000, or about 267 less in
// each step. The brake is worked out once for a fling and then kept.
void QVScrollLayer::brake(Axis& axis)
{
    if (axis.brake == NoBrakeYet) {
        float share = m_bounces == Bounces::Little ? m_give : m_bounces == Bounces::Far ? 0.5f : 0;
        auto [lowest, highest] = range(axis);
        float left = reach(axis, share) - std::max(offset(axis) - highest, lowest - offset(axis));
        if (left > 0)
            axis.brake = std::max(axis.speed * axis.speed / (2 * left), WeakestBrake);
    }
    float slower = axis.brake > 0 ? std::fabs(axis.speed) - axis.brake * FlingStep : 0;
    axis.speed = slower > TurningSpeed ? std::copysign(slower, axis.speed) : 0;
    // The other axis may keep the fling going, and this runs again in each of its steps. Starting
    // the action anew every time would keep it from ever arriving.
    if (axis.speed == 0 && !isSpringingBack(axis))
        springBack(axis);
}

void QVScrollLayer::decelerate()
{
    std::array<bool, 2> free;
    for (size_t i = 0; i < 2; ++i) {
        // Noted before the move, so that in one step an axis is slowed either by the brake or by
        // friction, never by both.
        free[i] = isInBounds(m_axes[i]);
        if (!free[i])
            brake(m_axes[i]);
    }
    if (std::fabs(m_axes[0].speed) <= Slowest && std::fabs(m_axes[1].speed) <= Slowest) {
        stopFling();
        return didScroll();
    }

    Point place = getContentOffset();
    bool stopped = false;
    for (size_t i = 0; i < 2; ++i) {
        Axis& axis = m_axes[i];
        bool far = m_bounces == Bounces::Far && !isVertical(axis);
        float beyond = reach(axis, m_bounces == Bounces::None ? 0 : far ? 0.5f : m_give);
        auto [lowest, highest] = range(axis);
        // A finger may have pulled it farther than it flies.
        float now = place.*axis.along, goal = now + axis.speed * FlingStep;
        place.*axis.along = std::clamp(goal, std::min(lowest - beyond, now), std::max(highest + beyond, now));
        stopped |= m_stopsDead && isVertical(axis) && place.*axis.along != goal;
        if (free[i])
            axis.speed *= friction(m_decelerationRate);
    }
    // Set before springBack(), which judges by the position of the content.
    getContainer()->setPosition(place);
    if (stopped) {
        stopFling();
        springBack();
    }
    didScroll();
}

}
