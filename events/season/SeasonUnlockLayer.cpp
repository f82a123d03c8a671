#include "events/season/SeasonUnlockLayer.h"

#include "aquarium/Furnishing.h"
#include "events/TimePlate.h"
#include "kit/Ink.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

bool SeasonUnlockLayer::init(const Season& season)
{
    if (!Popup::init({ .picture = "AlertLayer/SeasonUnlockLayerBG.webp", .scale = 1 }))
        return false;
    auto [width, height] = getVisibleSize();
    float middle = width / 2;
    wording(season.folder + "title").on(panel()).at(middle, height - 58_px);
    picture(season.folder + "bg.png").on(panel()).at(middle, height - 160_px).anchor(0.5f, 1);
    timePlate(season.folder + "timeBG.png", season.end, { .digits = season.folder + "time/" })
        .on(panel(), 2)
        .at(middle, height - 636_px);
    paragraph(season.textId, LabelStyle::Plain, 590_px, 0.88f, -3).color(InkOnPaper).on(panel()).at(middle, 254_px);
    captionButton("CommonResources/penguinUnlockBtn.png", "NewStar_Ok_Btn", [this] { close(); })
        .on(menu())
        .at(middle, 124_px);
    return true;
}
