/*
 * Scrolls a container by one finger and scales it by two, with limits that take the container's
 * own anchor and scale into account. The fingers held down are kept in a list whose length decides
 * what a movement does. A single finger scrolls once it has strayed far enough; its last step is
 * remembered, and after release it is repeated, a little shorter each time, until it is small or
 * goes too far. Then the content is moved back into its limits.
 */
#include "framework/widgets/QVScrollLayerTest.h"

#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

#include <algorithm>

using namespace stage;

static constexpr int Scroll = 12;
// So far nothing may be zoomed.
static constexpr float LeastZoom = 1, MostZoom = 1;
static constexpr char Fling[] = "fling";
static constexpr double ScrollTime = 0.15;
// Inches that a finger may stray before it scrolls.
static constexpr float Stray = 7 / 160.0f;
// What is left of a pull past the edge, and how far a fling may pass it, as a share of the view.
static constexpr float Pull = 0.35f, Give = 0.2f;

void QVScrollLayerTest::init(Size view, Node* container)
{
    QVClippedLayer::init(view, container ? container : Layer::create());
    if (!container)
        setContainer(getContainer());
    setIgnoresAnchor(false);
    setClipToBounds(true);
    setTouchEnabled(true);
}

void QVScrollLayerTest::setContainer(Node* container)
{
    if (!container)
        return;
    container->setIgnoresAnchor(false);
    container->setAnchor({});
    QVClippedLayer::setContainer(container);
}

void QVScrollLayerTest::setContentSize(Size size)
{
    if (getContainer())
        getContainer()->setContentSize(size);
}

Size QVScrollLayerTest::getContentSize() const { return getContainer() ? getContainer()->getContentSize() : Size {}; }

// The view is brought into the container's space and compared with the node's box, which is in the
// space of its parent. So the node has to be a direct child of the container.
bool QVScrollLayerTest::isNodeVisible(Node* node) const
{
    return node->boundingBox().intersects(getContainer()->toParent().inverted()(bounds()));
}

// A node that ignores its anchor is placed by its lower left corner, as if the anchor were 0.
static Point pivot(const Node* node) { return node->ignoresAnchor() ? Point {} : node->getAnchor(); }

// The offset at which the content's left and lower edges meet those of the view. Content 800 wide
// with its anchor at 0.5 gives 400; in a view of 300 the least offset is then 400 + 300 - 800 =
// -100, where the right edges meet.
Point QVScrollLayerTest::maxContainerOffset() const
{
    Node* content = getContainer();
    Size size = content->getContentSize();
    return { pivot(content).x * size.width * content->getScaleX(),
        pivot(content).y * size.height * content->getScaleY() };
}

Point QVScrollLayerTest::minContainerOffset() const
{
    Node* content = getContainer();
    Size size = content->getContentSize(), view = storedSize();
    return maxContainerOffset()
        + Point { view.width - size.width * content->getScaleX(), view.height - size.height * content->getScaleY() };
}

// Content that is smaller than the view rests at its left and top.
Point QVScrollLayerTest::limited(Point offset, Point margin) const
{
    Point low = minContainerOffset() - margin, high = maxContainerOffset() + margin;
    // For small content low lies above high, and the outer call wins. A view of 300 and content of
    // 200, anchored at 0, give 100 and 0: x becomes 0, at the left, and y 100, at the top.
    // std::clamp() does not allow such limits.
    return { std::min(std::max(offset.x, low.x), high.x), std::max(std::min(offset.y, high.y), low.y) };
}

Point QVScrollLayerTest::along(Point way) const
{
    return { m_direction == Direction::Vertical ? 0 : way.x, m_direction == Direction::Horizontal ? 0 : way.y };
}

void QVScrollLayerTest::setContentOffset(Point offset, bool animated)
{
    if (animated)
        setContentOffsetInDuration(offset, ScrollTime);
    else
        getContainer()->setPosition(m_bounces ? offset : limited(offset, {}));
}

void QVScrollLayerTest::setContentOffsetInDuration(Point offset, double seconds)
{
    stopAnimatedContentOffset();
    getContainer()->run(moveTo(seconds, offset).tagged(Scroll));
}

void QVScrollLayerTest::stopAnimatedContentOffset() { getContainer()->stopAction(Scroll); }

void QVScrollLayerTest::relocateContainer(bool animated)
{
    // Only the part of the correction that lies in the scrolling direction is made; when there is
    // none, no animation starts.
    Point place = getContentOffset(), way = along(limited(place, {}) - place);
    if (way != Point {})
        setContentOffset(place + way, animated);
}

void QVScrollLayerTest::setZoomScale(float scale)
{
    if (scale == getZoomScale())
        return;
    Point centre = m_touchLength > 0 ? m_touchPoint : storedSize().centre();
    // Taken before the scale changes. The offset is then shifted by as much as this point has
    // moved, so it stays under the fingers, or at the view's centre when there is no pinch.
    Point held = getContainer()->toParent().inverted()(centre);
    getContainer()->setScale(std::clamp(scale, LeastZoom, MostZoom));
    setContentOffset(getContentOffset() + centre - getContainer()->toParent()(held), false);
}

