/*
 * Builds a popup's title as a ribbon picture whose anchor and caption share one height, so that
 * placing it places the words.
 */
#include "kit/Ribbon.h"

using namespace quorvane;
using namespace stage;

// As a share of the ribbon's height.
static constexpr float WordsMiddle = 0.62f;

Placed<Picture> ribbonTitle(std::string_view textId)
{
    auto ribbon = picture("CommonResources/ribbon.png").cascadingOpacity().anchor(0.5f, WordsMiddle);
    caption(textId, LabelStyle::Title).scale(0.92f).fit(460_px).on(ribbon).within(0.5f, WordsMiddle);
    return ribbon;
}
