/*
 * Composes the bubble about a bowl's stars. starTips() sets up the picture and its anchor, then
 * has it filled with one of two texts, depending on the experience that is still missing. Both are
 * built from short labels and pictures, set in rows that are fitted to the bubble.
 */
#include "aquarium/bowls/StarTips.h"

#include "data/GameUser.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr float TextScale = 0.82f, Gap = 5;
// As a share of the bubble's width.
static constexpr float Tail = 0.33f;

static Placed<QVLabelBMFont> words(std::string_view text, float scale = TextScale)
{
    return label(text, LabelStyle::Plain).color(InkOnPaper).scale(scale);
}

static Placed<Picture> star() { return picture("MainTopLayer/aquariumTipsStar.png"); }

static void tellOfNextStar(Node* bubble, int missing)
{
    // The sentence is cut into pieces of text so that pictures can stand between the words. The
    // missing amount goes into the first label, and the whole row is fitted to one width, however
    // long a language makes it.
    readingRow(Gap,
        { words(format("%s %d", gameText("Home_Aquarium_Tips_Earn").c_str(), missing)),
            words(gameText("Home_Aquarium_Tips_Earn2")), picture("CommonResources/expSmill.png").scale(TextScale),
            words(gameText("Home_Aquarium_Tips_Earn3")), star(), words(gameText("Home_Aquarium_Tips_Earn4")) })
        .fit(470_px)
        .on(bubble)
        .within(0.5f, 0.7f);
    wording("MainTopLayer/get").on(bubble).within(0.5f, 0.48f);
    picture("MainTopLayer/aquariumBonusBG.png").on(bubble).within(0.5f, 0.24f);
    readingRow(Gap,
        { words(gameText("Home_Aquarium_Tips_Bonus")),
            words(format("+%d", gameUser()->getGoldBonusForStarNum() + GameUser::GoldPerStar)),
            picture("MainTopLayer/aquariumTipsGold.png"), words(gameText("Home_Aquarium_Tips_Bonus2")) })
        .fit(470_px)
        .on(bubble)
        .within(0.5f, 0.23f);
}

static void tellOfAllStars(Node* bubble)
{
    readingRow(Gap,
        { words(gameText("Home_Aquarium_Tips_3Star"), 0.94f), star(),
            words(gameText("Home_Aquarium_Tips_3Star2"), 0.94f) })
        .fit(480_px)
        .on(bubble)
        .within(0.5f, 0.68f);
    paragraph("Home_Aquarium_Tips_3Star3", LabelStyle::Plain, 480_px, TextScale, 0)
        .color(InkOnPaper)
        .on(bubble)
        .within(0.5f, 0.35f);
}

Placed<Picture> starTips(const FishbowlData* bowl, bool atTheRight)
{
    auto bubble = picture("MainTopLayer/aquariumTipsBG.png").anchor(Tail, 1);
    // Flipping the picture moves its tail from 0.33 to 0.67 of the width, so the anchor has to
    // move with it.
    if (bubble && atTheRight)
        bubble.anchor(1 - Tail, 1)->setFlip(true, false);
    // Zero or less counts as having all stars. The bowl is read without a test, so it must not be
    // null.
    if (int missing = bowl->getCurStarRemainExpNum(); missing > 0)
        tellOfNextStar(bubble, missing);
    else
        tellOfAllStars(bubble);
    return bubble;
}
