/*
 * Hands one blend down through a whole subtree, both when it is set and when a child is added to
 * the batch itself.
 */
#include "stage/nodes/PictureBatch.h"

namespace stage {

static void blendAll(Node* node, Blend blend)
{
    if (auto* picture = as<Picture>(node))
        picture->setBlend(blend);
    for (auto& child : node->children())
        blendAll(child, blend);
}

void PictureBatch::setBlend(Blend blend)
{
    m_blend = blend;
    blendAll(this, blend);
}

void PictureBatch::addChild(Node* child, int z, int tag)
{
    if (child)
        blendAll(child, m_blend);
    Node::addChild(child, z, tag);
}

}
