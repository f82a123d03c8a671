#include "stage/nodes/PictureBatch.h"

namespace stage {

PictureBatch* PictureBatch::create(std::string_view file)
{
    auto* batch = make<PictureBatch>();
    batch->m_texture = Textures::shared().load(file);
    return batch;
}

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
