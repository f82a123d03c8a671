/*
 * The layer builds the top of the hub, decides which event icons exist, and lays them out in two
 * columns under the bar. Presses, arrivals and ends come in through callbacks and delegate
 * methods, and go on to the layer's own delegate. Counting runs one at a time:
 * startNextCollectionAction() starts one, its end is reported as DoNextAction or as a reward to
 * show, and the owner then asks for the next. m_icons holds the icons that exist, hidden ones
 * included, so a change to it or to the collection's bar has to be followed by
 * refreshTopMenuItemPos().
 */
#include "hub/top/MainTopLayer.h"

#include "data/GameUser.h"
#include "data/events/CollectionData.h"
#include "kit/TallScreen.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"
#include "stage/nodes/GradientLayer.h"

using namespace quorvane;
using namespace stage;
using enum MainTopItem;

// Authored pixels. The first three are places along the bar, the others distances below it and from the window's sides.
static constexpr float BowlX = 172, GoldX = 490, SettingsX = 707;
static constexpr float CollectionBelow = 55, IconsBelow = 60, IconsBelowCollection = 178, IconsInset = 79;
// Points from one icon to the next: with a plate or a bar at its foot, and without.
static constexpr float PlatedRow = 103, PlainRow = 93, RightRow = 100;
// Deep water behind the counters.
static constexpr ColorAlpha Clear { 2, 50, 150, 0 }, Shade { 2, 50, 150, 120 };

bool MainTopLayer::init()
{
    Layer::init();
    Size size { 768_px, 198_px };
    float row = 0.36f * size.height;
    put(this).size(size).anchor(0.5f, 0.5f);
    put(GradientLayer::create(Clear, Shade, { 0, 1 })).size(size).on(this);
    m_menu = put(Menu::create()).on(this, 1).at(0, 0);
    button("CommonResources/setting.png", reporting(Settings)).on(m_menu).at(authored(SettingsX), row);
    m_bowl = put(AquariumSprite::create(nullptr, gameUser()->getFishbowlID())).on(m_menu, 5).at(authored(BowlX), row);
    m_gold = put(GoldItemSprite::create(reporting(Gold))).on(m_menu, 6).at(authored(GoldX), row);
    // Many methods use the bowl and the gold without a test, so a layer that lacks either must not
    // come into being.
    if (!m_bowl || !m_gold)
        return false;
    m_bowl->setDelegate(this);
    addEvents();
    return m_luckyCards;
}

void MainTopLayer::addEvents()
{
    for (const EventIcon& event : eventIcons()) {
        // isOpen() comes first since it moves the event's cycle on, and awaitsStart() then reads
        // the status that results. An event still to be started gets no icon here; reload() adds
        // it later.
        if (event.isOpen() && !(event.awaitsStart && event.awaitsStart()))
            addIcon(event.item);
    }
    m_luckyCards = put(MainTopVideoCardItem::create(reporting(LuckyCard))).on(m_menu);
    if (gameUser()->checkCollectionEnable() && collectionData()->getCollectionStatus() != CollectionStatus::Start)
        showCollectionSprite();
    // The layout asks the lucky cards whether they are visible, so it must not run without them.
    // init() then returns false as well.
    if (m_luckyCards)
        refreshTopMenuItemPos();
}

Callback MainTopLayer::reporting(MainTopItem item)
{
    // The delegate is looked up at the press and not when the callback is made. This matters
    // because init() makes these callbacks before an owner can have set one.
    return [=, this] {
        if (item != LuckyCard)
            playSound(SoundEffect::Button);
        if (item == MapEventsShop)
            icon(item)->hiddenRedPointSprite();
        if (m_delegate)
            m_delegate->mainTopLayerDelegate_SelectedItem(item);
    };
}

void MainTopLayer::stopAllUpdate()
{
    if (m_collection)
        m_collection->stopAllUpdate();
    for (auto [item, icon] : m_icons)
        icon->stopUpdateTime();
}

// --- Which icons there are, and where

MainTopItemSprite* MainTopLayer::icon(MainTopItem item) const
{
    auto found = m_icons.find(item);
    return found == m_icons.end() ? nullptr : found->second;
}

