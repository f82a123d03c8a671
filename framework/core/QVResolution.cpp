/*
 * Answers what is fixed about a resolution from one constant table, which the lookups reach
 * through row(). That search falls back to the first entry for a type it does not find, so a
 * caller that needs to know whether a type is listed has to ask hasArtwork().
 */
#include "framework/core/QVResolution.h"

#include "framework/core/QVResolutionHelper.h"

namespace quorvane {

namespace {

using Type = QVResolutionType;
using Fit = QVFitResolutionType;

struct Row {
    Type type;
    stage::Size size;
    const char* folder;
    Fit fit;
    float scale;
};

constexpr Row Rows[] = {
    { Type::Res480x800, { 480, 800 }, "480x800", Fit::Fit480x800, 1 },
    { Type::Res480x960, { 480, 960 }, "480x960", Fit::Fit480x960, 1 },
    { Type::Res768x1280, { 768, 1280 }, "768x1280", Fit::Fit480x800, 1.6f },
    { Type::Res768x1536, { 768, 1536 }, "768x1536", Fit::Fit480x960, 1.6f },
    { Type::Res768x1024, { 768, 1024 }, "768x1024", Fit::Fit768x1024, 2 },
    { Type::Res1536x2048, { 1536, 2048 }, "1536x2048", Fit::Fit768x1024, 2 },
};

const Row& row(Type type)
{
    for (const auto& row : Rows) {
        if (row.type == type)
            return row;
    }
    return Rows[0];
}

}

stage::Size QVResolution::getSizeFromType(QVResolutionType type)
{
    // The table holds upright sizes, so a landscape screen gets 768x1280 as 1280x768.
    auto [width, height] = row(type).size;
    return QVResolutionHelper::isLandscapeOrientation() ? stage::Size { height, width } : stage::Size { width, height };
}

// Only a listed type gets itself back; ScaledOnly gets the row of Res480x800, which differs.
bool QVResolution::hasArtwork(QVResolutionType type) { return row(type).type == type; }
const char* QVResolution::getDefaultSearchPath(QVResolutionType type) { return row(type).folder; }
QVFitResolutionType QVResolution::getFitResolutionType(QVResolutionType type) { return row(type).fit; }
float QVResolution::getFitContentScale(QVResolutionType type)
{
    // Without this case ScaledOnly would take the first row's scale of 1.
    return type == Type::ScaledOnly ? 1.6f : row(type).scale;
}

}
