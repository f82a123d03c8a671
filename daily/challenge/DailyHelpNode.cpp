/*
 * Builds one help page from the picture and the text that its index selects. Without the picture
 * init fails, as the text is centred in the room left below it.
 */
#include "daily/challenge/DailyHelpNode.h"

#include "kit/Ink.h"
#include "kit/Paragraph.h"
#include "kit/Turning.h"

using namespace quorvane;
using namespace stage;

static constexpr DailyHelpIndex MedalsPage = 4;

bool DailyHelpNode::init(DailyHelpIndex index)
{
    m_index = index;
    auto [width, height] = authored(Page);
    put(this).size({ width, height }).anchor(0.5f, 0.5f).cascadingOpacity();
    auto image = picture(format("DailyChallengeHelpLayer/bg%d.png", index)).on(this).anchor(0.5f, 1).within(0.5f, 1);
    if (!image)
        return false;
    turnedInArabic(image);
    // The numbers lie on the page and not on the picture, so turning the picture for Arabic moves
    // them but does not flip them.
    if (index == MedalsPage) {
        for (auto [crowns, x] : { std::pair { "10", 142_px }, { "20", 296_px } })
            digits(crowns, "DailyChallengeHelpLayer/num/", -1).on(this).at(x, height - 240_px).mirrored();
    }
    paragraph(format("DailyChHelp_Des_%d", index), LabelStyle::Plain, width - 30_px, 0.9f, -3)
        .color(InkOnPaper)
        .on(this)
        .at(width / 2, image->boundingBox().y / 2);
    return true;
}
