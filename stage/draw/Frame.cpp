/*
 * Maps a trimmed, perhaps turned piece of a texture back onto the whole picture it was taken from.
 * The constructor turns pixels counted from the top into points counted from the bottom and
 * records the texture coordinates of four corners. `textureAt` interpolates between these, and
 * `cut` uses it to make smaller frames on the same texture.
 */
#include "stage/draw/Frame.h"

#include "stage/loop/View.h"

namespace stage {

Frame::Frame(Texture* texture)
    : Frame(texture, { 0, 0, float(texture->pixelWidth()), float(texture->pixelHeight()) }, false,
        { float(texture->pixelWidth()), float(texture->pixelHeight()) }, {})
{ }

Frame::Frame(Texture* texture, Rect pixels, bool turned, Size untrimmed, Point topLeft)
    : m_texture(texture)
{
    float scale = View::shared().getContentScale();
    Size upright = turned ? Size { pixels.height, pixels.width } : pixels.size();
    m_size = untrimmed / scale;
    // Flips y: untrimmed height 100, top 10, upright height 60 and scale 2 put the part at (100 -
    // 10 - 60) / 2 = 15 points.
    m_part = { topLeft.x / scale, (untrimmed.height - topLeft.y - upright.height) / scale, upright.width / scale,
        upright.height / scale };

    float left = pixels.x / texture->pixelWidth(), right = pixels.right() / texture->pixelWidth();
    float top = pixels.y / texture->pixelHeight(), bottom = pixels.top() / texture->pixelHeight();
    if (turned) {
        m_corners[0] = { left, top };
        m_corners[1] = { left, bottom };
        m_corners[2] = { right, top };
        m_corners[3] = { right, bottom };
    } else {
        m_corners[0] = { left, bottom };
        m_corners[1] = { right, bottom };
        m_corners[2] = { left, top };
        m_corners[3] = { right, top };
    }
}

Point Frame::textureAt(Point place) const
{
    // Three corners suffice, turned or not; a part without extent yields its first corner instead
    // of dividing by zero.
    float x = m_part.width > 0 ? (place.x - m_part.x) / m_part.width : 0;
    float y = m_part.height > 0 ? (place.y - m_part.y) / m_part.height : 0;
    return m_corners[0] + (m_corners[1] - m_corners[0]) * x + (m_corners[2] - m_corners[0]) * y;
}

Ref<Frame> Frame::cut(Rect fromTopLeft) const
{
    Rect area { fromTopLeft.x, m_size.height - fromTopLeft.top(), fromTopLeft.width, fromTopLeft.height };
    Rect part = area.cut(m_part);
    auto piece = Ref<Frame>::adopt(new Frame(m_texture));
    // The full area asked for, so that empty margins survive as the part's offset.
    piece->m_size = area.size();
    piece->m_part = { part.origin() - area.origin(), part.size() };
    piece->m_corners[0] = textureAt(part.origin());
    piece->m_corners[1] = textureAt({ part.right(), part.y });
    piece->m_corners[2] = textureAt({ part.x, part.top() });
    piece->m_corners[3] = textureAt({ part.right(), part.top() });
    return piece;
}

}
