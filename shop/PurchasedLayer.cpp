/*
 * Turns the amounts of a purchase into a row of reward items and leaves the popup itself to
 * RewardPopup. It adds nothing to the player's gold or shells; it only tells listeners that they
 * have changed.
 */
#include "shop/PurchasedLayer.h"

#include "data/NotificationNames.h"
#include "data/shop/IAPInfo.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/base/Notifications.h"

using namespace stage;

static constexpr double BeforePrompt = 0.5;

void PurchasedLayer::init(int gold, bool removedAds, int shells, PurchaseNodeFrom from)
{
    std::vector<RewardItem*> items;
    if (gold >= 1)
        items.push_back(PurchaseNode::create(PurchaseNodeType::Gold, gold, from));
    // The end of the ads is news only once.
    if (removedAds && iapInfo()->getIsDisplayIconAds()) {
        items.push_back(PurchaseNode::create(PurchaseNodeType::RemovedAds, 0, from));
        // Cleared as soon as the item is made, so a later purchase that also removes ads shows
        // just its gold and shells.
        iapInfo()->setIsDisplayIconAds(false);
    }
    if (shells >= 1)
        items.push_back(PurchaseNode::create(PurchaseNodeType::Shells, shells, from));
    return RewardPopup::init({ .shadow = 0.93f, .animation = QVAlertAnimation::None }, "Shop_Purchased_Title", items);
}

void PurchasedLayer::panelArrived()
{
    // The prompt to continue comes last, half a second after the panel has arrived and together
    // with the sound.
    run(sequence(wait(BeforePrompt), sound(SoundEffect::Bonus), call([this] { showTapToContinue(); })));
}

void PurchasedLayer::announce()
{
    post(kGoldNumDidChanged);
    post(kShellNumDidChanged);
}
