/*
 * Lays out a settings row from a name and a control that the subclass hands in. Placing is kept
 * apart in arrange, which runs once at the end of init and again when the alignment changes, so
 * the row turns round without being rebuilt.
 */
#include "hub/settings/SettingCellNode.h"

#include "data/NotificationNames.h"
#include "framework/widgets/Placing.h"
#include "kit/Ink.h"

using namespace quorvane;
using namespace stage;

Size SettingCellNode::size() { return { 518_px, 92_px }; }

bool SettingCellNode::init(std::string_view textId, float nameWidth, Node* control, float inset, Callback pressed)
{
    if (!control || !ShrinkingItem::init(size(), std::move(pressed)))
        return false;
    m_inset = inset;
    m_name = liveCaption(textId, LabelStyle::Plain).color(InkOnPaper).fit(nameWidth).on(this);
    m_control = put(control).cascadingOpacity().on(this);
    picture("SettingLayer/line.png").on(this).within(0.5f, 0);
    // arrange is virtual and a subclass's version runs here already, so m_name and m_control must
    // be set by now.
    arrange();
    // The language changes while the settings wait behind its list.
    observeAlways(kAlignmentChanged, [this] { arrange(); });
    return true;
}

void SettingCellNode::arrange()
{
    auto [width, height] = getContentSize();
    put(m_name).at(0, height / 2).anchor(0, 0.5f).mirrored();
    put(m_control).at(width - m_inset, height / 2).anchor(0.5f, 0.5f).mirrored();
}
