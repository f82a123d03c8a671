#pragma once

#include "framework/core/QVResolutionHelper.h"

// About twice as high as wide.
inline bool isTallScreen()
{
    using namespace quorvane;
    return QVResolutionHelper::sharedResolutionHelper()->getFitResolutionType() == QVFitResolutionType::Fit480x960;
}
