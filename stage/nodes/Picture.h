#pragma once

#include "stage/draw/Canvas.h"
#include "stage/draw/Sheets.h"
#include "stage/nodes/Node.h"

namespace stage {

// A picture from a file, a sheet's frame or a texture. Its size is the untrimmed size in points; its anchor starts at
// the centre. Missing pictures give null, quietly.
class Picture : public Node {
public:
    // A frame of a sheet when there is one of that name, else the file.
    static Picture* create(std::string_view name) { return make<Picture>(name); }
    static Picture* fromFile(std::string_view file) { return create(Textures::shared().load(file)); }
    static Picture* fromFrame(std::string_view name) { return create(Sheets::shared().frame(name)); }
    static Picture* create(Frame* frame) { return make<Picture>(frame); }
    static Picture* create(Texture* texture);
    static Picture* create(Texture* texture, Rect pointsFromTopLeft);

    Picture() { setAnchor({ 0.5f, 0.5f }); }
    bool init(Frame* frame);
    bool init(std::string_view name) { return init(findFrame(name)); }

    Frame* getFrame() const { return m_frame; }
    // Position, scale and anchor stay, the size follows. Null changes nothing.
    void setFrame(Frame* frame);
    void setFrame(std::string_view name) { setFrame(findFrame(name)); }
    void setFlip(bool x, bool y)
    {
        m_flipX = x;
        m_flipY = y;
    }
    bool isFlippedX() const { return m_flipX; }
    bool isFlippedY() const { return m_flipY; }
    void setBlend(Blend blend) { m_blend = blend; }
    Blend getBlend() const { return m_blend; }

    // A GL program of one's own in place of the usual one; null brings that back.
    void setShading(Shading* shading) { m_shading = shading; }
    Shading* getShading() const { return m_shading; }

    void draw(Canvas& canvas, const Paint& paint) override;

private:
    Ref<Frame> m_frame;
    Ref<Shading> m_shading;
    Blend m_blend = Blend::Normal;
    bool m_flipX = false;
    bool m_flipY = false;
};

}
