#include "daily/challenge/DailyHelpNode.h"

#include "aquarium/Furnishing.h"
#include "kit/Ink.h"

using namespace quorvane;
using namespace stage;

bool DailyHelpNode::init(DailyHelpIndex index)
{
    m_index = index;
    float width = 574_px, height = 400_px;
    put(this).size({ width, height }).anchor(0.5f, 0.5f).cascadingOpacity();
    auto image = picture(format("DailyChallengeHelpLayer/bg%d.png", index)).on(this);
    if (!image)
        return false;
    Size size = image->getContentSize();
    image.at(width / 2, height - 0.52f * size.height);
    paragraph(format("DailyChHelp_Des_%d", index), LabelStyle::Plain, size.width, 0.82f, -5)
        .color(InkOnPaper)
        .on(this)
        .anchor(0.5f, 1)
        .at(width / 2, height - 298_px);
    return true;
}
