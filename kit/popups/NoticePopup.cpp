/*
 * Builds notices on one fixed panel picture. build() comes first, because the other methods
 * measure or fill the panel that it makes. Heights are then reckoned down from the panel's top for
 * the title, the scene, the text and the buttons alike.
 */
#include "kit/popups/NoticePopup.h"

#include "kit/Paragraph.h"
#include "kit/Turning.h"

using namespace quorvane;
using namespace stage;

// In authored pixels; heights are from the panel's upper edge.
static constexpr float Title = 62, TitleWidth = 470, CloseInset = 44, CloseHeight = 150;
static constexpr float SceneLeft = 60, SceneFoot = 484;
static constexpr float TextAlone = 590, TextAbove = 550, Under = 642, TextWidth = 580;
static constexpr float Buttons = 750, ButtonsApart = 300;
static constexpr float TextScale = 0.92f;

void NoticePopup::build(std::string_view titleId, int tag)
{
    Popup::init({ .picture = "AlertLayer/CommonLayerBG.pvr.ccz", .scale = 1, .tag = tag });
    caption(titleId, LabelStyle::Title).scale(TextScale).fit(authored(TitleWidth)).on(panel(), 1).at(belowTop(Title));
}

Point NoticePopup::buttonPlace(int side) const
{
    // Side -1 gives 150 authored pixels left of the middle and 1 gives 150 right of it, so a pair
    // stands 300 apart.
    return belowTop(Buttons) + Point { authored(ButtonsApart) / 2 * float(side), 0 };
}

void NoticePopup::addCloseButton()
{
    closeButton(getVisibleSize().width - authored(CloseInset), belowTop(CloseHeight).y);
}

Placed<Node> NoticePopup::inScene(Node* thing, Point place)
{
    // A place of 100,50 lands 160 authored pixels from the left edge and 434 below the top.
    return put(thing).on(panel()).at(Point { authored(SceneLeft), belowTop(SceneFoot).y } + authored(place)).mirrored();
}

Placed<Node> NoticePopup::facing(Node* thing, Point place) { return inScene(turnedInArabic(thing), place); }

static Placed<QVLabelBMFont> lines(std::string_view textId)
{
    return paragraph(textId, LabelStyle::Plain, authored(TextWidth), TextScale, -3).color(InkOnPaper);
}

void NoticePopup::say(std::string_view textId) { lines(textId).on(panel()).at(belowTop(TextAlone)); }

void NoticePopup::say(std::string_view textId, Node* under, Node* parent)
{
    lines(textId).on(panel()).at(belowTop(TextAbove));
    // The place is reckoned in the panel, so the parent must share its origin, as menu() does.
    put(under).on(parent).at(belowTop(Under));
}
