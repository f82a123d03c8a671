#pragma once

#include "stage/base/Geometry.h"

namespace quorvane {

// A class of screens with artwork of its own, named by the size it is drawn for.
enum class QVResolutionType {
    Res480x800 = 4,
    Res480x960 = 5,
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

// What is fixed about each resolution.
struct QVResolution {
    // In pixels, turned the way the screen is.
    static stage::Size getSizeFromType(QVResolutionType type);
    static const char* getDefaultSearchPath(QVResolutionType type);
    static QVFitResolutionType getFitResolutionType(QVResolutionType type);
    static float getFitContentScale(QVResolutionType type);
};

}
