#pragma once

#include "framework/core/Property.h"
#include "stage/nodes/Layer.h"

namespace quorvane {

// A view of a fixed size onto content that moves behind it. What is added goes into the content; what is added to the
// bound stays over the view.
class QVClippedLayer : public stage::Layer {
public:
    stage::Node* getContainer() const { return m_container; }

    using Layer::addChild;
    void addChild(stage::Node* child, int z, int tag) override;
    void addChildToBound(stage::Node* child) { addChildToBound(child, child ? child->getZ() : 0); }
    void addChildToBound(stage::Node* child, int z) { addChildToBound(child, z, child ? child->getTag() : NoTag); }
    void addChildToBound(stage::Node* child, int z, int tag) { Layer::addChild(child, z, tag); }
    void removeChild(stage::Node* child, bool cleanUp = true) override;
    // Empties the content and the view. The container stays.
    void removeAllChildren(bool cleanUp = true) override;

    // With the content: the container and its own children.
    void pause();
    void resume();

    // Hides the children of a node of the content that lie out of view. Long lists do so after each movement, with a
    // margin for what hangs over the children's own sizes.
    void showOnlyInView(stage::Node* cells, float margin = 0) const;

    // In window points.
    stage::Rect getViewRect() const { return toWorld()(bounds()); }
    // While it clips, what lies outside the view is neither seen nor touched.
    bool isTouchable(stage::Point world) const { return isShown() && (!m_clips || holds(world)); }
    void setTouchEnabled(bool on) { Layer::setTouchEnabled(on, m_swallows); }
    // Whether a touch that it claims ends here. It does at first.
    void setSwallowTouches(bool on);

    void visit(stage::Canvas& canvas, const stage::Paint& around) override;

    PROPERTY(bool, ClipToBounds, m_clips) = false;

protected:
    // The container comes with its size.
    void init(stage::Size view, stage::Node* container);
    // Another one in its place, with what is in it.
    void setContainer(stage::Node* container);
    void setViewSize(stage::Size view) { Layer::setContentSize(view); }
    // Sizes divide: a side of 0 or less counts as 1.
    static stage::Size atLeastOne(stage::Size size)
    {
        return { size.width <= 0 ? 1 : size.width, size.height <= 0 ? 1 : size.height };
    }

private:
    stage::Ref<stage::Node> m_container;
    bool m_swallows = true;
};

}
