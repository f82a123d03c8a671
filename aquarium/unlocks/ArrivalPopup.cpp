/*
 * Lays out the popup that presents one new item: a ribbon, a light, a plate for the ground, a line
 * of text and a button, all on a panel as wide as the window. A subclass calls build() first,
 * since the item is placed by the panel, and then present() or presentFish(). The item stays
 * invisible until showStarted() fades it in, so it must have been set by then.
 */
#include "aquarium/unlocks/ArrivalPopup.h"

#include "aquarium/fishshop/FishItemSprite.h"
#include "kit/Paragraph.h"
#include "kit/Ribbon.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// In authored pixels; heights are from the panel's upper edge.
static constexpr float PanelHeight = 880, Title = -10, Light = 345, Fish = 385, Ground = 616, Line = 664, Button = 840;
static constexpr float LineWidth = 570;

// Has no failure of its own and answers true, so that callers can chain it behind their check for
// a record.
bool ArrivalPopup::build(int tag, std::string_view descriptionId, std::string_view buttonId, bool rare)
{
    // The window's width is in scene units already; only the height has to be converted.
    Size size { windowSize().width, authored(PanelHeight) };
    Popup::init({ .size = size, .shadow = 0.15f, .blur = true, .tag = tag, .animation = QVAlertAnimation::Fade });
    rig("GameEffect/FishUnlockLight/FishUnlockLight", rare ? "idle_color" : "idle")
        .scale(1.2f)
        .on(panel())
        .at(belowTop(Light));
    ribbonTitle("FishUnlock_Title").on(panel(), 1).at(belowTop(Title));
    picture("MainMenu/ArrivalPlate.webp").on(panel()).at(belowTop(Ground));
    auto text = paragraph(descriptionId, LabelStyle::Plain, authored(LineWidth), 1, -3).color(InkOnPaper);
    if (text.on(panel(), 1).at(belowTop(Line)))
        text->setBreaksAnywhere(true);
    captionButton(
        "CommonResources/btn_Green.png", buttonId, [this] { close(); }, 15)
        .on(menu())
        .at(belowTop(Button));
    return true;
}

void ArrivalPopup::present(Node* item, float below)
{
    // The place is reckoned on the panel but the item is a child of the popup, hence the
    // conversion by inWindow().
    m_item = put(item).on(this, 1).anchor(0.5f, 0.5f).at(inWindow(belowTop(below))).opacity(0);
}

FishItemSprite* ArrivalPopup::presentFish(FishData* fish, FishItemFrom from)
{
    auto cell = put(FishItemSprite::create(fish, nullptr, from)).scale(1.35f);
    present(cell, Fish);
    return cell;
}

void ArrivalPopup::showStarted()
{
    put(m_item).run(fadeIn(0.3));
    playSound(SoundEffect::NewStar);
}
