/*
 * Runs the battle's popup: it builds monster, cannon and top bar, and decides what a tap on the
 * cannon leads to. With enough bombs that is a shot, otherwise the pack offer or the popup for
 * earning bombs. Changes in the bomb count arrive as a notification and refresh bar and cannon
 * together. Purchases and videos end in a bonus popup, whose dismissal comes back here and may
 * close the layer. Closing is held back during a shot, under the guide and on the way to a level.
 */
#include "events/seamonster/SeaMonsterLayer.h"

#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "data/events/SeaMonsterData.h"
#include "events/seamonster/SeaMonsterFishItem.h"
#include "events/seamonster/SeaMonsterHelpLayer.h"
#include "events/seamonster/SeaMonsterPackLayer.h"
#include "events/seamonster/SeaMstBigPrizeLayer.h"
#include "kit/Click.h"
#include "kit/Words.h"
#include "kit/guides/GuideLayer.h"
#include "shop/StoreWords.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr int BonusTag = 1013;
// In authored pixels: the two buttons beside the monster, from the window's sides and foot.
static constexpr float SideColumn = 113, SideLine = 492;

// Shared by the cannon and the guide that points at it, so the two can't drift apart.
Point SeaMonsterLayer::getCannonItemPos() { return { windowCentre().x, 228_px }; }

void SeaMonsterLayer::init()
{
    Popup::init({ .tag = Tag, .menuZ = 3 });
    m_battle = seaMonsterData();
    // Left over when the last visit ended in the middle of a shot.
    m_battle->setTempLifeNum(0);
    m_battle->setIsBonusAttack(false);

    auto [width, height] = getVisibleSize();
    picture("AlertLayer/SeaMonster/seaMonsterLayerBG.webp").on(panel()).anchor(0.5f, 0).at(width / 2, 0);
    m_monster = put(SeaMonsterSprite::create(m_battle)).on(panel()).at(width / 2, 840_px);
    m_monster->setDelegate(this);
    m_top = put(SeaMonsterTopLayer::create(m_battle, this))
                .on(panel(), 3)
                .anchor(0.5f, 1)
                .at(width / 2, height - notched(0.0f, 46.0f));
    addButtons();

    // Runs whenever the help closes, also when the player opened it by the button; showGuideLayer
    // itself sees to it that the guide comes once.
    m_popups.on<SeaMonsterHelpLayer>({ .dismissed = [this](auto*) { showGuideLayer(); } });
    m_popups.on<SeaMonsterPackLayer>({ .dismissed = [this](auto*) { packOfferClosed(); } });
    // Observed only after the widgets exist, since the handler uses the top bar and the cannon
    // unchecked.
    observe(kBombNumDidChanged, [this] { bombChangeAction(); });
    onPurchase(this, [this](IAPProduct* product) { didPurchaseProduct(product); });
}

void SeaMonsterLayer::addButtons()
{
    m_packButton = button("SeaMonsterLayer/pkg.png", withClick([this] { m_popups.open<SeaMonsterPackLayer>(); }), 40)
                       .on(menu())
                       .at(authored(SideColumn), authored(SideLine));
    refreshPackButton();
    put(SeaMonsterFishItem::create(
            withClick([this] { m_popups.open<SeaMstBigPrizeLayer>(m_battle); }), m_battle->getBigPrizeFishID()))
        .on(menu())
        .at(getVisibleSize().width - authored(SideColumn), authored(SideLine));
    // Until the guide has been dealt with, the cannon starts in guide mode; showGuideLayer or the
    // guide's end takes it out again.
    m_cannon
        = SeaCannonItemSprite::create(m_battle, withClick([this] { cannonItemAction(); }), !m_battle->getDidGuideTap());
    put(m_cannon).on(menu()).at(getCannonItemPos())->setDelegate(this);
    button("SeaMonsterLayer/help.png", withClick([this] { m_popups.open<SeaMonsterHelpLayer>(); }))
        .on(menu())
        .at(120_px, 166_px);
}

void SeaMonsterLayer::setLocked(bool locked)
{
    // The top bar has a lock of its own, which has to follow the popup's.
    Popup::setLocked(locked);
    locked ? m_top->layerIsLock() : m_top->layerIsUnlock();
}

// --- A cycle's first visit: the help, then the guide, whose tap fires a shot

void SeaMonsterLayer::showStarted() { put(m_top).opacity(0).run(fadeIn(0.5)); }

void SeaMonsterLayer::panelArrived()
{
    if (m_battle->getDidDisplayHelp())
        return showGuideLayer();
    // Marked before the help opens, so leaving in the middle doesn't bring it back. The guide
    // follows from the help's dismissal.
    m_battle->setDidDisplayHelp(true);
    markChanged();
    m_popups.open<SeaMonsterHelpLayer>();
}

void SeaMonsterLayer::showGuideLayer()
{
    if (m_battle->getDidGuideTap())
        return;
    // Marked as done even if no guide can open, for instance for lack of bombs.
    m_battle->setDidGuideTap(true);
    markChanged();
    if (m_cannon->isCannonFireAvailable() && GuideLayer::open(GuideKind::Cannon, this, this, getCannonItemPos()))
        return;
    // No guide opened, so the cannon becomes a normal one. Its init skipped the refresh in guide
    // mode, and this makes up for it.
    m_cannon->setIsGuide(false);
    m_cannon->checkRefreshView();
}