Point MainTopLayer::getMapEventsShopItemPos() const
{
    auto* shop = icon(MapEventsShop);
    // The icon's position is in the menu's coordinates and is turned into the window's. Without a
    // shop the answer is { 0, 0 }, so a caller that must tell the two apart should ask icon()
    // first.
    return shop ? m_menu->worldPoint(shop->getPosition()) : Point {};
}

void MainTopLayer::addIcon(MainTopItem item)
{
    auto* icon = MainTopItemSprite::create(item, reporting(item));
    if (!icon)
        return;
    m_icons[item] = icon;
    m_menu->addChild(icon);
    icon->setDelegate(this);
}

void MainTopLayer::removeIcon(MainTopItem item)
{
    // Taken out of the map before the delegate hears of it, since that call can lead back into
    // startNextCollectionAction(), which walks the map. An item without an icon ends here with no
    // report.
    auto gone = m_icons.extract(item);
    if (!gone)
        return;
    gone.mapped()->removeFromParent();
    // The entry chain waits for an arrival that will not come now.
    if (gone.mapped()->isCollecting())
        mainTopItemDelegate_CollectionActionDone(item, false);
}

// Each column is filled from the top, and `down` adds up the rows already used. With the lucky
// cards visible and the Frog shown, but no sale, the endless treasure comes 93 + 103 = 196 points
// below the column's start. That start is 60 authored pixels under the bar, or 178 while the
// collection is visible.
void MainTopLayer::refreshTopMenuItemPos()
{
    float top = authored(getCollectionEnable() ? IconsBelowCollection : IconsBelow), x = 0, down = 0;
    auto place = [&](Node* icon, float lift, float height) {
        // An icon that does not exist takes no row, so those after it move up.
        if (!icon)
            return;
        icon->setPosition({ x, lift - top - down });
        down += height;
    };
    x = authored(IconsInset);
    place(m_luckyCards, 0, m_luckyCards->isVisible() ? PlainRow : 0);
    place(icon(SpecialSale), 2, icon(Frog) ? 0 : PlatedRow);
    place(icon(Frog), 2, PlatedRow);
    place(icon(EndlessTreasure), 2, PlainRow);
    place(icon(MapEventsShop), 0, 0);

    // Here an icon that is hidden keeps its row.
    x = getContentSize().width - authored(IconsInset);
    down = 0;
    place(icon(OceanPass), -8, RightRow);
    place(icon(Penguin), 0, RightRow);
    place(icon(SeaMonster), 0, 0);
}

// Replaces the bar with a new one but leaves the columns where they are; the caller has to lay
// them out afterwards.
void MainTopLayer::showCollectionSprite()
{
    m_menu->removeChild(m_collection);
    m_collection = put(CollectionItemSprite::create(reporting(Collection)))
                       .on(m_menu)
                       .at(getContentSize().width / 2, -authored(CollectionBelow));
    if (m_collection)
        m_collection->setDelegate(this);
}

void MainTopLayer::hiddenCollectionSprite()
{
    // Hidden and not removed: m_collection stays usable, while getCollectionEnable() turns false
    // and the left column moves up.
    put(m_collection).hidden();
    refreshTopMenuItemPos();
}

void MainTopLayer::reloadCheckCollectionEnable()
{
    if (gameUser()->checkCollectionEnable())
        showCollectionSprite();
    refreshTopMenuItemPos();
}

// For events only, as the row is used untested. The icon is made anew, and while the event is
// closed an existing one is left alone. If the old icon was in the middle of an arrival,
// removeIcon() reports it as done.
void MainTopLayer::reload(MainTopItem item)
{
    if (!eventIcon(item)->isOpen())
        return;
    removeIcon(item);
    addIcon(item);
    refreshTopMenuItemPos();
}

