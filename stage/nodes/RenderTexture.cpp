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
    if (!(pixels.width >= 1 && pixels.height >= 1))
        return false;
    return Picture::init(pooled(new Frame(pooled(new Texture({ int(pixels.width), int(pixels.height), {} })))));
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
    float alpha = float(m_background.a) / 255, share = alpha / 255;
    target.background = { m_background.r * share, m_background.g * share, m_background.b * share, alpha };
    if (!context::number())
        return m_canvas.send(target);

    // The stencil comes with a depth buffer: few devices have it alone.
    GLuint stencil = 0;
    glGenFramebuffers(1, &target.framebuffer);
    glGenRenderbuffers(1, &stencil);
    glBindRenderbuffer(GL_RENDERBUFFER, stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8_OES, texture->pixelWidth(), texture->pixelHeight());
    GLuint handle = texture->handle();
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, stencil);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil);
    m_canvas.send(target);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &target.framebuffer);
    glDeleteRenderbuffers(1, &stencil);
}

}