void SeaMonsterLayer::guideLayerDidEndGuide(GuideLayerItem item)
{
    if (item != GuideLayerItem::Cannon)
        return;
    // The guide's tap takes the place of a press on the cannon, so the shot starts from here,
    // after guide mode has ended.
    m_cannon->setIsGuide(false);
    startFireAction();
}

// --- More bombs

void SeaMonsterLayer::cannonItemAction()
{
    if (!isAlive())
        return;
    if (m_cannon->isCannonFireAvailable())
        return startFireAction();
    // Here true means that the offer is still due. It is cleared as the offer opens, so the next
    // tap without enough bombs leads to the bomb popup.
    if (!m_battle->getDidDisplayPKG())
        return showSeaMonsterBombLayer();
    m_battle->setDidDisplayPKG(false);
    m_packOpenedByCannon = true;
    m_popups.open<SeaMonsterPackLayer>();
}

void SeaMonsterLayer::showSeaMonsterBombLayer()
{
    m_popups.open<SeaMonsterBombLayer>(static_cast<SeaMonsterBombLayerDelegate*>(this));
}

void SeaMonsterLayer::packOfferClosed()
{
    refreshPackButton();
    // The mark is cleared in any case. The bomb popup follows only if the cannon opened the offer,
    // the pack can still be had and there are still too few bombs; closing an offer opened by its
    // own button leads nowhere.
    if (std::exchange(m_packOpenedByCannon, false) && m_battle->isPKGAvailable() && !m_cannon->isCannonFireAvailable())
        showSeaMonsterBombLayer();
}

void SeaMonsterLayer::refreshPackButton() { put(m_packButton).visible(m_battle->isPKGAvailable()); }

void SeaMonsterLayer::didPurchaseProduct(IAPProduct* product)
{
    if (!product->isSeaMonsterProduct())
        return;
    BonusLayer::Rewards rewards { .gold = product->getRewardGoldNumber(),
        .shells = product->getRewardShellNumber(),
        .removeAds = product->getIsRemovedAds(),
        .bombs = product->getRewardBombNumber() };
    // The rewards were copied out beforehand, so the product isn't needed after the wait. The
    // offer may have been closed by then, hence the search for it.
    run(sequence(wait(0.5), call([=, this] {
        if (auto* offer = m_popups.find<SeaMonsterPackLayer>())
            offer->checkRefreshVisible();
        showBigPrizeBonusLayer(rewards, BonusLayerFromType::Prize);
    })));
}

void SeaMonsterLayer::bombChangeAction()
{
    m_top->updateBombLabel();
    // Sets the count at once, without running down to it. The refresh after it may add or remove
    // dial, light and badge.
    m_cannon->updateBombLableProgress();
    m_cannon->checkRefreshView();
}

void SeaMonsterLayer::seaMonsterBombLayerDelegate_BonusBomb(int count)
{
    showBigPrizeBonusLayer({ .bombs = count }, BonusLayerFromType::VideoBombs);
}

void SeaMonsterLayer::seaMonsterBombLayerDelegate_PlayGameAction()
{
    // Locked before the hub is asked, and marked as leaving, so neither a close nor the back key
    // can interrupt the way to the level.
    layerIsLock();
    m_leavingForLevel = true;
    if (m_hub)
        m_hub->seaMonsterLayerDelegate_PlayGame();
}

void SeaMonsterLayer::showBigPrizeBonusLayer(BonusLayer::Rewards rewards, BonusLayerFromType from)
{
    auto* popup = BonusLayer::create(rewards);
    // The type comes back in bonusDelegate_DidDismiss, which decides by it whether the battle is
    // over.
    popup->setFromType(from);
    popup->setBonusDelegate(this);
    popup->showInNode(this, BonusTag);
}

void SeaMonsterLayer::bonusDelegate_DidDismiss(BonusLayerFromType from)
{
    // A purchase also pays as Prize, so the type alone isn't enough: with the monster undefeated
    // the layer stays open.
    if (from == BonusLayerFromType::Prize && m_battle->getSeaMonsterStatus() >= SeaMonsterStatus::Defeated) {
        post(kGoldNumDidChanged);
        post(kShellNumDidChanged);
        layerDismiss();
    }
    refreshPackButton();
}

// --- Closing

bool SeaMonsterLayer::canClose() const
{
    // The guide counts as well, since its end still has to fire a shot.
    return Popup::canClose() && !isInShot() && !m_leavingForLevel && !childByTag(GuideLayer::Tag);
}

void SeaMonsterLayer::onBackKey()
{
    // On the way to a level the key is swallowed, and not even Popup sees it.
    if (!m_leavingForLevel)
        Popup::onBackKey();
}

void SeaMonsterLayer::goAway()
{
    // The top bar gets a fade of its own beside the popup's dismissal.
    m_top->run(fadeOut(0.3));
    dismiss();
}

void SeaMonsterLayer::didDismissActionDone()
{
    // The last payment may not have told the counters yet.
    post(kGoldNumDidChanged);
    // The hub is optional, and hears of the end before Popup finishes its own part.
    if (m_hub)
        m_hub->seaMonsterLayerDelegate_DidDismiss();
    Popup::didDismissActionDone();
}
