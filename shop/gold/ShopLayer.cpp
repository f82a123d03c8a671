/*
 * The shop's popup: a ground, a top bar with the gold counter, and a scrolling list of offers.
 * m_listsAll decides between a short list with a cell for more and the full one; asking for more
 * or buying something sets it, and showIapProductSprites() then makes the cells anew. A granted
 * purchase locks the layer, waits a moment, opens the celebration inside this screen and renews
 * the list before unlocking.
 */
#include "shop/gold/ShopLayer.h"

#include "data/GameUser.h"
#include "kit/CellList.h"
#include "kit/Words.h"
#include "kit/counters/GoldSprite.h"
#include "media/GameSound.h"
#include "shop/IAPHelper.h"
#include "shop/PurchasedLayer.h"
#include "shop/StoreWords.h"
#include "shop/gold/ShopGoldNode.h"
#include "shop/gold/ShopPackageNode.h"
#include "shop/gold/ShopRemoveAdsCellNode.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

static constexpr double SlideIn = 0.5, BetweenSlides = 0.015;

std::string ShopLayer::textSheet()
{
    static constexpr std::string_view Drawn[]
        = { "Zht", "Ru", "Th", "Pt", "De", "Fr", "Es", "Pl", "Ja", "It", "Ko", "Ar" };
    auto codes = QVLanguageHelper::codes(QVLanguageHelper::getCurrentLanguage());
    // Takes the first of the language's codes that has a drawn sheet, so the order of the codes
    // decides, not that of Drawn. A language without one gets the English sheet.
    auto code = std::ranges::find_first_of(codes, Drawn);
    return "AlertLayer/Shop/ShopText_" + std::string(code == codes.end() ? "En" : *code) + ".plist";
}

// The list hangs 153 px below the top but is only 128 px shorter than the window, so its lower end
// lies 25 px under the edge; with a notch it is 221 - 180 = 41 px.
Size ShopLayer::getScrollBonusSize() { return { windowSize().width, windowSize().height - notched(128_px, 180_px) }; }

Node* ShopLayer::getRestorNode() { return buttonFace("ShopLayer/Restore_bg.png", wording("ShopLayer/ShopRestore")); }

void ShopLayer::init()
{
    // Whoever has paid before sees the full list at once, and the whole panel slides in; for
    // others the cells slide in one by one.
    m_listsAll = gameUser()->getUserPurcasedPrice() > 0;
    auto animation = m_listsAll ? QVAlertAnimation::Right : QVAlertAnimation::None;
    Popup::init({ .shadow = 0.6f, .tag = Tag, .menuZ = 2, .animation = animation, .showsLate = true });
    auto [width, height] = getVisibleSize();
    showGround();
    showTopNode();
    m_list = put(QVScrollLayer::createList(getScrollBonusSize()))
                 .on(panel())
                 .anchor(0.5f, 1)
                 .at(width / 2, height - notched(153_px, 221_px));
    showIapProductSprites();
    onPurchase(this, [this](IAPProduct* product) { didPurchaseProduct(product); });
}

void ShopLayer::showGround()
{
    if (auto water = picture("AlertLayer/Shop/ShopLayerBG.webp").on(panel()).centred()) {
        Size own = water->getContentSize(), window = getVisibleSize();
        // Scaled separately in width and height, so the water fills a window of any shape at the
        // cost of its proportions.
        water->setScale(window.width / own.width, window.height / own.height);
    }
    picture("AlertLayer/Shop/ShopLayerFloor.webp").on(panel()).anchor(0.5f, 0).within(0.5f, 0);
}

void ShopLayer::showTopNode()
{
    auto [width, height] = getVisibleSize();
    // With a notch the bar's line moves down by 64 px, and the title's ground, set 64 px above it,
    // still reaches the window's top.
    float top = height - notched(0.0f, 64_px), line = top - 50_px;
    picture("ShopLayer/titleBg.png").on(panel(), 1).anchor(0.5f, 1).at(width / 2, top + 64_px);
    put(GoldSprite::create(GoldSpFrom::Shop)).on(panel(), 1).anchor(0.5f, 0.5f).at(156_px, line).mirrored();
    closeButton(width - 58_px, line, "CommonResources/closeRed.png");
}

void ShopLayer::setLocked(bool locked)
{
    Popup::setLocked(locked);
    m_list->setTouchEnabled(!locked);
}

// --- The list

