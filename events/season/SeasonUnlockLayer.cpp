/*
 * Builds an announcement popup from the season that a subclass passes in: title, time plate, text
 * and one button that closes it.
 */
#include "events/season/SeasonUnlockLayer.h"

#include "events/TimePlate.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

// Authored pixels below the panel's top.
static constexpr float TitleY = 56, TimeY = 682, TextY = 790, ButtonY = 928;

void SeasonUnlockLayer::init(const Season& season)
{
    Popup::init({ .picture = season.picture, .scale = 1 });
    // The folder is joined directly to the frame names, hence its closing slash.
    wording(season.folder + "title").on(panel()).at(belowTop(TitleY));
    timePlate(season.folder + "timeBG.png", season.end, { .digits = season.folder + "time/" })
        .on(panel(), 2)
        .at(belowTop(TimeY));
    paragraph(season.textId, LabelStyle::Plain, 610_px, 0.94f, -3).color(InkOnPaper).on(panel()).at(belowTop(TextY));
    // Sits on the popup's menu, not straight on the panel like the rest.
    captionButton("CommonResources/penguinUnlockBtn.png", "NewStar_Ok_Btn", [this] { close(); })
        .on(menu())
        .at(belowTop(ButtonY));
}
