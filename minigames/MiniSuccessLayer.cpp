/*
 * Shows the gold of a won mini level and sends it off when the player claims it. init() builds the
 * scene and the gold, showStarted() adds the effects, and goAway() plays the farewell and then
 * reports Claimed. m_gold serves as a flag too: it is emptied at the first claim, which turns away
 * later ones.
 */
#include "minigames/MiniSuccessLayer.h"

#include "data/NotificationNames.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/Motions.h"
#include "kit/rewards/RewardItem.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Unseen until it plays, once.
static Placed<SkeletonNode> delayedEffect(const std::string& files, double delay)
{
    // Built without an animation, so that its single run begins only when it is shown and is seen
    // from the start.
    auto effect = rig(files, nullptr);
    return effect.hidden().run(sequence(wait(delay), show(), call([=] { effect->setAnimation("active", false); })));
}

void MiniSuccessLayer::init(MiniGameType level)
{
    MiniResult::init({ .picture = "AlertLayer/MiniSuccessLayerBG.webp",
        .titleId = "MinigGeme_Reward_Tltle",
        .textId = "MinigGeme_Reward_TIPS",
        .buttonId = "LuckyCard_Claim",
        .pressed = [this] { close(); } });
    auto [width, height] = getVisibleSize();
    rig("MiniEffect/MiniVictor/MiniVictor").on(panel()).at(width / 2, height + 146_px);
    delayedEffect("GameEffect/PurchaseSuccess/PurchaseSuccess", 0.4)
        .on(panel(), 2)
        .at(inPanel({ windowCentre().x, windowSize().height }));

    // Not on the panel, which fades while the gold flies.
    m_gold = put(RewardItem::create(picture("MiniFailedLayer/gold.png"), 1.4f)).on(this, 2).at(inWindow(scenePlace()));
    digits(format("A%d", kMiniGameGold), "MiniFailedLayer/gold/", -3).on(m_gold, 1).within(0.5f, -0.12f);

    QVFirebaseHelper::firebasePostEvents(format("MiniGameCompleted%d", level).c_str());
}

void MiniSuccessLayer::showStarted()
{
    // Two sequences run on this node side by side: it appears after 0.2 seconds and is removed
    // after 1.8, which leaves 1.6 in view.
    delayedEffect("GameEffect/MiniGameFlower/MiniGameFlower", 0.2)
        .on(this, 10)
        .at(windowCentre() + Point { 0, 10 })
        .run(sequence(wait(1.8), removeSelf()));
    m_gold->showLightAnimation(0);
}

void MiniSuccessLayer::goAway()
{
    if (!m_gold)
        return;
    layerIsLock();
    std::exchange(m_gold, nullptr)->flyToCorner(0);
    playSound(SoundEffect::CollectionBonus);
    getShadowLayer()->run(fadeTo(0.5, 50));
    panel()->run(sequence(scaleTo(0.3, 1.1f), popOut(0.2)));
    // Lets the panel's 0.3 + 0.2 seconds pass before the gold counter and the delegate hear of the
    // claim, as the delegate may then leave the screen.
    run(sequence(wait(0.57), call([this] {
        post(kGoldNumDidChanged);
        report(Claimed);
    })));
}
