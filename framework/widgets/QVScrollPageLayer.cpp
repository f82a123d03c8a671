/*
 * Shows pages by sliding one container node along a single axis, so each page corresponds to an
 * offset of that container. A drag shifts the container with the finger; lifting the finger picks
 * a page and moveToPage() starts a timed turn to it. Jumps go through scrollToPage(), and changes
 * of style, size or count through arrange(), which puts the current page back in its place.
 */
#include "framework/widgets/QVScrollPageLayer.h"

#include "stage/actions/Actions.h"

using namespace stage;

namespace quorvane {

static constexpr int Turning = 10;
static constexpr double TurningTime = 0.7;
static constexpr double ReportInterval = 1.0 / 30;
static constexpr char Report[] = "report";
// Points a second.
static constexpr float Flick = 350;

void QVScrollPageLayer::init(Size view, Size page, int count)
{
    m_pageSize = page;
    m_count = count;
    QVClippedLayer::init(view, Node::create());
    setTouchEnabled(true);
    arrange();
}

void QVScrollPageLayer::setStyle(QVScrollPageLayerStyle style)
{
    m_style = style;
    arrange();
}

void QVScrollPageLayer::setPageSize(Size size)
{
    m_pageSize = size;
    arrange();
}

void QVScrollPageLayer::setNumberOfPage(int count)
{
    m_count = std::max(count, 0);
    // From page 4 of 5, a new count of 3 leads to page 2; a count of 0 gives page 0.
    m_page = clampPage(m_page);
    arrange();
}

void QVScrollPageLayer::setBoundSize(Size size)
{
    setViewSize(atLeastOne(size));
    arrange();
}

void QVScrollPageLayer::arrange()
{
    // The base sets a size before there are pages.
    if (!getContainer())
        return;
    float length = along(m_pageSize) * float(m_count);
    getContainer()->setContentSize(
        isVertical() ? Size { m_pageSize.width, length } : Size { length, m_pageSize.height });
    // During a drag the container stays under the finger, and onTouchEnded() settles it by the new
    // sizes.
    if (!m_dragging)
        setPage(m_page);
}

// With the page in the middle of the view.
float QVScrollPageLayer::offsetOfPage(int page) const
{
    // A view of 200 with pages of 100 rests at 50 for page 0, at -50 for page 1 and at -150 for
    // page 2.
    return (along(storedSize()) - along(m_pageSize)) / 2 - float(page) * along(m_pageSize);
}

int QVScrollPageLayer::pageAtOffset(float offset) const
{
    float size = along(m_pageSize);
    if (m_count == 0 || size <= 0)
        return 0;
    // The next page takes over halfway, or as soon as the view shows half of itself from it.
    float border = offsetOfPage(0) - std::min(size, along(storedSize())) / 2;
    // With those sizes the border is 0: an offset of 20 gives page 0, and -30 gives int(0.3) + 1,
    // page 1.
    return offset > border ? 0 : clampPage(int((border - offset) / size) + 1);
}

void QVScrollPageLayer::scrollToPage(int page, bool animated)
{
    if (animated)
        return moveToPage(page);
    m_page = clampPage(page);
    // This drops the whole sequence with its closing call, so a turn cut short here does not
    // report its page as reached.
    getContainer()->stopAction(Turning);
    getContainer()->setPosition(place(offsetOfPage(m_page)));
    if (m_delegate)
        m_delegate->scrollPageLayerDidScroll(this);
}

void QVScrollPageLayer::moveToPage(int page)
{
    // Set before the turn starts, so getPage() already names the target while the container is
    // still on its way.
    m_page = page = clampPage(page);
    if (m_delegate)
        m_delegate->scrollPageLayerWillScrollToPage(this, page);
    getContainer()->stopAllActions();
    getContainer()->run(
        sequence(moveTo(TurningTime, place(offsetOfPage(page))).eased(exponentialOut), call([this, page] {
            if (m_delegate)
                m_delegate->scrollPageLayerDidScrollToPage(this, page);
        })).tagged(Turning));
    schedule(Report, ReportInterval, [this](float) {
        // A stopped turn ends the reports too, at the next tick.
        if (!getContainer()->findAction(Turning))
            unschedule(Report);
        else if (m_delegate)
            m_delegate->scrollPageLayerDidScroll(this);
    });
}

void QVScrollPageLayer::entered()
{
    QVClippedLayer::entered();
    // Removal may have ended a turn half way.
    if (!getContainer()->findAction(Turning) && getContainer()->getPosition() != place(offsetOfPage(m_page)))
        setPage(m_page);
}

void QVScrollPageLayer::left()
{
    m_tracking = m_dragging = false;
    QVClippedLayer::left();
}

bool QVScrollPageLayer::onTouchBegan(Touch* touch)
{
    // One finger at a time: a second is refused until the first is lifted or the layer leaves.
    if (m_tracking || !m_enabled || !isTouchable(touch->getLocation()))
        return false;
    m_tracking = true;
    m_finger.begin();
    return true;
}

void QVScrollPageLayer::onTouchMoved(Touch* touch)
{
    if (!m_enabled || m_count == 0)
        return;
    if (!m_dragging) {
        m_dragging = true;
        if (m_delegate)
            m_delegate->scrollPageLayerWillBeginDragging(this);
    }
    float way = along(touch->getDelta()), goal = along(getContainer()->getPosition()) + way;
    float beyond = way > 0 ? goal - offsetOfPage(0) : offsetOfPage(m_count - 1) - goal;
    if (beyond > 0) {
        // With a room of 200 and a rate of 0.8, a goal 100 beyond the edge takes half of the
        // finger's step, and one more than 160 beyond takes none. The test for 0 also keeps the
        // division valid.
        float room = std::min(along(storedSize()), along(m_pageSize));
        bool stuck = room == 0 || beyond > room * m_bouncesRate;
        way *= stuck ? 0 : std::min(m_bouncesRate, (room - beyond) / room);
    }
    m_finger.move(place(way));
    getContainer()->setPosition(getContainer()->getPosition() + place(way));
    if (m_delegate)
        m_delegate->scrollPageLayerDidScroll(this);
}

void QVScrollPageLayer::onTouchEnded(Touch*)
{
    m_tracking = m_dragging = false;
    float speed = along(m_finger.lift());
    if (m_delegate)
        m_delegate->scrollPageLayerDidEndDragging(this);
    float offset = along(getContainer()->getPosition());
    int page = pageAtOffset(offset);
    // With view and page at 200, a flick at -400 from offset -30 turns page 0 to 1. From -150 the
    // nearest page is already 1 and lies ahead, so nothing is added and no page is skipped.
    if (speed <= -Flick && offset < offsetOfPage(page))
        ++page;
    else if (speed >= Flick && offset > offsetOfPage(page))
        --page;
    moveToPage(page);
}

}
