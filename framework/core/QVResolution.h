#pragma once

#include "stage/base/Geometry.h"
#include "stage/base/Object.h"

namespace quorvane {

// A class of screens with artwork of its own, named by the size it is drawn for.
enum class QVResolutionType {
    Res480x800 = 4,
    Res480x960 = 5,
    // Values may be authored for it, at the scale of the next two; it has no artwork.
    ScaledOnly = 6,
    Res768x1280 = 7,
    Res768x1536 = 8,
    Res768x1024 = 9,
    Res1536x2048 = 10,
};

// The design that a resolution is laid out in.
enum class QVFitResolutionType {
    Fit480x800 = 4,
    Fit480x960 = 5,
    Fit768x1024 = 9,
};

// One resolution, and what is fixed about each.
class QVResolution final : public stage::Object {
public:
    static QVResolution* create(QVResolutionType type) { return stage::pooled(new QVResolution(type)); }
    QVResolutionType getResolutionType() const { return m_type; }
    void setResolutionType(QVResolutionType type) { m_type = type; }
    stage::Size getResolutionSize() const { return getSizeFromType(m_type); }

    // Whether there is artwork of this type: only then can it be chosen.
    static bool hasArtwork(QVResolutionType type);
    // In pixels, turned the way the screen is.
    static stage::Size getSizeFromType(QVResolutionType type);
    static const char* getDefaultSearchPath(QVResolutionType type);
    static QVFitResolutionType getFitResolutionType(QVResolutionType type);
    static float getFitContentScale(QVResolutionType type);

private:
    explicit QVResolution(QVResolutionType type)
        : m_type(type)
    { }

    QVResolutionType m_type;
};

}
