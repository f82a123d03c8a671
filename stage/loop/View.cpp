/*
 * Fits the design area whole into the frame, centres it, and turns host pixels into points by the
 * same scale and margins.
 */
#include "stage/loop/View.h"

#include <algorithm>
#include <string_view>

namespace stage {

View& View::shared()
{
    static auto* view = new View;
    return *view;
}

float View::pixelsPerPoint() const
{
    if (m_design.width <= 0 || m_design.height <= 0)
        return 1;
    float scale = std::min(m_frame.width / m_design.width, m_frame.height / m_design.height);
    return scale > 0 ? scale : 1;
}

Rect View::viewport() const
{
    Size area = m_design * pixelsPerPoint();
    // A frame of 1000 x 1280 for 480 x 800 points has the scale 1.6: the area is 768 wide, with
    // 116 left on either side.
    return { (m_frame.width - area.width) / 2, (m_frame.height - area.height) / 2, area.width, area.height };
}

Point View::toPoints(Point pixel) const
{
    Rect area = viewport();
    return Point { pixel.x - area.x, m_frame.height - pixel.y - area.y } / pixelsPerPoint();
}

void View::setDeviceLanguage(std::string_view code)
{
    // The place in this list is the result, "de-AT" giving 4, so the order must stay.
    static constexpr std::string_view codes[] = { "en", "zh", "fr", "it", "de", "es", "nl", "ru", "ko", "ja", "hu",
        "pt", "ar", "nb", "pl", "tr", "uk", "ro", "bg", "be", "vi", "th" };
    auto found = std::find(std::begin(codes), std::end(codes), code.substr(0, code.find_first_of("-_")));
    m_language = found == std::end(codes) ? 0 : int(found - std::begin(codes));
}

}
