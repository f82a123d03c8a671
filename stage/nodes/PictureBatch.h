#pragma once

#include "stage/nodes/Picture.h"

namespace stage {

// A node for pictures of one texture, all blended alike. It draws them as any node does, and they go out as one call.
class PictureBatch : public Node {
public:
    static PictureBatch* create(std::string_view file);

    Texture* getTexture() const { return m_texture; }
    void setBlend(Blend blend);
    Blend getBlend() const { return m_blend; }

    using Node::addChild;
    void addChild(Node* child, int z, int tag) override;

private:
    Ref<Texture> m_texture;
    Blend m_blend = Blend::Normal;
};

}
