/*
 * Builds the event's shop as a grid of cells, where a tap opens a preview with a cancel and a buy
 * button. The grid is hidden while a ware is previewed, and m_preview also keeps a second preview
 * from opening. Buying goes through buyForCrystals(), whose answer leads either to an offer of
 * more crystals or to a report to the delegate with the layer locked. The event data decides when
 * the red dot shows, when the help opens by itself and which crystal popup is pushed.
 */
#include "events/mapevents/MapEventsShopLayer.h"

#include "aquarium/fishshop/SquareSprites.h"
#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "data/events/MapEventsData.h"
#include "data/tutorial/GuideMark.h"
#include "events/mapevents/CrystalRules.h"
#include "events/mapevents/EventClock.h"
#include "events/mapevents/MapEventsHelpLayer.h"
#include "kit/Click.h"
#include "kit/Motions.h"
#include "kit/Words.h"
#include "kit/counters/CounterItems.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// With three columns, slots 0 to 5 are two rows of fish and slots 6 to 8 a third row of
// decorations.
static constexpr int Fish = 6, Decorations = 3, Columns = 3;
static constexpr Point CellStep { 135, 158 };
// From the middle of the panel, in authored pixels.
static constexpr Point FirstCell { -216, 176 }, BuyButton { 165, -405 };
// A preview starts as large as a cell, and grows for so long.
static constexpr float CellScale = 0.39f;
static constexpr double Growing = 0.25;
static constexpr int BonusTag = 1012;

// --- What stands where

Point MapEventsShopLayer::firstFishPlace()
{
    // The sideways offset is multiplied by onward() because the cells are placed mirrored. The buy
    // button is not mirrored, so buyPlace() has no such factor.
    return windowCentre() + authored(Point { onward() * FirstCell.x, FirstCell.y });
}

Point MapEventsShopLayer::buyPlace() { return windowCentre() + authored(BuyButton); }

void MapEventsShopLayer::init()
{
    Popup::init({ .picture = "MainMenu/MapEventsShopBG.webp", .scale = 1 });
    m_event = mapEventsData();
    auto [width, height] = getVisibleSize();

    auto counterPressed = [this] {
        m_counter->hiddenRedPointSprite();
        pushPackages();
    };
    m_counter = put(CrystalItemSprite::create(withClick(counterPressed)))
                    .on(menu())
                    .at(inPanel(counterSpot(152_px, 55_px, 125_px)));
    // The package popup shows its daily bonus on the same check, so the dot announces that bonus.
    if (m_counter && m_event->checkDisplayVideoView())
        m_counter->showRedPointSprite();

    caption("MapEventsShop_Title", LabelStyle::Title).scale(0.8f).fit(330_px).on(panel()).at(belowTop(68));
    rig("GameEffect/MapEventsShopTop/MapEventsShopTop").scale(0.7f).on(panel(), -2).at(width / 2, height);
    closeButton(width - 86_px, height - 165_px, "MapEventsShop/close.png");
    button(roomy("MapEventsShop/help.png"), withClick([this] { openInside<MapEventsHelpLayer>(); }))
        .on(menu())
        .at(90_px, height - 165_px)
        .mirrored();
    showTimeLeft();
    showGrid();
}

void MapEventsShopLayer::showTimeLeft()
{
    float line = getVisibleSize().height - 167_px;
    caption("MapEventsShop_TimeUp").scale(0.66f).fit(160_px).on(panel()).at(264_px, line).mirrored();
    rig(GameAnimationType::Clock).scale(0.8f).on(panel()).at(getVisibleSize().width / 2, line);
    mapEventClock("MapEventsShop/time/", -2).on(panel(), 3).at(482_px, line).mirrored();
}