void MainTopLayer::refresh(MainTopItem item)
{
    const EventIcon* event = eventIcon(item);
    auto* shown = icon(item);
    // The rows with stays() are those of the right column. Their icon is only shown or hidden, and
    // as a hidden one keeps its row, no new layout is needed. One that does not exist is not made
    // here. stays() may close the event, so it is asked before the icon reads the record again.
    if (event->stays) {
        if (shown)
            shown->setVisible(event->stays());
        if (shown && shown->isVisible())
            shown->checkRefreshView();
        return;
    }
    // The other events gain or lose their icon here. That changes the rows of the left column,
    // hence the layout at the end.
    if (!event->isOpen())
        removeIcon(item);
    else if (shown)
        shown->checkRefreshView();
    else
        addIcon(item);
    refreshTopMenuItemPos();
}

void MainTopLayer::checkShowVideoCardItem()
{
    m_luckyCards->refreshViewSprite();
    refreshTopMenuItemPos();
}

// --- Counting what a level has paid

bool MainTopLayer::startNextCollectionAction()
{
    if (m_collection && m_collection->checkStartCollectionAction()) {
        m_collection->startCollectionAction();
        return true;
    }
    for (auto [item, icon] : m_icons) {
        if (icon->checkStartCollectionAction()) {
            icon->startCollectionAction();
            // Leaving at once keeps it to one count at a time, and the loop does not go on over a
            // map that the count may change. Hidden icons are still in the map and are asked too.
            return true;
        }
    }
    return false;
}

void MainTopLayer::startNewCollectionAction()
{
    if (m_collection)
        m_collection->showNewBonusIconSprite();
}

void MainTopLayer::hiddenCollectionBonusIconSprite()
{
    if (m_collection)
        m_collection->hiddenBonusIconSprite();
}

void MainTopLayer::mainTopItemDelegate_CollectionActionDone(MainTopItem, bool full)
{
    // An arrival leads to exactly one of the two calls. A full step opens the pass's layer in
    // place of the next action.
    if (m_delegate && full)
        m_delegate->mainTopLayerDelegate_showOceanPassLayer();
    else if (m_delegate)
        m_delegate->mainTopLayerDelegate_DoNextAction();
}

void MainTopLayer::collectionItemDelegate_showBonusLayer(
    CollectionBonusType type, int amount, Point start, int multiple)
{
    if (m_delegate)
        m_delegate->mainTopLayerDelegate_showBonusLayer(type, amount, start, multiple);
}

void MainTopLayer::collectionItemDelegate_updateDone()
{
    if (m_delegate)
        m_delegate->mainTopLayerDelegate_DoNextAction();
}

void MainTopLayer::collectionItemDelegate_ColelctionCompleted()
{
    // The bar goes first, so the columns have already moved when the next action begins.
    hiddenCollectionSprite();
    collectionItemDelegate_updateDone();
}

// --- The bowl and the gold

void MainTopLayer::startAquariumStarAction()
{
    m_bowl->checkShowAquariumAddAction({ 180, windowSize().height / 2 - 60 });
}

void MainTopLayer::aquariumSpriteDelegate_ActionDone()
{
    if (m_delegate)
        m_delegate->mainTopLayerDelegate_AddExpActionDone();
}

void MainTopLayer::aquariumSpriteDelegate_DisplayStarChange()
{
    if (m_delegate)
        m_delegate->mainTopLayerDelegate_DisplayStarChange();
}

float MainTopLayer::checkStarGoldAction(int amount)
{
    // In a window 1000 points high the gold starts at a height of 400 on a tall screen and 450 on
    // others.
    return checkStarGoldActionForPos(
        amount, { windowSize().width / 2, (isTallScreen() ? 0.4f : 0.45f) * windowSize().height });
}

float MainTopLayer::checkStarGoldActionForPos(int amount, Point from)
{
    // Tests and sets the flag in one step. A caller that gets 0 must not take its amount as paid.
    if (std::exchange(m_goldFlies, true))
        return 0;
    float seconds = m_gold->showClaimGoldAction(amount, from);
    // The flag falls when the flight's own time has passed, so it follows any change in the length
    // that m_gold returns. startFeedGoldAction() neither sets nor heeds it.
    run(sequence(wait(seconds), call([this] { m_goldFlies = false; })));
    return seconds;
}
