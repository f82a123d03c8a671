/*
 * Puts the question whether to leave the game, with a No that only closes the popup and a Yes that
 * saves, dismisses the popup and then asks for the exit.
 */
#include "hub/settings/QuitLayer.h"

#include "data/DataSource.h"
#include "framework/bridge/QVGameCommon.h"
#include "kit/Ink.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

// Authored pixels; the lines are below the panel's top.
static constexpr float SceneLine = 258, ClownLine = 368, QuestionLine = 478, ButtonsLine = 606, ButtonInset = 180;

void QuitLayer::init()
{
    Popup::init({ .picture = "AlertLayer/QuitLayerBG.pvr.ccz", .shadow = 0.65f });
    auto [width, height] = getVisibleSize();
    showTitle("Quit_Title");
    picture("QuitLayer/friends.png").on(panel()).at(belowTop(SceneLine));
    // The clown stands 14 px left of the middle, so its place is worked out from width and height.
    rig(GameAnimationType::ClownGuide, "Clown_Normal_idle")
        .scale(0.86f)
        .on(panel())
        .at(width / 2 - 14_px, height - authored(ClownLine));
    paragraph("Quit_Des", LabelStyle::Plain, 540_px).color(InkOnPaper).on(panel()).at(belowTop(QuestionLine));

    auto quit = [this] {
        // The save has to come first, as the process may be gone once gameExit is called.
        DataSource::saveDataSource();
        // A phone may bring the game back as it was left.
        layerDismiss();
        QVGameCommon::gameExit();
    };
    captionButton("QuitLayer/noBtn.png", wording("QuitLayer/no"), [this] { close(); })
        .on(menu())
        .at(authored(ButtonInset), height - authored(ButtonsLine));
    // Yes keeps the same inset from the right edge as No does from the left, 180 authored pixels.
    captionButton("QuitLayer/yesBtn.png", wording("QuitLayer/yes"), quit)
        .on(menu())
        .at(width - authored(ButtonInset), height - authored(ButtonsLine));
}
