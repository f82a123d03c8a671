/*
 * Turns a set of reward amounts into a popup that pops the rewards in, prompts for a tap and
 * notifies the counters. The steps are overrides of RewardPopup's hooks, so the base class decides
 * when they run. The amounts stay in m_rewards from init() until announce() reads them.
 */
#include "events/BonusLayer.h"

#include "data/NotificationNames.h"
#include "events/Prize.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

static constexpr float BeforePops = 0.3f, BeforePrompt = 1.1f;

void BonusLayer::init(Rewards rewards)
{
    m_rewards = rewards;
    using enum BonusType;
    // Sets the order of the items, which differs from the enum's. A true removeAds counts as 1,
    // and zero amounts are dropped: 200 gold with 10 crystals gives two items.
    const std::pair<BonusType, int> inOrder[] = { { Gold, rewards.gold }, { RemoveAds, rewards.removeAds },
        { Fish, rewards.fish }, { Shells, rewards.shells }, { Bombs, rewards.bombs }, { Crystals, rewards.crystals } };
    std::vector<RewardItem*> items;
    for (auto [type, amount] : inOrder) {
        if (amount > 0)
            items.push_back(BonusNode::create(type, amount));
    }
    return RewardPopup::init({ .shadow = 0.825f }, "Reward_Gotcha_Tiltle", items);
}

void BonusLayer::showInNode(Node* parent, int tag)
{
    showInNode(parent);
    setTag(tag);
}

void BonusLayer::entryFinished()
{
    RewardPopup::entryFinished();
    playSound(SoundEffect::GameSuccessWow);
}

void BonusLayer::showStarted()
{
    showAllBonusAction();
    run(sequence(wait(BeforePrompt), call([this] { showTapToContinue(); })));
}

void BonusLayer::showAllBonusAction() { rewards()->popIn(BeforePops, SoundEffect::CollectionBonus); }

void BonusLayer::announce()
{
    Prize { .gold = m_rewards.gold, .shells = m_rewards.shells }.announce();
    // No screen has counters for both.
    if (m_rewards.bombs > 0)
        post(kBombNumDidChanged);
    else if (m_rewards.crystals > 0)
        post(kCrystalNumDidChanged);
}

void BonusLayer::didDismissActionDone()
{
    // The delegate is told before the base class finishes, while the popup still exists.
    if (m_bonusDelegate)
        m_bonusDelegate->bonusDelegate_DidDismiss(m_from);
    RewardPopup::didDismissActionDone();
}
