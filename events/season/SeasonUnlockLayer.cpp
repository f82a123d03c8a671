#include "events/season/SeasonUnlockLayer.h"

#include "events/TimePlate.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

bool SeasonUnlockLayer::init(const Season& season)
{
    if (!Popup::init({ .picture = "AlertLayer/ThemesLayerBG.webp" }))
        return false;
    auto [width, height] = getVisibleSize();
    float middle = width / 2;
    picture("CommonResources/eventTitleBG.png")
        .scale(alertLayerBackgroundScale())
        .on(panel(), 1)
        .at(middle, height - 75_px);
    wording(season.folder + "title").on(panel(), 2).at(middle, height - season.titleBelowTop);
    picture(season.folder + "bg.png").on(panel()).at(middle, height - 107_px).anchor(0.5f, 1);
    timePlate(season.folder + "timeBG.png", season.end, { .digits = season.folder + "time/" })
        .on(panel(), 2)
        .at(middle, height - 583_px);
    caption(season.textId).lines(537).scale(0.67f).fit(537).on(panel()).at(middle, height - 662_px);
    captionButton("CommonResources/penguinUnlockBtn.png", "NewStar_Ok_Btn", [this] { close(); })
        .on(menu())
        .at(middle, height - 780_px);
    return true;
}
