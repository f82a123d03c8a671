/*
 * Runs the special sale's popup: two packages, a free gift, a countdown and a turtle that swims
 * in. init() builds the cells and listens for purchases, and showStarted() plays the turtle's
 * entrance before it reports the popup as shown. A claimed gift and a granted purchase each lock
 * the layer, wait for their animation or delay and unlock it again. Meanwhile m_claiming and
 * m_granting make canClose() refuse.
 */
#include "shop/sale/SpecialSaleLayer.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/shop/ProductFamily.h"
#include "kit/Motions.h"
#include "kit/Words.h"
#include "kit/counters/CounterItems.h"
#include "media/GameAnimationType.h"
#include "shop/IAPHelper.h"
#include "shop/PurchasedLayer.h"
#include "shop/StoreWords.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Authored pixels below the panel's top.
static constexpr float PackageLines[] = { 312, 584 }, GiftLine = 814, ClockLine = 998;
static constexpr double BeforeTurtle = 0.15, TurtleArrives = 1.07;

void SpecialSaleLayer::init()
{
    Point place { windowCentre().x, 0.52f * windowSize().height };
    Popup::init(
        { .picture = "AlertLayer/Shop/SpecialSaleLayerBG.pvr.ccz", .scale = 1, .place = place, .showsLate = true });
    // Recorded as soon as the layer is built, not when the player closes it or buys.
    gameUser()->setDidDisplaySpeicalSale(true);
    auto [width, height] = getVisibleSize();
    wording("SpecialSaleLayer/title").fit(440_px).on(panel()).at(belowTop(52));
    closeButton(width - 44_px, height - 88_px, "SpecialSaleLayer/close.png");
    showCells();
    // Hidden until showStarted() gives it its first animation. It stands on the layer and not on
    // the panel, so dismiss() has to send it away separately.
    m_turtle = rig("GameEffect/SpecialSeaTurtle/SpecialSeaTurtle", "idle")
                   .on(this, 2)
                   .at(inWindow({ 124_px, height - 974_px }))
                   .hidden();
    picture("SpecialSaleLayer/seaSnail.png").on(panel(), 2).at(width - 104_px, height - 974_px);
    showTimeLabel();
    onPurchase(this, [this](IAPProduct* product) { didPurchaseProduct(product); });
}

void SpecialSaleLayer::showCells()
{
    bool bought[] = { gameUser()->getDidPurcasedSpecialOne(), gameUser()->getDidPurcasedSpecialTwo() };
    for (int i : { 0, 1 }) {
        auto* product = IAPHelper::sharedIAPHelper()->getProductSpecialSalePKG(i + 1);
        m_packages[i]
            = put(SpecialSaleNode::create(product, SpecialSaleType(i))).on(panel()).at(belowTop(PackageLines[i]));
        // A package bought earlier is marked so at once; one that could not be made stays null and
        // is passed over here and later.
        if (m_packages[i])
            m_packages[i]->setDidBuy(bought[i]);
    }
    m_gift = put(SpecialSaleFreeNode::create()).on(panel(), 1).at(belowTop(GiftLine));
    if (m_gift)
        m_gift->setDelegate(this);
}

void SpecialSaleLayer::showTimeLabel()
{
    float line = getVisibleSize().height - authored(ClockLine);
    rig(GameAnimationType::Clock).scale(0.76f).on(panel()).at(284_px, line + 2_px);
    // Asks the user's record for the end time at each call, so the countdown follows a change of
    // that time.
    auto left = [] { return secondsUntil(gameUser()->getSpeicalOfferCoolTime()); };
    m_time = countdown({ .digits = "SpecialSaleLayer/time/", .left = left }).on(panel()).at(388_px, line);
}

// --- Coming and going

