/*
 * Gathers what is drawn between begin() and end() on a canvas of its own, then sends it to a
 * framebuffer that writes into the picture's texture. The GL objects are made in end(), when the
 * context's number differs from the one they were made for.
 */
#include "stage/nodes/RenderTexture.h"

#include "stage/draw/Context.h"
#include "stage/loop/View.h"

#define GL_GLEXT_PROTOTYPES
#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>
#include <cmath>

namespace stage {

bool RenderTexture::init(Size points)
{
    if (points == Size {})
        points = windowSize();
    Size pixels = points * View::shared().getContentScale();
    // Written as a negation so that NaN fails too.
    if (!(pixels.width >= 1 && pixels.height >= 1))
        return false;
    return Picture::init(pooled(new Frame(pooled(new Texture({ int(pixels.width), int(pixels.height), {} })))));
}

RenderTexture::~RenderTexture()
{
    // The names are captured by value, so the function needs nothing of this object.
    context::discard(m_context, [framebuffer = m_framebuffer, stencil = m_stencil] {
        glDeleteFramebuffers(1, &framebuffer);
        glDeleteRenderbuffers(1, &stencil);
    });
}

Canvas& RenderTexture::begin(ColorAlpha background)
{
    m_background = background;
    return m_canvas;
}

void RenderTexture::end()
{
    Texture* texture = getFrame()->texture();
    Target target { 0, { 0, 0, float(texture->pixelWidth()), float(texture->pixelHeight()) }, texture->size(), true,
        {} };
    // Premultiplies the colour: red 255 at alpha 128 becomes about 0.5.
    float alpha = float(m_background.a) / 255, share = alpha / 255;
    target.background = { m_background.r * share, m_background.g * share, m_background.b * share, alpha };
    if (m_context != context::number())
        build();
    target.framebuffer = m_framebuffer;
    m_canvas.send(target);
    if (m_context)
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

void RenderTexture::build()
{
    // Names from an earlier context are overwritten, not deleted: in the new one they could belong
    // to other objects.
    m_context = context::number();
    if (!m_context)
        return;
    Texture* texture = getFrame()->texture();
    GLuint handle = texture->handle();
    glGenFramebuffers(1, &m_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
    // The stencil comes with a depth buffer: few devices have it alone.
    glGenRenderbuffers(1, &m_stencil);
    glBindRenderbuffer(GL_RENDERBUFFER, m_stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8_OES, texture->pixelWidth(), texture->pixelHeight());
    // OpenGL ES 2 has no joint attachment point, so the one buffer is attached twice.
    for (GLenum part : { GL_DEPTH_ATTACHMENT, GL_STENCIL_ATTACHMENT })
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, part, GL_RENDERBUFFER, m_stencil);
}

}
