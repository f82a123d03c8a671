#pragma once

#include "stage/nodes/Picture.h"

namespace stage {

// A picture that other nodes are drawn into. What it shows is gone after the GL context was lost.
class RenderTexture : public Picture {
public:
    ~RenderTexture() override;

    // Null size: the window's.
    static RenderTexture* create(Size points = {}) { return make<RenderTexture>(points); }
    bool init(Size points);

    // What is drawn on this canvas until end() becomes the picture. Neither may be called from a canvas's command.
    Canvas& begin(ColorAlpha background = { 0, 0, 0, 0 });
    void end();

private:
    // Framebuffer and stencil, kept for as long as the GL context lasts.
    void build();

    Canvas m_canvas;
    ColorAlpha m_background;
    unsigned m_framebuffer = 0;
    unsigned m_stencil = 0;
    unsigned m_context = 0;
};

}