void QVScrollLayerTest::setZoomScale(float scale, bool animated)
{
    if (animated)
        setZoomScaleInDuration(scale, ScrollTime);
    else
        setZoomScale(scale);
}

void QVScrollLayerTest::setZoomScaleInDuration(float scale, double seconds)
{
    if (seconds > 0 && scale != getZoomScale())
        run(runNumber(seconds, getZoomScale(), scale, [this](float zoom) { setZoomScale(zoom); }));
    else
        setZoomScale(scale);
}

// Measured in the container's space and needs two touches. When the fingers spread from 100 to 120
// and the scale follows by 1.2, this reads 100 again, so resting fingers zoom no further.
float QVScrollLayerTest::fingerDistance() const
{
    Transform way = getContainer()->toWorld().inverted();
    return way(m_touches[0]->getLocation()).distanceTo(way(m_touches[1]->getLocation()));
}

void QVScrollLayerTest::setTouchEnabled(bool on)
{
    QVClippedLayer::setTouchEnabled(on);
    // Asked before letGo(), which clears the flag once no finger is left.
    if (m_moved)
        relocateContainer(true);
    m_touches.clear();
    letGo(nullptr);
}

bool QVScrollLayerTest::onTouchBegan(Touch* touch)
{
    if (m_moved || m_touches.size() >= 3 || !isShown() || !holds(touch->getLocation()))
        return false;
    m_touches.emplace_back(touch);
    // A third finger ends the zooming by this, and it does not resume when that finger is lifted,
    // since letGo() leaves the length at 0.
    m_touchLength = 0;
    if (m_touches.size() == 1) {
        unschedule(Fling);
        m_touchPoint = ownPoint(touch->getLocation());
        m_scrollDistance = {};
    } else if (m_touches.size() == 2) {
        m_touchPoint = ownPoint(m_touches[0]->getLocation().towards(touch->getLocation(), 0.5f));
        m_touchLength = fingerDistance();
    }
    return true;
}

void QVScrollLayerTest::onTouchMoved(Touch* touch)
{
    if (!isShown())
        return;
    if (m_touches.size() == 1)
        scroll(touch);
    else if (m_touches.size() == 2 && m_touchLength > 0)
        setZoomScale(getZoomScale() * fingerDistance() / m_touchLength);
}

void QVScrollLayerTest::scroll(Touch* touch)
{
    Point place = ownPoint(touch->getLocation()), way = along(place - m_touchPoint);
    if (!m_moved) {
        // Points times pixels per point, divided by dots per inch, are inches: on a screen of 160
        // dots an inch and one pixel a point, 7 points are enough. Until then m_touchPoint stays
        // put, so slow small moves add up.
        if (way.length() * View::shared().pixelsPerPoint() / View::shared().getDotsPerInch() < Stray)
            return;
        // The content follows the finger from here, without a jump.
        m_moved = true;
        way = {};
    }
    Point offset = getContentOffset(), low = minContainerOffset(), high = maxContainerOffset();
    if (offset.x < low.x || offset.x > high.x)
        way.x *= Pull;
    if (offset.y < low.y || offset.y > high.y)
        way.y *= Pull;
    m_touchPoint = place;
    // What decelerate() starts from, already damped when the content is past its limit.
    m_scrollDistance = way;
    setContentOffset(offset + way, false);
}

void QVScrollLayerTest::letGo(Touch* touch)
{
    std::erase(m_touches, touch);
    m_touchLength = 0;
    if (m_touches.empty())
        m_moved = false;
    else
        m_touchPoint = ownPoint(m_touches[0]->getLocation());
}

void QVScrollLayerTest::onTouchCancelled(Touch* touch) { letGo(touch); }

void QVScrollLayerTest::onTouchEnded(Touch* touch)
{
    // Comes before letGo(), which removes the touch and clears the flag that are tested here.
    if (m_touches.size() == 1 && m_moved)
        schedule(Fling, 0, [this](float) { decelerate(); });
    letGo(touch);
}

// A last step of 10 points is followed by 10, 9.5, 9.03 and so on. The fling ends when both parts
// are at most 1, or when the offset passes the limits by more than the margin, 100 points in a
// view of 500 that bounces. `stop` is worked out from the offset as wanted, so a container held at
// its limit ends the fling too.
void QVScrollLayerTest::decelerate()
{
    Point margin = m_bounces ? Point { storedSize().width, storedSize().height } * Give : Point {};
    Point offset = getContentOffset() + m_scrollDistance, stop = along(limited(offset, margin) - offset);
    setContentOffset(offset, false);
    m_scrollDistance = m_scrollDistance * 0.95f;
    bool slow = std::fabs(m_scrollDistance.x) <= 1 && std::fabs(m_scrollDistance.y) <= 1;
    if (!slow && stop == Point {})
        return;
    unschedule(Fling);
    relocateContainer(true);
}

void QVScrollLayerTest::left()
{
    // Cleared first, so that letGo() finds the list empty and also resets m_moved, which would
    // otherwise refuse new touches.
    m_touches.clear();
    letGo(nullptr);
    unschedule(Fling);
    QVClippedLayer::left();
}
