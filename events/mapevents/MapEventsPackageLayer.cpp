/*
 * Shows two packs and, while the event data allows it, a daily bonus under them. A purchase and a
 * claim each raise a flag that keeps canClose() false, lock the popup, run a timed sequence, then
 * drop the flag and try to unlock. The two can overlap, so both end in unlockIfIdle(), and the one
 * that finishes last opens the popup again.
 */
#include "events/mapevents/MapEventsPackageLayer.h"

#include "data/DataSource.h"
#include "data/NotificationNames.h"
#include "data/events/MapEventsData.h"
#include "events/RewardFlight.h"
#include "events/mapevents/EventClock.h"
#include "events/mapevents/MapEventsBonusSprite.h"
#include "events/mapevents/MapEventsPackageCell.h"
#include "kit/Motions.h"
#include "kit/Words.h"
#include "kit/counters/CrystalSprite.h"
#include "media/GameAnimationType.h"
#include "shop/IAPHelper.h"
#include "shop/StoreWords.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr float PackStep = 168;
static constexpr int CounterZ = 2, FlightZ = 10;

static Point crystalsSpot() { return counterSpot(152_px, 55_px, 125_px); }

// --- What stands where

// Higher while the daily bonus hangs below.
Point MapEventsPackageLayer::getBackgroundPos()
{
    return windowCentre() + Point { 0, m_event->checkDisplayVideoView() ? 100_px : 20_px };
}

void MapEventsPackageLayer::init(bool fromHub)
{
    // Set before Popup::init, because its place comes from getBackgroundPos(), which reads
    // m_event.
    m_event = mapEventsData();
    m_fromHub = fromHub;
    Popup::init({ .picture = "AlertLayer/Shop/MapEventsPackageBG.webp", .scale = 1, .place = getBackgroundPos() });
    auto [width, height] = getVisibleSize();
    m_counter = put(CrystalSprite::create(false)).on(panel(), CounterZ).at(inPanel(crystalsSpot()));
    wording("MapEventsPackageLayer/title").fit(350_px).on(panel()).at(belowTop(158));
    closeButton(width - 48_px, height - 196_px, "MapEventsPackageLayer/close.png");

    for (int pack = 0; auto& cell : m_cells) {
        // Products count from 1 and packs from 0. Pack 0 stands 385 px below the top, pack 1 a
        // further PackStep of 168 lower.
        auto* product = IAPHelper::sharedIAPHelper()->getProductMapEventsPKG(pack + 1);
        cell = put(MapEventsPackageCell::create(product, isBought(pack)))
                   .on(panel())
                   .at(width / 2, height - 385_px - PackStep * float(pack));
        ++pack;
    }
    rig(GameAnimationType::Clock).scale(0.7f).on(panel()).at(width / 2 - 76_px, height - 844_px).mirrored();
    mapEventClock("MapEventsPackageLayer/time/", -2).on(panel(), 3).at(width / 2 + 22_px, height - 844_px).mirrored();

    if (m_event->checkDisplayVideoView()) {
        // The negative height puts it below the panel's bottom edge, yet as the panel's child it
        // moves along with it.
        if ((m_daily = put(MapEventsDailySprite::create(m_event)).on(panel()).at(width / 2, -122_px)))
            m_daily->setDelegate(this);
    }
    onPurchase(this, [this](IAPProduct* product) { didPurchaseProduct(product); });
}

bool MapEventsPackageLayer::isBought(int pack) const
{
    return pack == 0 ? m_event->getDidPayCrystalPKG1() : m_event->getDidPayCrystalPKG2();
}

// --- Locking and leaving

void MapEventsPackageLayer::setLocked(bool locked)
{
    Popup::setLocked(locked);
    for (auto* cell : m_cells) {
        if (cell)
            cell->setTouchEnable(!locked);
    }
    if (m_daily)
        locked ? m_daily->layerIsLock() : m_daily->layerIsUnlock();
}

// The store may answer in the middle of a claim.
void MapEventsPackageLayer::unlockIfIdle()
{
    if (canClose())
        layerIsUnlock();
}

