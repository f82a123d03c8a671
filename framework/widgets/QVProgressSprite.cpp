/*
 * Shows a fraction by resizing a stretchable picture while it stays pinned to the edge it grows
 * from. The type and the flip choose that edge, and the fraction is kept so that a flip can size
 * the bar again.
 */
#include "framework/widgets/QVProgressSprite.h"

using namespace stage;

bool QVProgressSprite::init(std::string_view frame, Rect middle, bool keepCaps, QVProgressType type)
{
    m_bar = StretchPicture::create(Sheets::shared().frame(frame), middle);
    if (!m_bar)
        return false;
    m_middle = middle;
    m_keepsCaps = keepCaps;
    m_type = type;
    // place() measures the edges by this size, so it has to be set first.
    setContentSize(m_bar->getContentSize());
    setAnchor({ 0.5f, 0.5f });
    setCascadesOpacity(true);
    m_bar->setCascadesOpacity(true);
    addChild(m_bar);
    if (isUpright())
        place({ 0.5f, type == QVProgressType::FromTop ? 1.0f : 0.0f });
    else
        setProgressFlipX(false);
    setProgressPercentage(0);
    return true;
}

void QVProgressSprite::place(Point edge)
{
    m_bar->setAnchor(edge);
    m_bar->setPosition({ edge.x * storedSize().width, edge.y * storedSize().height });
}

void QVProgressSprite::setProgressFlipX(bool flipped)
{
    if (isUpright())
        return;
    place({ (m_type == QVProgressType::FromRight) != flipped ? 1.0f : 0.0f, 0.5f });
    setProgressPercentage(m_fraction);
}

void QVProgressSprite::setProgressPercentage(float fraction)
{
    m_fraction = fraction > 0 ? std::min(fraction, 1.0f) : 0;
    // With a middle at x 10 and 80 wide, a fraction of 0.5 gives 2 * 10 + 40 = 60. Doubling x
    // counts both caps, taking them as equally wide.
    Size size = storedSize();
    if (m_fraction == 0 && !m_keepsCaps)
        size = {};
    else if (isUpright())
        size.height = 2 * m_middle.y + m_fraction * m_middle.height;
    else
        size.width = 2 * m_middle.x + m_fraction * m_middle.width;
    setProgressPreferredSize(size);
}

void QVProgressSprite::setProgressPreferredSize(Size size) { m_bar->setContentSize(size); }
