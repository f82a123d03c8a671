#include "aquarium/unlocks/ArrivalPopup.h"

#include "aquarium/Furnishing.h"
#include "aquarium/fishshop/FishItemSprite.h"
#include "kit/Ribbon.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

bool ArrivalPopup::build(int tag, std::string_view descriptionId, std::string_view buttonId, bool rare)
{
    Size size { windowSize().width, 880_px };
    if (!Popup::init({ .size = size, .shadow = 0.15f, .blur = true, .tag = tag, .animation = QVAlertAnimation::Fade }))
        return false;
    auto [width, height] = size;
    rig("GameEffect/FishUnlockLight/FishUnlockLight", rare ? "idle_color" : "idle")
        .scale(1.2f)
        .on(panel())
        .at(width / 2 - 4, height - 345_px);
    ribbonTitle("FishUnlock_Title").on(panel(), 1).at(width / 2, height + 10_px);
    picture(Plate).on(panel()).at(width / 2, height - 616_px);
    auto text = paragraph(descriptionId, LabelStyle::Plain, 570_px, 1, -3).color(InkOnPaper);
    if (text.on(panel(), 1).at(width / 2, height - 664_px))
        text->setBreaksAnywhere(true);
    captionButton(
        "CommonResources/btn_Green.png", buttonId, [this] { close(); }, 15)
        .on(menu())
        .at(width / 2, 40_px);
    return true;
}

void ArrivalPopup::present(Node* item, float below)
{
    auto [width, height] = getVisibleSize();
    m_item = put(item).on(this, 1).anchor(0.5f, 0.5f).at(inWindow({ width / 2, height - below })).opacity(0);
}

FishItemSprite* ArrivalPopup::presentFish(FishData* fish, FishItemFrom from)
{
    auto cell = put(FishItemSprite::create(fish, nullptr, from)).scale(1.35f);
    present(cell, 385_px);
    return cell;
}

void ArrivalPopup::showStarted()
{
    put(m_item).run(fadeIn(0.3));
    playSound(SoundEffect::NewStar);
}
