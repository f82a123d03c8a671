/*
 * Fills the popup that shows the reward for beating the monster: shells and gold side by side, a
 * text below them, and the fish above with a badge. The amounts are the same for every battle,
 * while the fish comes from the battle record.
 */
#include "events/seamonster/SeaMstBigPrizeLayer.h"

#include "kit/Paragraph.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

// Authored pixels below the panel's top.
static constexpr float FishRow = 480, AmountRow = 880, TextRow = 972;
// A smaller fish is enlarged until it has this width and this height.
static constexpr Size LeastFish { 172, 135 };

void SeaMstBigPrizeLayer::init(SeaMonsterData* battle)
{
    HeroPopup::init({ .picture = "AlertLayer/SeaMonster/SeaMstBigPrizeLayerBG.webp" });
    showHead(title("SeaMonster_BigPrize_Title"), "SeaMstBigPrizeLayer/close.png");
    // Writes one amount on the common row, moved sideways from the middle: shells go 110 to the
    // left, gold 110 to the right.
    auto amount = [this](int count, float aside) {
        digits(std::to_string(count), "SeaMstBigPrizeLayer/num/", -2)
            .on(panel())
            .at(belowTop(AmountRow) + Point { aside, 0 });
    };
    amount(SeaMonsterData::getBigPrizeShell(), -110_px);
    amount(SeaMonsterData::getBigPrizeGold(), 110_px);
    paragraph("SeaMonster_BigPrize_Des", LabelStyle::Plain, 540_px, 0.82f, -8_px)
        .color(InkOnPaper)
        .on(panel())
        .at(belowTop(TextRow));
    showFishSprite(battle->getBigPrizeFishID());
}

void SeaMstBigPrizeLayer::showFishSprite(FishID id)
{
    auto fish = fishPicture(id);
    // Without a picture the light and the badge are left out too, and the rest of the popup
    // stands.
    if (!fish)
        return;
    Point spot = belowTop(FishRow);
    Size size = fish->getContentSize();
    rig(GameAnimationType::BonusLight).scale(1.3f).on(panel()).at(spot);
    // The largest factor wins, so both least sizes are met and the proportions stay: a fish of 100
    // by 100 grows by max(1, 1.72, 1.35) = 1.72. The 1 keeps a large fish from being shrunk.
    fish.scale(std::max({ 1.0f, LeastFish.width / size.width, LeastFish.height / size.height }))
        .on(panel(), 1)
        .at(spot);
    auto badge = picture("SeaMstBigPrizeLayer/limitedBG.png")
                     .cascadingOpacity()
                     .on(panel(), 1)
                     .at(spot + Point { 190_px, 126_px });
    wording("SeaMstBigPrizeLayer/limited").fit(160_px).on(badge).centred().rotated(-14);
}
