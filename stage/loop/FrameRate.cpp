/*
 * Averages the frames in which the label is drawn over at least half a second and shows the result
 * as its own text.
 */
#include "stage/loop/FrameRate.h"

#include "stage/base/Clock.h"
#include "stage/base/Text.h"

namespace stage {

static constexpr float FontSize = 16;
static constexpr double CountedTime = 0.5;

bool FrameRate::init()
{
    setAnchor({});
    setFontSize(FontSize);
    setFontName({});
    m_since = steadyTime();
    return Label::init();
}

void FrameRate::draw(Canvas& canvas, const Paint& paint)
{
    ++m_frames;
    double passed = steadyTime() - m_since;
    if (passed >= CountedTime) {
        // 30 frames in 0.5 s show "60.0".
        setString(format("%.1f", m_frames / passed));
        m_frames = 0;
        m_since += passed;
    }
    Label::draw(canvas, paint);
}

}
