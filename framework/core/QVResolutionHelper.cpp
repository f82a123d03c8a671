/*
 * Chooses one supported resolution for the screen and keeps its type, design and scale, which the
 * getters then read. The constructor and setSupportResolutions() both hand the frame to
 * fitResolution(), which narrows the list by shape, then by size, and ends in the overload for a
 * type, where the three are set together. The frame is read from the view at each call, so the
 * design height can follow it without a new fit.
 */
#include "framework/core/QVResolutionHelper.h"

#include "stage/loop/View.h"

#include <algorithm>
#include <cmath>

using stage::Size;

namespace quorvane {

// Shapes that differ by less count as the same.
static constexpr float SameRatio = 0.0012f;

static bool isEmpty(Size size) { return size.width <= 0 || size.height <= 0; }

QVResolutionHelper::QVResolutionHelper() { fitResolution(getFrameSize()); }

QVResolutionHelper* QVResolutionHelper::sharedResolutionHelper()
{
    // The constructor must not come back here while this is being initialised; it gets by with
    // static functions of the view and QVResolution.
    static auto* helper = new QVResolutionHelper;
    return helper;
}

Size QVResolutionHelper::getFrameSize() { return stage::View::shared().getFrameSize(); }

bool QVResolutionHelper::isLandscapeOrientation()
{
    auto [width, height] = getFrameSize();
    return width > height;
}

Size QVResolutionHelper::getDesignResolution() const
{
    // The cast holds because each fit value equals that of the resolution it names: 4, 5 and 9.
    Size design = QVResolution::getSizeFromType(QVResolutionType(m_fit));
    Size frame = getFrameSize();
    if (m_fit == QVFitResolutionType::Fit768x1024 || isEmpty(frame))
        return design;
    // An upright 1080x1920 frame on the 480x800 design gives 480 * 1920 / 1080 = 853; 1080x2400 on
    // the 480x960 design gives 1067, cut to 1040.
    float height = design.width * frame.height / frame.width;
    bool tall = m_fit == QVFitResolutionType::Fit480x960;
    return { design.width, tall ? std::clamp(height, 874.0f, 1040.0f) : std::clamp(height, 800.0f, 873.0f) };
}

std::string QVResolutionHelper::getSearchPatch() const
{
    auto folder = m_folders.find(m_type);
    return folder != m_folders.end() ? folder->second : QVResolution::getDefaultSearchPath(m_type);
}

void QVResolutionHelper::setSupportResolutions(Resolutions resolutions)
{
    m_supported = std::move(resolutions);
    fitResolution(getFrameSize());
}

bool QVResolutionHelper::isSupportResolutionType(QVResolutionType type) const
{
    return std::find(m_supported.begin(), m_supported.end(), type) != m_supported.end();
}

void QVResolutionHelper::setDebugResolutions(DegbugPlatform platform)
{
    using Type = QVResolutionType;
    static const Resolutions Phone { Type::Res768x1280, Type::Res768x1536 };
    static const Resolutions Tablet { Type::Res768x1024, Type::Res1536x2048 };
    static const Resolutions Platforms[] { Phone, Tablet, Phone, Phone, { Type::Res480x800 } };
    // An unknown platform empties the list, but the resolution chosen before remains in use.
    bool known = platform >= 0 && platform < int(std::size(Platforms));
    setSupportResolutions(known ? Platforms[platform] : Resolutions());
}

void QVResolutionHelper::fitResolution(Size frame)
{
    // Guards the division by the height and nearest.front() below.
    if (m_supported.empty() || isEmpty(frame))
        return;
    for (auto type : m_supported) {
        if (QVResolution::getSizeFromType(type) == frame)
            return fitResolution(type);
    }

    Resolutions nearest;
    float best = 0;
    for (auto type : m_supported) {
        Size size = QVResolution::getSizeFromType(type);
        float distance = std::fabs(frame.width / frame.height - size.width / size.height);
        // Equal shapes stay together: 768x1024 and 1536x2048 are both 0.75 and go on to be told
        // apart by size. A clearly nearer one starts the list afresh.
        if (nearest.empty() || (std::fabs(best - distance) >= SameRatio && distance < best)) {
            nearest = { type };
            best = distance;
        } else if (std::fabs(best - distance) < SameRatio) {
            nearest.push_back(type);
        }
    }

    auto pick = nearest.front();
    for (auto type : nearest) {
        Size size = QVResolution::getSizeFromType(type), picked = QVResolution::getSizeFromType(pick);
        // Whole pixels, compared strictly, so a tie keeps the earlier pick. For a 1620x2160 frame,
        // 1536 is 84 away in width and 768 is 852, so Res1536x2048 wins.
        auto closer = [](float a, float b, float to) { return int(std::fabs(a - to)) < int(std::fabs(b - to)); };
        if (closer(size.width, picked.width, frame.width) || closer(size.height, picked.height, frame.height))
            pick = type;
    }
    fitResolution(pick);
}

void QVResolutionHelper::fitResolution(QVResolutionType type)
{
    // Leaves type, design and scale as they were, so the three still belong to one resolution.
    if (!QVResolution::hasArtwork(type))
        return;
    m_type = type;
    m_fit = QVResolution::getFitResolutionType(type);
    m_scale = QVResolution::getFitContentScale(type);
}

bool QVResolutionHelper::isFriendFitResolution(QVFitResolutionType fit) const
{
    return fit == QVFitResolutionType::Fit480x800 && m_fit == fit;
}

bool QVResolutionHelper::isFriendResolution(QVResolutionType type) const
{
    return isFriendFitResolution(QVResolution::getFitResolutionType(type));
}

float QVResolutionHelper::getAlertScaleForResolution()
{
    bool low = sharedResolutionHelper()->m_fit == QVFitResolutionType::Fit480x800 && stage::windowSize().height < 750;
    return low ? 0.9f : 1;
}

}
