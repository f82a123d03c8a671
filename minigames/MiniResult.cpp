/*
 * Lays out the dialog that both endings of a mini level share, with title, sentence and button at
 * fixed distances below the panel's top. A subclass calls init() first, since scenePlace()
 * measures on the panel built there.
 */
#include "minigames/MiniResult.h"

#include "kit/Paragraph.h"
#include "kit/Ribbon.h"
#include "kit/Words.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// In pixels from the panel's top. The panel stands so much lower than the window's middle, below its hero.
static constexpr float TitleLine = 12, SceneLine = 306, TextLine = 604, ButtonLine = 722, Lowered = 90;
static constexpr float Breathing = 30;

void MiniResult::init(Content content)
{
    // Y grows upwards, so the subtraction lowers the panel.
    Point place = windowCentre() - Point { 0, authored(Lowered) };
    Popup::init({ .picture = content.picture, .scale = 1, .place = place, .shadow = 0.8f });
    ribbonTitle(content.titleId).scale(1.12f).on(panel(), 1).at(belowTop(TitleLine));
    paragraph(content.textId, LabelStyle::Plain, 540_px, 0.9f, -3).color(InkOnPaper).on(panel()).at(belowTop(TextLine));
    // The content came by value, so its callback can be moved on; nothing reads it later.
    captionButton("CommonResources/collectionBtn.png", content.buttonId, std::move(content.pressed), Breathing)
        .on(menu())
        .at(belowTop(ButtonLine));
}

Point MiniResult::scenePlace() const { return belowTop(SceneLine); }