void MapEventsPackageLayer::goAway()
{
    Popup::goAway();
    // Once closeDailyGap() has run, the counter is a child of the layer and no longer of the
    // panel, so it has to fade by itself.
    if (m_counter && m_counter->getParent() == this)
        m_counter->run(fadeOut(0.3));
}

// --- A pack has been bought

void MapEventsPackageLayer::didPurchaseProduct(IAPProduct* product)
{
    // For products other than crystal packs nothing is locked or shown.
    if (!product->isCrystalPkgProduct())
        return;
    layerIsLock();
    m_showingPurchase = true;
    // Copied out now, so that the call half a second later does not need the product.
    BonusLayer::Rewards rewards { .gold = product->getRewardGoldNumber(),
        .shells = product->getRewardShellNumber(),
        .removeAds = product->getIsRemovedAds(),
        .crystals = product->getRewardCrystalNumber() };
    run(sequence(wait(0.5), call([=, this] { showPurchase(rewards); })));
}

void MapEventsPackageLayer::showPurchase(BonusLayer::Rewards rewards)
{
    for (int pack = 0; auto* cell : m_cells) {
        // The count goes up even for a null cell. Otherwise the second cell would be asked about
        // as pack 0.
        if (bool bought = isBought(pack++); cell)
            cell->setDidBuy(bought);
    }
    // Cleared before unlockIfIdle(), whose canClose() tests it.
    m_showingPurchase = false;
    unlockIfIdle();
    if (!m_fromHub) {
        // Told before this layer is dismissed, so the shop can already hold the bonus popup when
        // it comes back.
        if (m_shop)
            m_shop->mapEventsPKGDelegate_showDidPurchaseLayer(rewards);
        layerDismiss();
    } else {
        openInside<BonusLayer>(rewards);
    }
}

// --- The daily bonus

void MapEventsPackageLayer::mapEventsDailyDelegate_DidPressItem()
{
    if (!m_daily)
        return;
    m_claiming = true;
    // Locks while m_daily is still set, so that the bonus sprite is locked too. The exchange after
    // it makes a second press return at the top.
    layerIsLock();
    auto* daily = std::exchange(m_daily, nullptr);
    // The amounts are read before paying, so that the flying sprites carry what was on offer.
    int crystals = daily->getBonusCrystalNum(), gold = daily->getBonusGoldNum();
    m_event->payDailyBonus();

    auto reward = [this](MapEventsBonusType kind, int amount, Point from) {
        return put(MapEventsBonusSprite::create(kind, amount)).on(this, FlightZ).at(from);
    };
    fly(reward(MapEventsBonusType::Crystals, crystals, daily->getCrsystalPosForWorld()), {});
    fly(reward(MapEventsBonusType::Gold, gold, daily->getGoldPosForWorld()), { .delay = 0.1, .heard = true });
    // At 0.7 s the bonus starts to pop out and the panel starts to move, and both are done at 1.0
    // s. dailyBonusActionDone() follows at 1.1 s, when everything stands still.
    daily->run(sequence(wait(0.7), popOut(0.3), removeSelf()));
    run(sequence(wait(0.7), call([this] { closeDailyGap(); }), wait(0.4), call([this] { dailyBonusActionDone(); })));
}

void MapEventsPackageLayer::closeDailyGap()
{
    // A new counter at the same spot, but on the layer, lets the panel slide away beneath it. The
    // pointer is replaced at once, since the old node has left the panel.
    panel()->removeChild(m_counter);
    m_counter = put(CrystalSprite::create(false)).cascadingOpacity().on(this, CounterZ).at(crystalsSpot());
    panel()->run(moveTo(0.3, getBackgroundPos()));
}

void MapEventsPackageLayer::dailyBonusActionDone()
{
    // The bonus was paid at the press, but the change is announced only now, after the animation.
    post(kGoldNumDidChanged);
    post(kCrystalNumDidChanged);
    m_claiming = false;
    DataSource::saveDataSource();
    unlockIfIdle();
}
