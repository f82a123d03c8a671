#pragma once

#include "stage/draw/Canvas.h"
#include "stage/draw/Sheets.h"
#include "stage/nodes/Node.h"

namespace stage {

// A picture that takes any size: a rectangle in its middle stretches, the margins around it keep theirs. It has the
// picture's size until another one is set. Below the sum of the margins they shrink in proportion.
class StretchPicture : public Node {
public:
    // The rectangle is given in points from the picture's top left and clamped to it; without one all of it stretches.
    // A frame of a sheet when there is one of that name, else the file; null when missing.
    static StretchPicture* create(std::string_view name, Rect stretching = {});
    static StretchPicture* create(Frame* frame, Rect stretching = {})
    {
        return make<StretchPicture>(frame, stretching);
    }

    StretchPicture() { setAnchor({ 0.5f, 0.5f }); }
    bool init(Frame* frame, Rect stretching);

    Frame* getFrame() const { return m_frame; }
    void setBlend(Blend blend) { m_blend = blend; }
    Blend getBlend() const { return m_blend; }

    void draw(Canvas& canvas, const Paint& paint) override;

private:
    Ref<Frame> m_frame;
    // From the lower left.
    Rect m_stretching;
    Blend m_blend = Blend::Normal;
};

}
