/*
 * Builds the pause dialog from the choices that its opener allows. init stretches the background
 * to their number and hangs them from the top downwards, with Home last and in each case present.
 * addChoice makes one button, whose press switches the closing animation off and passes on its
 * code.
 */
#include "shell/level/PauseLayer.h"

#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

// Authored pixels. The panel's picture is as high as two choices need.
static constexpr float FirstChoice = 188, ChoiceStep = 135;

void PauseLayer::init(bool showNewDeal, bool showReplay)
{
    Popup::init({ .size = authored(Size { 540, 600 }) });
    auto [width, height] = getVisibleSize();
    float scale = alertLayerBackgroundScale();
    auto ground = stretched("AlertLayer/PauseLayerBG.pvr.ccz", authored(Rect { 0, 64, 338, 159 })).anchor(0.5f, 1);
    if (ground) {
        Size size = ground->getContentSize();
        // The picture fits two choices and Home is one of them, hence the minus 1: both optional
        // choices add 135 authored pixels, one adds nothing, none takes 135 away. The growth is
        // divided by the scale because the whole picture is scaled afterwards.
        float growth = authored(ChoiceStep) * float(showNewDeal + showReplay - 1);
        ground.size({ size.width, size.height + growth / scale }).scale(scale);
    }
    ground.on(panel()).at(width / 2, height);
    rig("GameEffect/ClownDoze/ClownDoze").scale(0.9f).on(panel(), -1).at(width / 2, height);
    showTitle("Pause_Title");
    closeButton();

    float y = height - authored(FirstChoice);
    // Hands out the current line and steps down for the next. It runs just for choices that are
    // shown, so a missing one leaves no gap: with all three they lie 188, 323 and 458 below the
    // top.
    auto next = [&] { return std::exchange(y, y - authored(ChoiceStep)); };
    if (showNewDeal)
        addChoice(NewDeal, "PauseLayer/newDealIcon.png", "Pause_NewDeal_Btn", next());
    if (showReplay)
        addChoice(Replay, "PauseLayer/replayIcon.png", "Pause_Replay_Btn", next());
    addChoice(Home, "PauseLayer/homeIcon.png", "Pause_Home_Btn", next());
}

void PauseLayer::addChoice(Code code, const char* icon, const char* textId, float y)
{
    bool isGreen = code == NewDeal;
    auto face = picture(isGreen ? "PauseLayer/btn.png" : "PauseLayer/blueBtn.png").cascading();
    if (!face)
        return;
    auto [width, height] = face->getContentSize();
    picture(icon).anchor(0, 0.5f).on(face).at(44_px, 0.54f * height).mirrored();
    caption(textId, isGreen ? LabelStyle::WhiteOnGreen : LabelStyle::White)
        .fit(284_px)
        .on(face)
        .at(width - 176_px, 0.54f * height)
        .mirrored();
    auto choose = [=, this] {
        // Must precede the press, whose receiver may dismiss the layer right away.
        setLayerAnimation(QVAlertAnimation::None);
        press(code);
    };
    button(face, choose).on(menu()).at(getVisibleSize().width / 2, y);
}
