/*
 * Keeps a window of neighbouring pictures loaded out of a long strip and limits scrolling to that
 * window. showPictures() loads and drops pictures, then arrange() places them by index and sets
 * the scroll range, which range(), showLowEnd() and moveForSmallOffset() read. Loading can wait
 * behind an indicator until a set number of callbacks has come in. Once locked, the layer neither
 * follows a finger nor starts a glide.
 */
#include "framework/widgets/QVLazyScrollLayer.h"

#include "framework/core/QVResValues.h"
#include "stage/nodes/Picture.h"

using namespace stage;

// Pictures loaded at the start, and at most.
static constexpr int AtFirst = 5, Most = 6;
static constexpr int IndicatorTag = 9999;

static Size pictureSize() { return quorvane::authored(Size { 768, 1280 }); }

void QVLazyScrollLayer::init(int start, Size view, Size content, const std::vector<std::string>& names)
{
    m_names = names;
    QVScrollLayer::init(view, content);
    m_give = 0.1f;
    m_stopsDead = true;
    int count = int(names.size());
    // Puts the start in the middle of five, moved inwards at the ends. Of 20 pictures, start 10
    // loads 8 to 12 and start 19 loads 15 to 19; with fewer than five, low is 0.
    int low = std::clamp(start - AtFirst / 2, 0, std::max(count - AtFirst, 0));
    showPictures(low, std::min(low + AtFirst, count) - 1);
    // Needs the range that arrange() has just set.
    showLowEnd();
}

void QVLazyScrollLayer::setStyle(quorvane::QVScrollLayerStyle style)
{
    const Axis* before = &strip();
    QVScrollLayer::setStyle(style);
    // Both pointers lead into m_axes, so equal addresses mean that the pictures still lie along
    // the same axis and can stay where they are.
    if (!getContainer() || &strip() == before)
        return;
    arrange();
    showLowEnd();
}

void QVLazyScrollLayer::showLowEnd()
{
    Point place;
    // The other coordinate stays 0.
    place.*strip().along = m_range.highest;
    getContainer()->setPosition(place);
}

void QVLazyScrollLayer::showPictures(int low, int high)
{
    for (int i = std::max(low, 0); i <= high && i < int(m_names.size()); ++i) {
        if (m_pictures.contains(i))
            continue;
        // A file that gives no picture is skipped and leaves a gap, since places follow from the
        // index.
        if (auto* picture = Picture::fromFile(m_names[size_t(i)])) {
            getContainer()->addChild(picture, 0, i);
            m_pictures[i] = picture;
        }
    }
    std::erase_if(m_pictures, [&](auto& entry) {
        auto& [index, picture] = entry;
        // A picture still in view survives outside the window, so m_pictures can hold more than
        // low to high.
        if ((index >= low && index <= high) || isInView(index))
            return false;
        picture->removeFromParent();
        return true;
    });
    m_low = m_pictures.empty() ? 0 : low;
    m_high = m_pictures.empty() ? -1 : high;
    arrange();
}

void QVLazyScrollLayer::arrange()
{
    const Axis& axis = strip();
    float length = pictureSize().*axis.length;
    for (auto& [index, picture] : m_pictures) {
        Point place = pictureSize().centre();
        place.*axis.along += length * float(index);
        picture->setPosition(place);
    }
    // The map may end before its last picture does.
    bool all = !m_pictures.empty() && m_high + 1 == int(m_names.size());
    float end = all ? getContentSize().*axis.length : float(m_high + 1) * length;
    // The low end brings the window's first picture to the view's start, the high end its last to
    // the view's end. With a length and view of 1280 and pictures 2 to 6, the offsets are -2560
    // and 1280 - 7 * 1280 = -7680.
    setLHBound(-float(m_low) * length, getBoundSize().*axis.length - end);
}

bool QVLazyScrollLayer::isInView(int index) const
{
    const Axis& axis = strip();
    float length = pictureSize().*axis.length, start = float(index) * length + getContentOffset().*axis.along;
    // Touching the view's edge does not count as being in it.
    return start < getBoundSize().*axis.length && start + length > 0;
}

void QVLazyScrollLayer::loadNextThree()
{
    // Reaches five further and keeps at most six. From 0 to 4 of 20 pictures, high becomes 9 and
    // low 4, so that one old picture remains as the joint.
    int high = std::min(m_high + AtFirst, int(m_names.size()) - 1), low = std::max(m_low, high - Most + 1);
    showPictures(low, high);
}

void QVLazyScrollLayer::loadPreThree()
{
    // The mirror of loadNextThree(): from 4 to 9 it goes to 0 to 5.
    int low = std::max(m_low - AtFirst, 0), high = std::min(m_high, low + Most - 1);
    showPictures(low, high);
    if (getDelegate())
        getDelegate()->scrollLayerWaitingLoadingMap();
}

void QVLazyScrollLayer::showLoading(Node* indicator, int loads)
{
    removeChildByTag(IndicatorTag);
    addChildToBound(indicator, 1, IndicatorTag);
    m_pendingLoads = loads;
    m_showsLoading = true;
    stopScrollDecelering();
    setTouchEnabled(false);
}

// True for the last one.
bool QVLazyScrollLayer::finishLoad()
{
    // After showLoading() with 2 loads, the first call leaves 1 and does nothing more; the second
    // reaches 0, takes the indicator away and lets the caller load.
    if (--m_pendingLoads != 0)
        return false;
    removeChildByTag(IndicatorTag);
    restoreTouch();
    return true;
}

void QVLazyScrollLayer::loadNextCallBack()
{
    if (finishLoad())
        loadNextThree();
}

void QVLazyScrollLayer::loadPreCallBack()
{
    if (finishLoad())
        loadPreThree();
}

void QVLazyScrollLayer::restoreTouch()
{
    m_showsLoading = false;
    setTouchEnabled(true);
}

void QVLazyScrollLayer::forceReloadMapLayer()
{
    // Nothing here resets the lock, so a second call does nothing. It holds even if restoreTouch()
    // turns touches on again, because onTouchMoved() and startScrollDecelering() check it
    // themselves.
    if (std::exchange(m_locked, true))
        return;
    stopScrollDecelering();
    setTouchEnabled(false);
}

void QVLazyScrollLayer::startScrollDecelering()
{
    if (!m_locked)
        startFling();
}

void QVLazyScrollLayer::onTouchMoved(Touch* touch)
{
    if (!m_locked)
        QVScrollLayer::onTouchMoved(touch);
}

QVLazyScrollLayer::Range QVLazyScrollLayer::range(const Axis& axis) const
{
    // Compares addresses, not values: the strip's axis is bound to the loaded pictures, the other
    // keeps the base's range.
    return &axis == &strip() ? m_range : QVScrollLayer::range(axis);
}

void QVLazyScrollLayer::moveForSmallOffset(float way)
{
    Point place = getContentOffset();
    place.*strip().along = std::clamp(place.*strip().along + way, m_range.lowest, m_range.highest);
    getContainer()->setPosition(place);
}
