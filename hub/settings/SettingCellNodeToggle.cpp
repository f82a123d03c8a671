/*
 * Makes a row whose control is a pair of switch pictures, on and off, stacked in one node. show
 * picks the visible one, and the owner calls it once the setting has changed.
 */
#include "hub/settings/SettingCellNodeToggle.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

static Placed<Picture> switchPicture(bool on)
{
    auto track = picture(on ? "SettingLayer/switchOn.png" : "SettingLayer/switchOff.png").cascadingOpacity();
    if (!track)
        return track;
    auto [width, height] = track->getContentSize();
    // Word and knob trade sides: measured from the right edge, the word is at 108 px and the knob
    // at 43 px when on, at 45 px and 112 px when off.
    wording(on ? "SettingLayer/on" : "SettingLayer/off").on(track).at(width - (on ? 108_px : 45_px), 0.5f * height);
    picture("SettingLayer/switchTopIcon.png").on(track).at(width - (on ? 43_px : 112_px), 0.48f * height);
    return track;
}

bool SettingCellNodeToggle::init(std::string_view textId, bool on, Callback pressed)
{
    m_on = switchPicture(true);
    m_off = switchPicture(false);
    if (!m_on || !m_off)
        return false;
    auto control = put(Node::create()).size(m_on->getContentSize());
    put(m_on).on(control).centred();
    put(m_off).on(control).centred();
    show(on);
    shrinks(nullptr);
    // Half the control's width as the inset brings its outer edge level with the end of the row.
    return SettingCellNode::init(textId, 330_px, control, control->getContentSize().width / 2, std::move(pressed));
}

void SettingCellNodeToggle::show(bool on)
{
    m_on->setVisible(on);
    m_off->setVisible(!on);
}
