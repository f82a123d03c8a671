#include "minigames/map/MiniLevelTipsLayer.h"

#include "kit/Ink.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static Placed<Node> sentence(int wins)
{
    auto words = [=](int half) {
        return caption(format(wins == 1 ? "MinigGeme_Unlock%d" : "MinigGeme_Unlocks%d", half), LabelStyle::Plain)
            .color(InkOnPaper);
    };
    return readingRow(3, { words(1), digits(std::to_string(wins), "MiniLevelTipsLayer/num/"), words(2) });
}

bool MiniLevelTipsLayer::init(int wins)
{
    Point place { windowCentre().x, 0.53f * windowSize().height };
    if (!Popup::init({ .picture = "AlertLayer/NoMovesLayerBG.pvr.ccz", .place = place, .tag = Tag }))
        return false;
    auto [width, height] = getVisibleSize();
    caption("MinigGeme_Notice").fit(300).on(panel()).at(width / 2, height - 45_px);
    closeButton(0.97f * width, height - 83_px);
    picture("AlertLayer/MiniLevelTipsLayer.webp")
        .scale(QVResolutionHelper::getBackgroundContentScale())
        .on(panel())
        .at(width / 2, height - 344_px);
    sentence(std::abs(wins)).fit(585_px).on(panel()).at(width / 2, height - 624_px);

    auto play = [this] {
        layerIsLock();
        press(Play);
    };
    captionButton("CommonResources/penguinUnlockBtn.png", "SeaCollection_Play_Btn", play, 30)
        .on(menu())
        .at(width / 2, height - 736_px);
    return true;
}
