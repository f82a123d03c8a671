/*
 * Shows a notice with the number of wins still needed, set as digits between two halves of a
 * translated sentence, above a button that reports Play.
 */
#include "minigames/map/MiniLevelTipsLayer.h"

#include "kit/Ink.h"
#include "kit/Turning.h"
#include "kit/Words.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// In pixels from the panel's top.
static constexpr float PictureLine = 344, SentenceLine = 626, ButtonLine = 736;

static Placed<Node> sentence(int wins)
{
    // One win has its own pair of texts: 1 uses MinigGeme_Unlock1 and MinigGeme_Unlock2, any other
    // count the Unlocks pair.
    auto words = [=](int half) {
        return caption(format(wins == 1 ? "MinigGeme_Unlock%d" : "MinigGeme_Unlocks%d", half), LabelStyle::Plain)
            .color(InkOnPaper);
    };
    return readingRow(3, { words(1), digits(std::to_string(wins), "MiniLevelTipsLayer/num/"), words(2) });
}

void MiniLevelTipsLayer::init(int wins)
{
    Point place { windowCentre().x, 0.53f * windowSize().height };
    Popup::init({ .picture = "AlertLayer/NoMovesLayerBG.pvr.ccz", .place = place, .tag = Tag });
    showTitle("MinigGeme_Notice");
    closeButtonByTitle();
    turnedInArabic(picture("AlertLayer/MiniLevelTipsLayer.webp")).on(panel()).at(belowTop(PictureLine));
    // The sign is dropped, so -3 reads as 3.
    sentence(std::abs(wins)).fit(570_px).on(panel()).at(belowTop(SentenceLine));

    auto play = [this] {
        // Locked before the press is reported, so whoever handles Play finds the layer locked
        // already.
        layerIsLock();
        press(Play);
    };
    captionButton("CommonResources/penguinUnlockBtn.png", "SeaCollection_Play_Btn", play, 30)
        .on(menu())
        .at(belowTop(ButtonLine));
}
