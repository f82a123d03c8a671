/*
 * Scales a node while leaving fading copies of a frame behind it. create() joins the scaling and
 * AfterImages into one step of equal length, and AfterImages decides at each update whether
 * another copy is due.
 */
#include "framework/widgets/StarSpriteScale.h"

#include "stage/actions/Actions.h"
#include "stage/nodes/Picture.h"

using namespace stage;

namespace {

class AfterImages : public TimedAction {
public:
    AfterImages(double seconds, std::string_view frame, float rotation)
        : TimedAction(seconds)
        , m_frame(frame)
        , m_rotation(rotation)
    { }
    // Few at the start, soon one in each frame.
    void update(float progress) override
    {
        // Adds up progress, not elapsed time. For a length of 0.5, any update past progress 0.1
        // exceeds 0.05 alone and leaves an image; earlier ones need several updates.
        m_due += float(length()) * progress;
        if (m_due <= 0.05f)
            return;
        m_due = 0;
        leave();
    }
    Ref<Action> copy() const override { return Ref<Action>::adopt(new AfterImages(length(), m_frame, m_rotation)); }

private:
    void leave()
    {
        // Images join the node's parent, so they do not follow the node; without a parent or frame
        // none is left.
        auto* image = node()->getParent() ? Picture::fromFrame(m_frame) : nullptr;
        if (!image)
            return;
        image->setAnchor(node()->getAnchor());
        image->setPosition(node()->getPosition());
        image->setScale(node()->getScaleX(), node()->getScaleY());
        image->setOpacity(node()->getOpacity());
        image->setRotation(m_rotation);
        image->run(sequence(fadeOut(0.2), removeSelf()));
        // Behind the picture, but never behind the parent's own.
        int z = node()->getZ();
        // A z of 3 gives 2, while 0 stays 0, since children below 0 are drawn behind their parent.
        node()->getParent()->addChild(image, z > 0 ? z - 1 : z);
    }

    std::string m_frame;
    float m_rotation;
    float m_due = 0;
};

}

Step StarSpriteScale::create(double seconds, float scale, std::string_view frame, float rotation)
{
    return together(scaleTo(seconds, scale), Ref<Action>::adopt(new AfterImages(seconds, frame, rotation)));
}
