/*
 * Joins a list of fish, a bar of buttons and the selection both depend on. A tap on a cell changes
 * the selection, then the cell's marks, then the bar. A button only asks the delegate; the
 * delegate's answer comes back as startStoredFishAction or startSaleFishAction, which change the
 * records at once, play the animations and close the screen after a wait. m_busy lets one of these
 * through, once, and keeps the player from closing the screen meanwhile.
 */
#include "aquarium/sale/SaleFishLayer.h"

#include "aquarium/bowls/AquariumSprite.h"
#include "aquarium/bowls/FlyingToken.h"
#include "aquarium/sale/SaleFishBar.h"
#include "aquarium/sale/SaleFishItemSprite.h"
#include "aquarium/sale/SaleFishList.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/Motions.h"
#include "kit/TallScreen.h"
#include "kit/Words.h"
#include "kit/counters/GoldSprite.h"
#include "kit/popups/TabBar.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

// Flying shells pass over the gold counter, which lies over the menu with the bowl button.
static constexpr int BarsZ = 1, MenuZ = 10, GoldZ = 11, ShellZ = 12;
// On the top bar, in authored pixels.
static constexpr float BowlPlace = 176, GoldPlace = 490, CloseInset = 58;
// Where gold and shells start from when both are paid, beside the window's middle.
static constexpr float GoldAside = 90, ShellsAside = -81;

bool SaleFishLayer::init(FishbowlID bowl)
{
    auto* record = gameUser()->getFishbowlDataForKey(bowl);
    if (!record
        || !Popup::init(
            { .shadow = 0.45f, .blur = true, .bowl = bowl, .menuZ = MenuZ, .animation = QVAlertAnimation::None }))
        return false;
    m_bowl = bowl;
    // Replaces the default selection, which has no bowl. It must come before the list is made from
    // its candidates.
    m_selection = FishSelection(record);
    auto [width, height] = getVisibleSize();

    topBar(this, BarsZ);
    float top = topBarLine();
    closeButton(width - authored(CloseInset), top);
    m_bowlButton = put(AquariumSprite::create(nullptr, bowl)).on(menu(), 1).at(authored(BowlPlace), top).mirrored();
    m_gold = put(GoldSprite::create(GoldSpFrom::Plain))
                 .on(panel(), GoldZ)
                 .anchor(0.5f, 0.5f)
                 .at(authored(GoldPlace), top)
                 .mirrored();

    auto touched = [this] { m_bowlButton->hiddenGetStarTipsSp(); };
    m_list = put(SaleFishList::create(m_selection.candidates(), Callback(this, &SaleFishLayer::fishTapped), touched))
                 .on(panel())
                 .at(width / 2, height - notched(115_px, 185_px));
    // The totals are worked out at the press, so they fit the choice of that moment.
    auto store = [this] { askToConfirm(SaleTipsType::StoreFish, m_selection.stored()); };
    auto sell = [this] { askToConfirm(SaleTipsType::SellFish, m_selection.sold()); };
    m_bar = put(SaleFishBar::create(store, sell)).on(panel(), BarsZ);
    return true;
}

void SaleFishLayer::fishTapped(SaleFishItemSprite* cell)
{
    m_bowlButton->hiddenGetStarTipsSp();
    playSound(SoundEffect::TipsShow);
    // While the net still comes down a tap changes nothing, so the selection and the cell's marks
    // stay in step.
    if (cell->getDidStartAction())
        return;
    // The fish's rank index serves as its slot in the bowl, the key by which the selection finds
    // it again.
    if (m_selection.toggle(cell->getFishRankIndex()))
        cell->showSelectedSprite();
    else
        cell->hiddenSelectedSprite();
    m_bar->show(m_selection);
}

void SaleFishLayer::askToConfirm(SaleTipsType type, const FishSelection::Totals& totals)
{
    playSound(SoundEffect::TipsShow);
    if (auto* delegate = getDelegate())
        delegate->alertLayerDelegateStored(this, type, totals.gold, totals.experience, totals.fish, totals.shells);
}

bool SaleFishLayer::begin()
{
    // Tests and sets in one step. Nothing sets it back, so the layer serves for a single sale or
    // storing.
    if (std::exchange(m_busy, true))
        return false;
    layerIsLock();
    return true;
}

void SaleFishLayer::startStoredFishAction()
{
    if (!begin())
        return;
    m_selection.store();
    QVFirebaseHelper::firebaseEvents("Fish_Stored");
    m_bowlButton->startSubExpAction();
    run(sequence(wait(1), call([this] { dismiss(); })));
}

void SaleFishLayer::startSaleFishAction()
{
    if (!begin())
        return;
    m_sold = true;
    // Taken before sell(), which empties the selection and would leave totals of zero.
    auto sale = m_selection.sold();
    m_selection.sell();
    QVFirebaseHelper::firebaseEvents("Fish_Sale");
    m_bowlButton->startSubExpAction();

    Point from { getVisibleSize().width / 2, getVisibleSize().height * (isTallScreen() ? 0.4f : 0.45f) };
    // With both kinds paid, shells start 81 left of the middle and gold 90 right of it; one kind
    // alone starts in the middle.
    bool both = sale.gold > 0 && sale.shells > 0;
    float seconds = 0;
    if (sale.shells > 0)
        seconds = payShells(sale.shells, from + Point { both ? ShellsAside : 0, 0 });
    if (sale.gold > 0)
        seconds = m_gold->showClaimGoldAction(sale.gold, from + Point { both ? GoldAside : 0, 0 });
    run(sequence(wait(seconds), call([this] {
        post(kGoldNumDidChanged);
        dismiss();
    })));
}

float SaleFishLayer::payShells(int shells, Point from)
{
    constexpr float Flight = FlyingToken::Flight;
    // The shells are credited before anything flies, so the balance does not depend on the
    // animation reaching its end.
    gameUser()->addShellCoinsNum(shells);
    auto shell = put(ShellFlySprite::create(FlyingToken::UntilArrival)).on(panel(), ShellZ).at(from);
    flyInBow(shell, m_bowlButton->toParent()(m_bowlButton->landing()), { -120, 150 });
    digits(format("A%d", shells), "CommonResources/goldBonusNum/")
        .on(panel(), ShellZ + 1)
        .at(from - Point { 0, 5 })
        .scale(0)
        .opacity(0)
        .run(sequence(together(fadeIn(0.25), scaleTo(0.25, 1)), floatAway(80, Flight / 2, 40, Flight / 4)));
    post(kShellNumDidChanged);
    return Flight;
}

void SaleFishLayer::goAway()
{
    // The code is reported while the layer is still up, and only then is it dismissed.
    report(BackToBowls);
    dismiss();
}

void SaleFishLayer::bottomBgChangeToUI() { m_bar->followBanner(); }

void SaleFishLayer::hiddenGoldSprite() { m_gold->setVisible(false); }
void SaleFishLayer::hiddenSelectFishText() { m_bar->hideHint(); }
void SaleFishLayer::hiddenSaleItemSprite() { m_bar->hideSellButton(); }
void SaleFishLayer::hiddenSaleDisableSprite() { m_bar->hideGreySellButton(); }
void SaleFishLayer::hiddenStoredNode() { m_bar->hideStoreSummary(); }
void SaleFishLayer::hiddenSaleNode() { m_bar->hideSaleSummary(); }

void SaleFishLayer::setLocked(bool locked)
{
    // The bar and the list have menus of their own, which are switched here too. Both pointers are
    // set late in init, so this must not run before then.
    Popup::setLocked(locked);
    m_bar->setEnabled(!locked);
    m_list->cells()->setEnabled(!locked);
}
