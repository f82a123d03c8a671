/*
 * Makes a row with an arrow as its control, and turns the arrow whenever the base class lays the
 * row out.
 */
#include "hub/settings/SettingCellNodeNormal.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

bool SettingCellNodeNormal::init(std::string_view textId, Callback pressed)
{
    auto arrow = picture("SettingLayer/arrow.png");
    shrinks(arrow);
    return SettingCellNode::init(textId, 420_px, arrow, 0.09f * size().width, std::move(pressed));
}

void SettingCellNodeNormal::arrange()
{
    SettingCellNode::arrange();
    // The cast holds because init hands over a picture as the control.
    put(static_cast<Picture*>(m_control)).flippedInArabic();
}
