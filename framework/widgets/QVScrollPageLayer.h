#pragma once

#include "framework/widgets/FingerSpeed.h"
#include "framework/widgets/QVClippedLayer.h"

namespace quorvane {

class QVScrollPageLayer;

class QVScrollPageLayerDelegate {
public:
    virtual ~QVScrollPageLayerDelegate() = default;
    virtual void scrollPageLayerWillBeginDragging(QVScrollPageLayer*) { }
    virtual void scrollPageLayerDidEndDragging(QVScrollPageLayer*) { }
    virtual void scrollPageLayerWillScrollToPage(QVScrollPageLayer* layer, int page) = 0;
    virtual void scrollPageLayerDidScrollToPage(QVScrollPageLayer*, int /*page*/) { }
    virtual void scrollPageLayerDidScroll(QVScrollPageLayer*) { }
};

enum class QVScrollPageLayerStyle { Horizontal = 1, Vertical };

// Equal pages in a row, or in a column from the bottom up. It rests with one of them in the middle of the view; a flick
// turns to the next. Page i is added at i times the page size.
class QVScrollPageLayer : public QVClippedLayer {
public:
    // Pages are as large as the view unless a size is given.
    static QVScrollPageLayer* create(stage::Size view) { return create(view, view); }
    static QVScrollPageLayer* create(stage::Size view, stage::Size page, int count = 1)
    {
        return stage::make<QVScrollPageLayer>(view, page, count);
    }
    void init(stage::Size view, stage::Size page, int count);

    void setStyle(QVScrollPageLayerStyle style);
    QVScrollPageLayerStyle getStyle() const { return m_style; }
    void setPageSize(stage::Size size);
    stage::Size getPageSize() const { return m_pageSize; }
    void setNumberOfPage(int count);
    int getNumberOfPage() const { return m_count; }
    // The view's.
    void setBoundSize(stage::Size size);
    stage::Size getBoundSize() const { return storedSize(); }
    void setContentSize(stage::Size size) override { setBoundSize(size); }

    int getPage() const { return m_page; }
    void setPage(int page) { scrollToPage(page, false); }
    void scrollToPage(int page, bool animated);
    // How much of a pull past the first and last page is followed, 0 to 1.
    void setBouncesRate(float rate) { m_bouncesRate = std::clamp(rate, 0.0f, 1.0f); }
    float getBouncesRate() const { return m_bouncesRate; }

    PROPERTY(QVScrollPageLayerDelegate*, Delegate, m_delegate) = nullptr;
    PROPERTY(bool, ScrollEnabled, m_enabled) = true;

public:
    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;
    void onTouchEnded(stage::Touch* touch) override;
    void onTouchCancelled(stage::Touch* touch) override { onTouchEnded(touch); }
    void entered() override;
    void left() override;

private:
    bool isVertical() const { return m_style == QVScrollPageLayerStyle::Vertical; }
    // The side of a size, and the coordinate of a point, along which the pages lie.
    float along(stage::Size size) const { return isVertical() ? size.height : size.width; }
    float along(stage::Point point) const { return isVertical() ? point.y : point.x; }
    stage::Point place(float offset) const
    {
        return isVertical() ? stage::Point { 0, offset } : stage::Point { offset, 0 };
    }

    float offsetOfPage(int page) const;
    int pageAtOffset(float offset) const;
    int clampPage(int page) const { return std::max(0, std::min(page, m_count - 1)); }
    void arrange();
    void moveToPage(int page);

    QVScrollPageLayerStyle m_style = QVScrollPageLayerStyle::Horizontal;
    stage::Size m_pageSize;
    int m_count = 0;
    int m_page = 0;
    float m_bouncesRate = 0.5f;
    bool m_tracking = false;
    bool m_dragging = false;
    FingerSpeed m_finger;
};

}