void MapEventsShopLayer::showGrid()
{
    Point first = getVisibleSize().centre() + authored(FirstCell);
    // Slot 7 is column 1 of row 2, so it stands 135 to the right of the first cell and 316 below
    // it, plus lower. A null cell is skipped, which keeps m_cells free of nulls, as
    // showGridAgain() and hideGrid() need. The tag is the slot, by which the guide finds the first
    // fish.
    auto add = [=, this](Node* cell, int slot, float lower) {
        Point place = first + Point { CellStep.x * float(slot % Columns), -CellStep.y * float(slot / Columns) - lower };
        if (cell)
            m_cells.push_back(put(cell).cascadingOpacity().on(menu()).at(place).mirrored().tag(slot));
    };
    // The place is read from the pressed cell at the tap, so the preview grows out of the spot
    // where that cell stands.
    auto preview
        = [this](Ware ware) { return [=, this](Object* cell) { showPreview(ware, as<Node>(cell)->getPosition()); }; };

    for (int slot = 0; slot < Fish; ++slot) {
        // The event's fish have consecutive ids: slot 5 is the start index plus 5. The decorations
        // count on from their own start index in the same way.
        auto* fish = gameUser()->getFishDataInAllFishForID(m_event->getStartMapEventsFishIndex() + slot);
        add(FishSquareItemSprite::create(fish, preview(fish)), slot, 0);
    }
    for (int i = 0; i < Decorations; ++i) {
        auto* decoration = gameUser()->getDecorationDataInAllForID(m_event->getStartMapEventsDecorationIndex() + i);
        add(DecSquareItemSprite::create(decoration, preview(decoration)), Fish + i, 11_px);
    }
}

void MapEventsShopLayer::showGridAgain()
{
    for (Node* cell : m_cells) {
        // An unfinished hideGrid() sequence has to stop first, or its hide() could come after the
        // show() below.
        cell->stopAllActions();
        cell->run(sequence(stage::setOpacity(255), show(), scaleTo(0.3, 1).eased(backOut)));
    }
}

void MapEventsShopLayer::hideGrid()
{
    for (Node* cell : m_cells) {
        cell->stopAllActions();
        // The cells are hidden and not removed, because showGridAgain() brings the same nodes
        // back.
        cell->run(sequence(popOut(0.05), hide()));
    }
}

// --- Coming, also back from a popup that it has pushed, and going

void MapEventsShopLayer::showStarted()
{
    // The daily bonus may have been claimed in the package popup since the dot was put up, so it
    // is checked again on each showing.
    if (m_counter && !m_event->checkDisplayVideoView())
        m_counter->hiddenRedPointSprite();
}

void MapEventsShopLayer::panelArrived()
{
    // The first arrival turns a new event into a running one; later arrivals find the status
    // changed.
    if (m_event->getMapEventsStatus() == MapEventsStatus::New) {
        m_event->setMapEventsStatus(MapEventsStatus::Running);
        markChanged();
    }
    // The guide goes first, and so do rewards that are being shown.
    if (m_event->getDidDisplayHelp() || !guideMark()->getDidGuideMEShop() || childPopup())
        return;
    // Noted before the help opens, so that the next arrival does not open it again.
    m_event->setDidDisplayHelp(true);
    markChanged();
    openInside<MapEventsHelpLayer>();
}

// --- Looking at a ware

void MapEventsShopLayer::showSelectedtedFishForGuide()
{
    if (auto* first = as<FishSquareItemSprite>(menu()->childByTag(0)))
        showPreview(first->getFishData(), first->getPosition());
}

void MapEventsShopLayer::showPreview(Ware ware, Point from)
{
    // Further taps end here until cancelPreview() has cleared the pointer.
    if (m_preview)
        return;
    // The cast gives both branches of the choice the common type SquareSprite.
    auto* preview = ware.decoration() ? static_cast<SquareSprite*>(DecSquareSprite::create(ware.decoration()))
                                      : FishSquareSprite::create(ware.fish());
    if (!preview)
        return;
    m_preview = preview;
    // Runs when the growth is over: the move takes 0.2 s and the scaling beside it 0.25 s, so the
    // greeting comes at 0.25 s and the swell 0.05 s later.
    auto greet = [preview] { preview->showSelectedAction(); };
    put(preview)
        .scale(CellScale)
        .on(panel(), 1)
        .at(from)
        .run(sequence(together(moveTo(0.2, belowTop(547)).eased(sineOut), scaleTo(Growing, 1.03f)), call(greet),
            wait(0.05), swell({ { 0.2, 0.94f }, { 0.2, 1.01f }, { 0.1, 1 } })));
    hideGrid();
    playSound(SoundEffect::TipsShow);

    auto cancel = buttonFace("MapEventsShop/buyRBtn.png", wording("MapEventsShop/cancel").fit(206_px), 0.58f);
    // Cancel stands at -165 and buy at 165, both 405 below the middle. Cancel appears after 0.25
    // s, when the preview is full size, and buy after 0.4 s.
    m_cancel = comeIn(button(cancel, withClick([this] { cancelPreview(); })), -BuyButton.x, Growing);
    auto text = caption("MapEventsShop_Buy_Btn", LabelStyle::WhiteOnGreen).fit(200_px);
    auto pay = buttonFace("MapEventsShop/buyGBtn.png", text, 0.58f);
    // The lambda holds its own copy of the ware, since the press comes after this method has
    // returned.
    m_buy = comeIn(button(pay, [=, this] { buy(ware); }), BuyButton.x, Growing + 0.15);
}

