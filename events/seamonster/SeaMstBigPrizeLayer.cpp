#include "events/seamonster/SeaMstBigPrizeLayer.h"

#include "kit/Words.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

// A smaller fish is enlarged until it has this width and this height.
static constexpr Size LeastFish { 172, 135 };

bool SeaMstBigPrizeLayer::init(SeaMonsterData* battle)
{
    if (!Popup::init({ .picture = "AlertLayer/SeaMonster/SeaMstBigPrizeLayerBG.webp", .scale = 1 }))
        return false;
    auto [width, height] = getVisibleSize();
    picture("SeaMstBigPrizeLayer/monster.png").on(panel(), -1).anchor(0.5f, 0).at(width / 2, height - 40_px);
    caption("SeaMonster_BigPrize_Title", LabelStyle::Title)
        .scale(0.72f)
        .fit(400)
        .on(panel())
        .at(width / 2, height - 62_px);
    caption("SeaMonster_BigPrize_Des")
        .lines(490, -8_px)
        .scale(0.66f)
        .fit(490)
        .on(panel())
        .at(width / 2, height - 196_px);
    closeButton(width - 44_px, height - 95_px, "SeaMstBigPrizeLayer/close.png");
    auto amount
        = [this](int count) { return digits(std::to_string(count), "SeaMstBigPrizeLayer/num/", -2).on(panel()); };
    amount(SeaMonsterData::getBigPrizeShell()).at(195_px, height - 392_px);
    amount(SeaMonsterData::getBigPrizeGold()).at(width - 195_px, height - 392_px);
    showFishSprite(battle->getBigPrizeFishID());
    return true;
}

void SeaMstBigPrizeLayer::showFishSprite(FishID id)
{
    auto fish = fishPicture(id);
    if (!fish)
        return;
    auto [width, height] = getVisibleSize();
    Point spot { width / 2 + 10_px, height - 554_px };
    Size size = fish->getContentSize();
    rig(GameAnimationType::BonusLight).scale(1.3f).on(panel()).at(spot);
    fish.scale(std::max({ 1.0f, LeastFish.width / size.width, LeastFish.height / size.height }))
        .on(panel(), 1)
        .at(spot);
    auto badge = picture("SeaMstBigPrizeLayer/limitedBG.png")
                     .cascadingOpacity()
                     .on(panel(), 1)
                     .at(width - 171_px, height - 643_px);
    if (auto word = wording("SeaMstBigPrizeLayer/limited").fit(128_px).on(badge).centred())
        word->setRotation(-14);
}
