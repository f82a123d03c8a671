/*
 * Shows a frame as a node: the node takes its content size from the frame and draws it with its
 * own flip, blend and shading.
 */
#include "stage/nodes/Picture.h"

namespace stage {

Picture* Picture::create(Texture* texture) { return texture ? create(pooled(new Frame(texture))) : nullptr; }

Picture* Picture::create(Texture* texture, Rect pointsFromTopLeft)
{
    return texture ? create(Frame(texture).cut(pointsFromTopLeft)) : nullptr;
}

bool Picture::init(Frame* frame)
{
    setFrame(frame);
    return frame;
}

void Picture::setFrame(Frame* frame)
{
    if (!frame || frame == m_frame)
        return;
    m_frame = frame;
    setContentSize(frame->size());
}

void Picture::draw(Canvas& canvas, const Paint& paint)
{
    if (!m_frame)
        return;
    // Set for this frame alone and taken back below, or later drawing would use it too.
    if (m_shading)
        canvas.setShading(m_shading);
    canvas.frame(paint, *m_frame, m_flipX, m_flipY, m_blend);
    if (m_shading)
        canvas.setShading(nullptr);
}

}
