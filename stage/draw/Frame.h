#pragma once

#include "stage/draw/Texture.h"

namespace stage {

// A rectangle of a texture that stands for a whole, untrimmed picture.
class Frame : public Object {
public:
    explicit Frame(Texture* texture);
    // `pixels` is the drawn part as it lies in the texture, from the top left; `turned` when it lies there turned by 90
    // degrees clockwise. `topLeft` is its place inside the untrimmed picture.
    Frame(Texture* texture, Rect pixels, bool turned, Size untrimmed, Point topLeft);

    Texture* texture() const { return m_texture; }
    // The untrimmed size in points.
    Size size() const { return m_size; }
    // Where the drawn part lies inside the untrimmed picture, in points from the lower left.
    const Rect& part() const { return m_part; }
    // Texture coordinates of the drawn part's lower left, lower right, upper left and upper right corner.
    const Point (&corners() const)[4] { return m_corners; }
    // Of any point of the untrimmed picture.
    Point textureAt(Point place) const;

    // A part of this picture as one of its own: points from the top left of the untrimmed picture.
    Ref<Frame> cut(Rect fromTopLeft) const;

private:
    Ref<Texture> m_texture;
    Size m_size;
    Rect m_part;
    Point m_corners[4];
};

}