std::vector<Node*> ShopLayer::makeCells()
{
    // The flag counts as 0 or 1: once the one-time package is bought, the list starts with the
    // package after it.
    int first = ShopPackageNode::OneTime + gameUser()->getDidPurcasedOnlyOnceIAP();
    // The short list has two packages, the two gold offers and the cell for more.
    int last = m_listsAll ? ShopPackageNode::Last : first + 1;
    std::vector<Node*> cells;
    for (int package = first; package <= last; ++package)
        cells.push_back(ShopPackageNode::create(package));
    for (int gold : { 1, 2 })
        cells.push_back(ShopGoldNode::create(gold));
    if (auto* more = m_listsAll ? nullptr : ShopMoreCellNode::create()) {
        more->setDelegate(this);
        cells.push_back(more);
    }
    // Offers that the store lacks come back null and are dropped here, since placing and sliding
    // use each cell unchecked.
    std::erase(cells, nullptr);
    return cells;
}

void ShopLayer::showIapProductSprites()
{
    // The new cells are made before the old ones are removed, and m_cells holds the new ones by
    // the time the loop runs.
    for (auto* cell : std::exchange(m_cells, makeCells()))
        cell->removeFromParent();
    for (auto* cell : m_cells)
        m_list->addChild(cell);
    // The awning hangs over the list's upper end, and its lower end lies below the window.
    placeCells(m_list, m_cells, { .above = 26_px, .gap = 3_px, .below = 70_px });
}

void ShopLayer::showStarted()
{
    if (m_listsAll)
        return finishShow();
    double delay = 0;
    for (auto* cell : m_cells) {
        Point place = cell->getPosition();
        // Starts with its left side at the window's right edge and slides to the place that
        // placeCells() gave it, which must therefore be set by now.
        cell->setPosition({ getVisibleSize().width + cell->getContentSize().width / 2, place.y });
        cell->run(sequence(wait(delay), moveTo(SlideIn, place).eased(backOut)));
        delay += BetweenSlides;
    }
    // After five cells delay is 0.075, so the show ends at 0.575 s, just after the last cell,
    // which starts at 0.06 and arrives at 0.56.
    run(sequence(wait(delay + SlideIn), call([this] { finishShow(); })));
}

void ShopLayer::shopMoreCellNodeDelegate_DidSelected()
{
    layerIsLock();
    playSound(SoundEffect::Button);
    m_listsAll = true;
    // The pressed cell is among those replaced, so the list is renewed by a later action and not
    // within that cell's own call. The layer stays locked meanwhile, which keeps out a second
    // press.
    run(sequence(wait(0.02), call([this] {
        showIapProductSprites();
        layerIsUnlock();
    })));
}

// --- A purchase

void ShopLayer::buyItemGoldAction(Object*) { playSound(SoundEffect::Button); }

void ShopLayer::buyItemRemoveAdAction(Object* cell)
{
    playSound(SoundEffect::Button);
    if (auto* offer = as<ShopRemoveAdsCellNode>(cell))
        IAPHelper::sharedIAPHelper()->purchaseProduct(offer->getIAPProduct());
}

void ShopLayer::didRestoreRemovAds(Object*) { showIapProductSprites(); }

void ShopLayer::showCollectGoldAction()
{
    // The exchange makes repeated calls lock the layer once, to match the single unlock when the
    // collecting is done.
    if (!std::exchange(m_collectsGold, true))
        layerIsLock();
}

void ShopLayer::didCollectGoldActionDone()
{
    m_collectsGold = m_granting = false;
    layerIsUnlock();
}

void ShopLayer::didPurchaseProduct(IAPProduct* product)
{
    // A closing shop skips only the celebration; the purchase has been paid already.
    if (getIsDismissing())
        return;
    layerIsLock();
    m_granting = m_listsAll = true;
    // The Ref keeps the product alive through the delay, as the notice only lends it.
    run(sequence(wait(PurchasedLayer::Delay), call([this, product = Ref<IAPProduct>(product)] {
        showPurchasedLayer(product->getRewardGoldNumber(), product->getIsRemovedAds(), product->getRewardShellNumber());
        // Made anew from the player's present state, now as the full list, so a one-time package
        // just bought is gone from it.
        showIapProductSprites();
        layerIsUnlock();
    })));
}

void ShopLayer::showPurchasedLayer(int gold, bool removedAds, int shells)
{
    m_granting = false;
    openInside<PurchasedLayer>(gold, removedAds, shells, PurchaseNodeFrom::Shop);
}