Node* MapEventsShopLayer::comeIn(Node* button, float aside, double delay)
{
    if (!button)
        return nullptr;
    return put(button)
        .cascadingOpacity()
        .opacity(0)
        .scale(0.3f)
        .hidden()
        .on(menu())
        .at(getVisibleSize().centre() + authored(Point { aside, BuyButton.y }))
        .run(sequence(
            wait(delay), show(), together(scaleTo(0.25, 1.1f), fadeIn(0.25)), swell({ { 0.2, 0.95f }, { 0.2, 1 } })));
}

void MapEventsShopLayer::cancelPreview()
{
    layerIsLock();
    auto remove = [](Node*& node, const Step& leaving) {
        if (!node)
            return;
        // Stops an entrance that may still be running, so that it does not work against the
        // leaving. The member is null from the next line on, although the node lives until its
        // animation ends.
        node->stopAllActions();
        std::exchange(node, nullptr)->run(sequence(leaving, removeSelf()));
    };
    remove(m_preview, scaleTo(0.2, 0).eased(sineIn));
    remove(m_cancel, popOut(0.2));
    remove(m_buy, popOut(0.2));
    // The cells return at 0.1 s, while the preview is still shrinking. The lock is lifted at 0.4
    // s, when they have reached full size, but it stays if the popup itself is moving.
    run(sequence(wait(0.1), call([this] { showGridAgain(); }), wait(0.3), call([this] {
        if (!isMoving())
            layerIsUnlock();
    })));
}

// --- Buying

void MapEventsShopLayer::buy(const Ware& ware)
{
    CrystalDeal deal = buyForCrystals(ware);
    playSound(deal == CrystalDeal::Bought ? SoundEffect::PurchaseComplete : SoundEffect::Button);
    // Returns before the lock, so the shop and its preview stay usable beneath the offer.
    if (deal == CrystalDeal::TooDear)
        return offerCrystals();
    // Nothing in this method unlocks again; what follows is up to the delegate.
    layerIsLock();
    auto* hub = getDelegate();
    if (!hub)
        return;
    // Deals other than Bought and TooDear fall through to the last two branches, which report a
    // full bowl with the kind of ware and its id.
    if (deal == CrystalDeal::Bought && ware.fish())
        hub->alertLayerDelegateBuyFish(this, ware.id(), ware.price());
    else if (deal == CrystalDeal::Bought)
        hub->alertLayerDelegateBuyDecorations(this, ware.id(), 0);
    else if (ware.fish())
        hub->alertLayerDelegateBuyMapEventsFishFull(this, StoredFish, ware.id());
    else
        hub->alertLayerDelegateBuyMapEventsDecoFull(this, StoredDecoration, ware.id());
}

// The packs once a day, then the ways that cost nothing.
void MapEventsShopLayer::offerCrystals()
{
    if (m_event->checkCanDisplayCrystalShop()) {
        // Set and marked before the push, so that the next shortage of crystals leads to the other
        // popup.
        m_event->setDidDisplayCrystalShop(true);
        markChanged();
        pushPackages();
    } else if (auto* ways = MapEventsCrystalsLayer::create()) {
        ways->setMEDelegate(this);
        pushAlert(ways);
    }
}

void MapEventsShopLayer::pushPackages()
{
    // False makes the package popup hand its rewards to this layer and dismiss itself after a
    // purchase.
    if (auto* packs = MapEventsPackageLayer::create(false)) {
        packs->setMEDelegate(this);
        pushAlert(packs);
    }
}

void MapEventsShopLayer::mapEventsCrystalsDelegate_DidPressItem(int item)
{
    // Play is the one item that the shop passes on, as the PlayLevel report.
    if (item == MapEventsCrystalsLayer::Play)
        report(PlayLevel);
}

void MapEventsShopLayer::showBonus(BonusLayer::Rewards rewards)
{
    // While a child with this tag exists, no second bonus popup is made.
    if (auto* bonus = childByTag(BonusTag) ? nullptr : BonusLayer::create(rewards))
        bonus->showInNode(this, BonusTag);
}
