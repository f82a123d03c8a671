#pragma once

#include "stage/nodes/Node.h"

namespace stage {

// Its children show only where the shape of its stencil lies, whatever the stencil's alpha or opacity. The stencil is a
// child as well: it lives in this node's space and takes actions, but is never drawn. Without one nothing is cut.
class ClippingNode : public Node {
public:
    static ClippingNode* create(Node* stencil = nullptr);

    void setStencil(Node* stencil);
    // All but the stencil.
    void removeAllChildren(bool cleanUp = true) override;

    void visit(Canvas& canvas, const Paint& around) override;

private:
    Ref<Node> m_stencil;
};

}
