#pragma once

#include "framework/widgets/QVClippedLayer.h"

#include <vector>

// A view that is scrolled by one finger and zoomed by two. No test, whatever its name says.
class QVScrollLayerTest : public quorvane::QVClippedLayer {
public:
    enum class Direction { Horizontal, Vertical, Both };

    // Without a container it makes one.
    static QVScrollLayerTest* create(stage::Size view = { 200, 200 }, stage::Node* container = nullptr)
    {
        return stage::make<QVScrollLayerTest>(view, container);
    }
    void init(stage::Size view, stage::Node* container);
    void setContainer(stage::Node* container);

    using QVClippedLayer::setViewSize;
    // The content's.
    void setContentSize(stage::Size size) override;
    stage::Size getContentSize() const override;
    stage::Rect getTouchRect() const { return getViewRect(); }
    // Whether a node of the content meets the view.
    bool isNodeVisible(stage::Node* node) const;

    stage::Point getContentOffset() const { return getContainer()->getPosition(); }
    void setContentOffset(stage::Point offset, bool animated);
    void setContentOffsetInDuration(stage::Point offset, double seconds);
    void stopAnimatedContentOffset();
    // The offsets between which the content fills the view.
    stage::Point minContainerOffset() const;
    stage::Point maxContainerOffset() const;
    void relocateContainer(bool animated);

    // Between the limits, and around the fingers or the middle of the view.
    float getZoomScale() const { return getContainer()->getScale(); }
    void setZoomScale(float scale);
    void setZoomScale(float scale, bool animated);
    void setZoomScaleInDuration(float scale, double seconds);

    // Ends a drag, either way.
    void setTouchEnabled(bool on);

    PROPERTY(Direction, Direction, m_direction) = Direction::Vertical;
    // Whether it may be pulled past its edges.
    PROPERTY(bool, Bounceable, m_bounces) = true;

public:
    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;
    void onTouchEnded(stage::Touch* touch) override;
    void onTouchCancelled(stage::Touch* touch) override;
    void left() override;

private:
    stage::Point limited(stage::Point offset, stage::Point margin) const;
    stage::Point along(stage::Point way) const;
    void scroll(stage::Touch* touch);
    void decelerate();
    void letGo(stage::Touch* touch);
    // Between two fingers, in the content's space.
    float fingerDistance() const;

    std::vector<stage::Ref<stage::Touch>> m_touches;
    bool m_moved = false;
    // The finger, or the middle of two, in the view.
    stage::Point m_touchPoint;
    // 0 while there is no pinch.
    float m_touchLength = 0;
    stage::Point m_scrollDistance;
};
