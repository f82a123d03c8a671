/*
 * Builds the speech bubble for the second or the seventh day. init takes the size from the
 * bubble's picture, sets it below or above the tile, fills it with words about a fish or with the
 * amounts, and makes it pop up last, when its content is complete.
 */
#include "daily/bonus/DailyBonusTip.h"

#include "framework/widgets/Placing.h"
#include "kit/Ink.h"
#include "kit/TipBubble.h"

using namespace quorvane;
using namespace stage;

// From the tile's middle to the bubble's tail, and from the bubble's middle to its words, when it hangs and when it
// stands.
static constexpr Point HangingTail { 0, -50 }, StandingTail { 0, 64 }, HangingWords { 0, -10 }, StandingWords { 0, 14 };

bool DailyBonusTip::init(const DailyBonusSprite* tile)
{
    auto bubble = picture("DailyBonusLayer/textBG.png");
    if (!tile || !bubble)
        return false;
    DailyBonusDay day = tile->getDailyBonusDay();
    bool hangs = day == FirstFishDay;
    // The anchor is the edge at the tail, the top for day 2 and the bottom for day 7, so the
    // bubble keeps that edge at the tile while it scales.
    put(this).size(bubble->getContentSize()).cascadingOpacity().anchor(0.5f, hangs ? 1 : 0);
    setPosition(tile->getPosition() + (hangs ? HangingTail : StandingTail));
    // Flips the picture alone: flipping the whole node would turn the words over too.
    bubble.on(this).centred()->setScaleY(hangs ? -1 : 1);
    if (hangs || isFishDay(day)) {
        caption(hangs ? "DailyBonus_TipsD2" : "DailyBonus_TipsD7", LabelStyle::Plain)
            .color(InkOnPaper)
            .fit(287)
            .on(this)
            .at(getContentSize().centre() + (hangs ? HangingWords : StandingWords));
    } else {
        showAmounts(tile);
    }
    popUpBubble(this, 0.15);
    return true;
}

void DailyBonusTip::showAmounts(const DailyBonusSprite* tile)
{
    float width = getContentSize().width, y = getContentSize().height - 76_px;
    auto amount = [&](const char* image, int number, float x) {
        auto icon = picture(image).cascadingOpacity().scale(0.9f).on(this).at(x, y);
        // The number is a child of the icon, so it hangs centred from the icon's foot and shares
        // its scale of 0.9.
        digits(std::to_string(number), "DailyBonusLayer/bonusNum/", -2).on(icon).anchor(0.5f, 1).within(0.5f, 0);
    };
    amount("DailyBonusLayer/bigGold.png", tile->getBonusGoldNum(), 152_px);
    picture("DailyBonusLayer/add.png").on(this).at(width / 2, y);
    amount("DailyBonusLayer/shell.png", tile->getBonusShellNum(), width - 152_px);
}
