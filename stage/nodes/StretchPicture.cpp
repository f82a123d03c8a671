#include "stage/nodes/StretchPicture.h"

#include <algorithm>
#include <array>

namespace stage {

StretchPicture* StretchPicture::create(std::string_view name, Rect stretching)
{
    return create(findFrame(name), stretching);
}

bool StretchPicture::init(Frame* frame, Rect stretching)
{
    if (!frame)
        return false;
    m_frame = frame;
    Size size = frame->size();
    Rect whole { {}, size };
    m_stretching
        = Rect { stretching.x, size.height - stretching.top(), stretching.width, stretching.height }.cut(whole);
    if (m_stretching.width <= 0 && m_stretching.height <= 0)
        m_stretching = whole;
    setContentSize(size);
    return true;
}

namespace {

// The four lines of one axis that bound the three strips: where they lie in the picture and where on the node.
struct Lines {
    std::array<float, 4> picture;
    std::array<float, 4> node;

    Lines(float length, float from, float to, float partFrom, float partTo, float wanted)
    {
        float margins = from + length - to;
        float shrink = margins > wanted ? wanted / margins : 1;
        float stretch = to > from ? (wanted - margins * shrink) / (to - from) : 0;
        picture = { partFrom, std::clamp(from, partFrom, partTo), std::clamp(to, partFrom, partTo), partTo };
        for (int i = 0; i < 4; ++i) {
            float place = picture[i];
            if (place >= to)
                node[i] = wanted - (length - place) * shrink;
            else
                node[i] = std::min(place, from) * shrink + std::max(place - from, 0.0f) * stretch;
        }
    }

    // Where a strip's first or second edge lies in the picture. Of a middle that is squeezed to less than half, only
    // the centre is shown: all of it would be read from so small a copy of the sheet that its neighbours show through.
    float edge(int strip, int side) const
    {
        float spare = strip == 1 ? std::max(picture[2] - picture[1] - 2 * (node[2] - node[1]), 0.0f) / 2 : 0;
        return picture[strip + side] + (side ? -spare : spare);
    }
};

}

void StretchPicture::draw(Canvas& canvas, const Paint& paint)
{
    Size wanted = storedSize(), size = m_frame->size();
    if (wanted.width <= 0 || wanted.height <= 0)
        return;
    const Rect& part = m_frame->part();
    const Rect& middle = m_stretching;
    Lines x(size.width, middle.x, middle.right(), part.x, part.right(), wanted.width);
    Lines y(size.height, middle.y, middle.top(), part.y, part.top(), wanted.height);
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            Rect place { x.node[column], y.node[row], x.node[column + 1] - x.node[column],
                y.node[row + 1] - y.node[row] };
            if (place.width <= 0 || place.height <= 0)
                continue;
            auto corner = [&](int right, int up) {
                return m_frame->textureAt({ x.edge(column, right), y.edge(row, up) });
            };
            canvas.quad(
                paint, m_frame->texture(), place, { corner(0, 0), corner(1, 0), corner(0, 1), corner(1, 1) }, m_blend);
        }
    }
}

}
