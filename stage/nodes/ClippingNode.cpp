/*
 * Draws the stencil into the canvas's mask and then the other children through it. The stencil is
 * listed among the children too, so loops over them have to leave it out.
 */
#include "stage/nodes/ClippingNode.h"

#include "stage/draw/Canvas.h"

namespace stage {

ClippingNode* ClippingNode::create(Node* stencil)
{
    auto* node = make<ClippingNode>();
    node->setStencil(stencil);
    return node;
}

void ClippingNode::setStencil(Node* stencil)
{
    // Also ends a create() without a stencil, where both are null.
    if (stencil == m_stencil)
        return;
    removeChild(m_stencil);
    m_stencil = stencil;
    addChild(stencil);
}

void ClippingNode::removeAllChildren(bool cleanUp)
{
    eachChild([&](Node* child) {
        if (child != m_stencil)
            removeChild(child, cleanUp);
    });
}

void ClippingNode::visit(Canvas& canvas, const Paint& around)
{
    if (!isVisible())
        return;
    Lens lens;
    Paint below = paintBelow(paintHere(around, lens));
    if (m_stencil) {
        // The three stencil calls belong together in this order: shape, content, end.
        canvas.beginStencil();
        m_stencil->visit(canvas, below);
        canvas.useStencil();
    }
    auto& all = children();
    for (size_t i = 0; i < all.size(); ++i) {
        if (all[i] != m_stencil)
            all[i]->visit(canvas, below);
    }
    if (m_stencil)
        canvas.endStencil();
}

}
