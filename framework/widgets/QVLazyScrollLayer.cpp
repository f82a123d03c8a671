#include "framework/widgets/QVLazyScrollLayer.h"

#include "framework/core/QVResValues.h"
#include "stage/nodes/Picture.h"

using namespace stage;

// Pictures loaded at the start, and at most.
static constexpr int AtFirst = 5, Most = 6;

static Size pictureSize() { return quorvane::authored(Size { 768, 1280 }); }

bool QVLazyScrollLayer::init(int start, Size view, Size content, const std::vector<std::string>& names)
{
    m_names = names;
    if (!QVScrollLayer::init(view, content))
        return false;
    m_give = 0.1f;
    m_stopsDead = true;
    int count = int(names.size());
    int low = std::clamp(start - AtFirst / 2, 0, std::max(count - AtFirst, 0));
    showPictures(low, std::min(low + AtFirst, count) - 1);
    getContainer()->setPosition({ 0, -float(m_low) * pictureSize().height });
    return true;
}

void QVLazyScrollLayer::showPictures(int low, int high)
{
    // What is on the screen stays.
    for (auto& [index, picture] : m_pictures) {
        if (isInView(index)) {
            low = std::min(low, index);
            high = std::max(high, index);
        }
    }
    for (int i = low; i <= high; ++i) {
        if (m_pictures.contains(i))
            continue;
        if (auto* picture = Picture::fromFile(m_names[size_t(i)])) {
            Size size = pictureSize();
            picture->setPosition({ size.width / 2, size.height * (float(i) + 0.5f) });
            getContainer()->addChild(picture, 0, i);
            m_pictures[i] = picture;
        }
    }
    std::erase_if(m_pictures, [&](auto& entry) {
        auto& [index, picture] = entry;
        if (index >= low && index <= high)
            return false;
        picture->removeFromParent();
        Textures::shared().drop(m_names[size_t(index)]);
        return true;
    });
    m_low = m_pictures.empty() ? 0 : low;
    m_high = m_pictures.empty() ? -1 : high;
}

bool QVLazyScrollLayer::isInView(int index) const
{
    float bottom = float(index) * pictureSize().height + getContentOffset().y;
    return bottom < getBoundSize().height && bottom + pictureSize().height > 0;
}

void QVLazyScrollLayer::loadNextThree()
{
    int high = std::min(m_high + AtFirst, int(m_names.size()) - 1), low = std::max(m_low, high - Most + 1);
    showPictures(low, high);
}

void QVLazyScrollLayer::loadPreThree()
{
    int low = std::max(m_low - AtFirst, 0), high = std::min(m_high, low + Most - 1);
    showPictures(low, high);
    if (getDelegate())
        getDelegate()->scrollLayerWaitingLoadingMap();
}

QVLazyScrollLayer::Range QVLazyScrollLayer::range(const Axis& axis) const
{
    if (!isVertical(axis))
        return QVScrollLayer::range(axis);
    if (m_pictures.empty())
        return { 0, 0 };
    // The map may end before its last picture does.
    bool all = m_high + 1 == int(m_names.size());
    float height = pictureSize().height, top = all ? getContentSize().height : float(m_high + 1) * height;
    float highest = -float(m_low) * height;
    return { std::min(getBoundSize().height - top, highest), highest };
}

void QVLazyScrollLayer::moveForSmallOffset(float way)
{
    auto [lowest, highest] = range(m_axes[1]);
    Point place = getContentOffset();
    getContainer()->setPosition({ place.x, std::clamp(place.y + way, lowest, highest) });
}
