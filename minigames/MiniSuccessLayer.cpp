#include "minigames/MiniSuccessLayer.h"

#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/Motions.h"
#include "kit/Ribbon.h"
#include "kit/Words.h"
#include "kit/counters/Counter.h"
#include "kit/rewards/RewardItem.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

// Unseen until it plays, once.
static Placed<SkeletonNode> delayedEffect(const std::string& files, double delay)
{
    auto effect = rig(files, nullptr);
    return effect.hidden().run(sequence(wait(delay), show(), call([=] { effect->setAnimation("active", false); })));
}

bool MiniSuccessLayer::init(MiniGameType level)
{
    if (!Popup::init({ .size = Size { windowSize().width, 751_px }, .shadow = 0.85f }))
        return false;
    auto [width, height] = getVisibleSize();
    delayedEffect("GameEffect/PurchaseSuccess/PurchaseSuccess", 0.4)
        .on(panel())
        .at(inPanel({ width / 2, windowSize().height }));
    ribbonTitle("MinigGeme_Reward_Tltle").on(panel()).at(width / 2, height + 30_px);
    caption("MinigGeme_Reward_TIPS").lines(700_px / 0.72f, -4).scale(0.72f).on(panel()).at(width / 2, height - 110_px);

    // Not on the panel, which fades while the gold flies.
    m_gold = put(RewardItem::create(picture("MiniFailedLayer/gold.png"), 1.6f)).on(this, 2).at(windowCentre());
    digits(std::to_string(kMiniGameGold), "MiniFailedLayer/gold/", -2).on(m_gold, 1).at(135_px / 2, -10_px);

    auto claim = [this] {
        playSound(SoundEffect::Button);
        layerDismiss();
    };
    captionButton("CommonResources/collectionBtn.png", "LuckyCard_Claim", claim, 15).on(menu()).at(width / 2, 54_px);

    QVFirebaseHelper::firebasePostEvents(format("MiniGameCompleted%d", level).c_str());
    return true;
}

void MiniSuccessLayer::showStarted()
{
    delayedEffect("GameEffect/MiniGameFlower/MiniGameFlower", 0.2)
        .on(this, 10)
        .at(windowCentre() + Point { 0, 10 })
        .run(sequence(wait(1.8), removeSelf()));
    m_gold->showLightAnimation(0);
}

void MiniSuccessLayer::layerDissmiss()
{
    if (!canClose() || !m_gold)
        return;
    layerIsLock();
    std::exchange(m_gold, nullptr)->flyToCorner(0);
    playSound(SoundEffect::CollectionBonus);
    getShadowLayer()->run(fadeTo(0.5, 50));
    panel()->run(sequence(scaleTo(0.3, 1.1f), popOut(0.2)));
    run(sequence(wait(0.57), call([this] {
        post(kGoldNumDidChanged);
        report(Claimed);
    })));
}
