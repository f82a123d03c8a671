#pragma once

#include "framework/core/QVResolution.h"

#include <map>
#include <string>
#include <vector>

namespace quorvane {

// 0, 2 and 3 are phones, 1 is a tablet, 4 a phone with small artwork; any other supports nothing.
using DegbugPlatform = int;

// Picks the artwork and the design that suit the screen best. Layout code asks for its numbers with authored().
class QVResolutionHelper {
public:
    using Resolutions = std::vector<QVResolutionType>;

    // Built on first use, fitted to the view's frame.
    static QVResolutionHelper* sharedResolutionHelper();

    QVResolutionType getResolutionType() const { return m_type; }
    QVFitResolutionType getFitResolutionType() const { return m_fit; }
    // Pixels of a picture per point.
    float getFitContentScale() const { return m_scale; }
    // In points: as wide as the design, as high as the screen's shape asks for within limits.
    stage::Size getDesignResolution() const;

    // The folder of the artwork.
    std::string getSearchPatch() const;
    void setSearchPath(std::string folder, QVResolutionType type) { m_folders[type] = std::move(folder); }

    const Resolutions& getSupportResolutions() const { return m_supported; }
    // Fits anew; without any resolution the choice stays.
    void setSupportResolutions(Resolutions resolutions);
    bool isSupportResolutionType(QVResolutionType type) const;
    bool isSupportResolution(const QVResolution* resolution) const
    {
        return resolution && isSupportResolutionType(resolution->getResolutionType());
    }
    // What another device would support, to try its artwork.
    void setDebugResolutions(DegbugPlatform platform);

    // To a frame in pixels: the resolution of exactly its size, else the nearest in shape and then in size.
    void fitResolution(stage::Size frame);
    void fitResolution(QVResolutionType type);
    // Whether the design in use is the shorter phones', and the given one too.
    bool isFriendFitResolution(QVFitResolutionType fit) const;
    bool isFriendResolution(QVResolutionType type) const;

    static stage::Size getFrameSize();
    static bool isLandscapeOrientation();
    // What pictures that fill the screen are scaled by.
    static float getBackgroundContentScale() { return sharedResolutionHelper()->m_scale; }
    // What popups are scaled by to fit a very low window.
    static float getAlertScaleForResolution();

private:
    QVResolutionHelper();

    QVResolutionType m_type = QVResolutionType::Res480x800;
    QVFitResolutionType m_fit = QVFitResolutionType::Fit480x800;
    float m_scale = 1;
    Resolutions m_supported { QVResolutionType::Res768x1280, QVResolutionType::Res768x1536 };
    std::map<QVResolutionType, std::string> m_folders;
};

}
