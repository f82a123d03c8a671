#pragma once

#include "stage/nodes/Picture.h"

namespace stage {

// A node for pictures that are all blended alike. It draws them as any node does: those of one texture go out as one
// call.
class PictureBatch : public Node {
public:
    static PictureBatch* create() { return make<PictureBatch>(); }

    void setBlend(Blend blend);
    Blend getBlend() const { return m_blend; }

    using Node::addChild;
    void addChild(Node* child, int z, int tag) override;

private:
    Blend m_blend = Blend::Normal;
};

}
