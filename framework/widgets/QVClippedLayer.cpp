/*
 * Puts what is added to the layer into a container node and, when clipping is on, draws it only
 * within the view's rectangle. setContainer() attaches that node to the layer itself; afterwards
 * addChild() works on the container, so init() must come first.
 */
#include "framework/widgets/QVClippedLayer.h"

#include "stage/draw/Canvas.h"

using namespace stage;

namespace quorvane {

void QVClippedLayer::init(Size view, Node* container)
{
    Layer::init();
    setViewSize(view);
    setContainer(container);
}

void QVClippedLayer::setContainer(Node* container)
{
    removeChild(m_container);
    m_container = container;
    container->setCascadesOpacity(true);
    // The base method has to attach it, as addChild() of this class ignores the container.
    Layer::addChild(container, 0, NoTag);
}

void QVClippedLayer::addChild(Node* child, int z, int tag)
{
    if (child != m_container)
        m_container->addChild(child, z, tag);
}

void QVClippedLayer::removeChild(Node* child, bool cleanUp)
{
    if (child && m_container && child->getParent() == m_container)
        m_container->removeChild(child, cleanUp);
    else
        Layer::removeChild(child, cleanUp);
}

void QVClippedLayer::removeAllChildren(bool cleanUp)
{
    eachChild([&](Node* child) {
        // The container stays attached, since later children still go into it; it is emptied
        // below.
        if (child != m_container)
            removeChild(child, cleanUp);
    });
    m_container->removeAllChildren(cleanUp);
}

void QVClippedLayer::pause()
{
    Layer::pause();
    m_container->pause();
    m_container->eachChild([](Node* child) { child->pause(); });
}

void QVClippedLayer::resume()
{
    m_container->eachChild([](Node* child) { child->resume(); });
    m_container->resume();
    Layer::resume();
}

void QVClippedLayer::showOnlyInView(Node* cells, float margin) const
{
    // The view is brought into the space of the cells, where their boxes are, so the margin counts
    // in that space too.
    Rect view = cells->toWorld().inverted()(getViewRect());
    view = { view.x - margin, view.y - margin, view.width + 2 * margin, view.height + 2 * margin };
    for (auto& cell : cells->children())
        cell->setVisible(cell->boundingBox().intersects(view));
}

void QVClippedLayer::setSwallowTouches(bool on)
{
    m_swallows = on;
    if (touchListener())
        touchListener()->setSwallows(on);
}

void QVClippedLayer::visit(Canvas& canvas, const Paint& around)
{
    if (m_clips)
        canvas.pushScissor(getViewRect());
    // Drawn between push and pop, so the scissor holds for the children but not for what is drawn
    // after the layer.
    Layer::visit(canvas, around);
    if (m_clips)
        canvas.popScissor();
}

}