void SpecialSaleLayer::showStarted()
{
    auto turtleDoes = [this](const char* animation, bool loop) {
        // The animation's name and the loop flag are copied, because the action runs after this
        // function has returned.
        return call([=, this] {
            if (!m_turtle)
                return;
            m_turtle->setAnimation(animation, loop);
            m_turtle->setVisible(true);
        });
    };
    // finishShow() comes after 0.15 + 1.07 = 1.22 seconds, when the turtle has gone over to its
    // idle loop.
    run(sequence(wait(BeforeTurtle), turtleDoes("active", false), wait(TurtleArrives), turtleDoes("idle", true),
        call([this] { finishShow(); })));
}

void SpecialSaleLayer::dismiss()
{
    // A popup on the move, or one whose coins still fly, ignores the request.
    if (isMoving() || m_claiming)
        return;
    Popup::dismiss();
    if (m_turtle) {
        // The scales are multiples of the turtle's present one. It swells to 1.1 times for 0.2
        // seconds, then shrinks to 0.8 times and fades within 0.1.
        float own = m_turtle->getScaleX();
        m_turtle->run(sequence(scaleTo(0.2, 1.1f * own), together(fadeOut(0.1), scaleTo(0.1, 0.8f * own))));
    }
}

// Passes the lock on to the cells. Unlocking does not revive a claimed gift, since the gift checks
// the user's record itself.
void SpecialSaleLayer::setLocked(bool locked)
{
    Popup::setLocked(locked);
    for (auto* package : m_packages) {
        if (package)
            package->setTouchEnable(!locked);
    }
    if (m_gift)
        m_gift->setTouchEnable(!locked);
}

// --- The gift and the packages

void SpecialSaleLayer::specialSaleFreeDelegate_ClaimFreeGolds()
{
    // One flight at a time: the lock, the flag and m_gold belong to a single counter.
    if (m_claiming)
        return;
    Point spot { 448_px, windowSize().height - notched(52_px, 122_px) };
    auto counter = put(GoldItemSprite::create([] {})).cascadingOpacity().on(panel(), 5).at(inPanel(spot));
    if (!counter)
        return;
    m_gold = counter.get();
    m_claiming = true;
    layerIsLock();
    // The counter returns how long its coins take, and the layer stays locked for just that time.
    // The coins start 80 authored pixels above the gift's position.
    float flight
        = counter->showClaimGoldAction(SpecialSaleFreeNode::Gold, inWindow(m_gift->getPosition()) + Point { 0, 80_px });
    run(sequence(wait(flight), call([=, this] {
        // The layer is usable again before the counter fades, and the others hear of the new gold
        // only now that the coins have landed.
        layerIsUnlock();
        m_claiming = false;
        counter.run(sequence(fadeOut(0.2), removeSelf()));
        post(kGoldNumDidChanged);
    })));
}

void SpecialSaleLayer::hiddenGoldSprite() { put(m_gold.get()).hidden(); }

// Purchases of other products are ignored. The bool serves as the index too: package 1 gives false
// and m_packages[0], package 2 gives true and m_packages[1].
void SpecialSaleLayer::didPurchaseProduct(IAPProduct* product)
{
    bool second = products::SpecialSale.isId(product->getProductId(), 2);
    if (!second && !products::SpecialSale.isId(product->getProductId(), 1))
        return;
    if (auto* package = m_packages[second])
        package->showDidPurchasedSprite();
    layerIsLock();
    // Stays set through the delay, so canClose() refuses until showPurchasedLayer() clears it.
    m_granting = true;
    run(sequence(wait(PurchasedLayer::Delay), call([this, product = Ref<IAPProduct>(product)] {
        // Opened before the unlocking, so the cells cannot be pressed between the delay and the
        // celebration.
        showPurchasedLayer(product->getRewardGoldNumber(), product->getIsRemovedAds(), product->getRewardShellNumber());
        layerIsUnlock();
    })));
}

void SpecialSaleLayer::showPurchasedLayer(int gold, bool removedAds, int shells)
{
    m_granting = false;
    openInside<PurchasedLayer>(gold, removedAds, shells, PurchaseNodeFrom::SpecialSale);
}
