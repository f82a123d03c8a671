/*
 * Holds the scripts of the guides and picks one by the kind of the guide layer. A script sets the
 * layer up, places the clown and a pointer, and puts a working copy of a real button on the
 * guide's menu. The press of that copy either ends the guide or clears the copy away and builds
 * the next one after a delay. The state lives in the GuideLayer, which the lambdas hold by
 * reference, so it must outlive its steps and presses. Guides that begin over a tab of the hub
 * share two routines and are described by rows of a table.
 */
#include "ads/QVAdController.h"
#include "aquarium/DecorationSprite.h"
#include "aquarium/bowls/AquariumScrollNode.h"
#include "aquarium/bowls/AquariumSquareNode.h"
#include "aquarium/fishshop/BuyLayer.h"
#include "aquarium/fishshop/FishItemSprite.h"
#include "aquarium/fishshop/FishScrollNode.h"
#include "aquarium/fishshop/SquareSprites.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/events/SeaMonsterData.h"
#include "data/minigames/MiniGameData.h"
#include "events/mapevents/MapEventsShopLayer.h"
#include "events/seamonster/SeaCannonItemSprite.h"
#include "hub/bottom/MainBottomLayer.h"
#include "hub/top/MainTopItemSprite.h"
#include "kit/Words.h"
#include "kit/guides/GuideLayer.h"
#include "minigames/map/MiniLevelPointSprite.h"
#include "shell/tutorial/GuidePanel.h"
#include "stage/actions/Actions.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

// What each guide says, points at and waits for. A copy stands exactly where its screen has the real thing.

using namespace quorvane;
using namespace stage;
using Item = GuideLayerItem;

static constexpr float Dim = 0.6f, HaloScale = 1.9f;
static constexpr FishID FirstFish = 1, FirstMapEventsFish = 3001;
// At most: a guide sells for what the player has.
static constexpr int FirstFishGold = 800, FirstMapEventsFishCrystals = 75;
static constexpr int FirstMiniLevel = 1;
// Turned so, the finger leaves a caption below its tip in view.
static constexpr float FromTheSide = -48;
// Points that the clown and his bubble need below what they point at.
static constexpr float RoomForClown = 460;

// Takes fractions of the window: (0.5, 0.3) in a window of 640 by 1000 is the point (320, 300).
static Point inWindow(float x, float y) { return { x * windowSize().width, y * windowSize().height }; }

static void addCopy(GuideLayer& guide, Node* copy, Point place)
{
    // The place is the centre of the copy, whatever anchor the sprite was made with.
    put(copy).on(guide.menu()).at(place).anchor(0.5f, 0.5f);
}

// A guide shows one copy at a time.
static void removeCopy(GuideLayer& guide)
{
    // Empties the whole menu, so nothing that should outlast the copy may be put there.
    guide.menu()->removeAllChildren();
    guide.hiddenArrowSprite();
}

// The last press of a guide. It is marked first, for the screen may save.
static void finishWith(GuideLayer& guide, Item item, FishID fish = 0)
{
    guide.markDone();
    guide.report(item, fish);
    guide.endGuide(true);
}

static bool hasRoomForFish()
{
    auto* bowl = gameUser()->getInUseFishbowlData();
    // No bowl in use counts as no room, so the purchase steps then end the guide without taking
    // anything.
    return bowl && !bowl->checkFishIsFull();
}

// --- The tabs of the hub

static void addTabCopy(GuideLayer& guide, MainBottomItemType tab, Callback pressed)
{
    QVAdController::dismissBannerAd();
    auto* copy = BtmItemSprite::create(tab, guide.onPress(std::move(pressed)), false);
    // The halo is a child of the copy, drawn behind it, and so it goes when the copy is removed.
    // It breathes around the same scale that it starts with.
    picture("GuideLayer/halo.png").scale(HaloScale).on(copy, -1).centred().run(breathe(HaloScale));
    addCopy(guide, copy, MainBottomLayer::tabPlace(tab));
}

// --- Guides that wait for a touch

static void showNewUserWelcome(GuideLayer& guide)
{
    guide.setUp(0);
    guide.showGuideSprite(inWindow(0.5f, 0.3f));
    guide.run(sequence(wait(3), call([&] { guide.showFinerSprite(inWindow(0.5f, 0.14f)); })));
    // Touches count from the start, even before the finger appears after three seconds.
    guide.onTouch([&](Point) { guide.endGuide(false); });
}

static void showHomePlayGame(GuideLayer& guide)
{
    guide.setUp(0, Item::Play);
    guide.showGuideSprite(inWindow(0.5f, 0.4f));
    guide.showFinerSprite({ windowCentre().x + 50_px, 112_px }, FromTheSide);
    auto touched = [&](Point place) {
        // The area starts at 30 percent of the width and is 159 by 90 points: in a window 640 wide
        // it reaches from 192 to 351. A touch outside it ends the guide without marking it done
        // here.
        Rect playTab { inWindow(0.3f, 0), { 159, 90 } };
        if (!playTab.contains(place))
            return guide.endGuide(true);
        // The overlay goes with the hub.
        guide.markDone();
        guide.report(Item::Play);
    };
    // This script listens for touches only after 0.7 seconds, so an earlier tap does not end the
    // guide. The handler is a local of this function, which has returned by then, and is therefore
    // captured by copy.
    guide.run(sequence(wait(0.7), call([&guide, touched] { guide.onTouch(touched); })));
}

// --- The first fish: its cell in the shop, then the Buy button

static void buyFishItemAction(GuideLayer& guide)
{
    // Room is checked before any gold is taken.
    if (!hasRoomForFish())
        return guide.endGuide(true);
    // The price is capped by the purse: of 500 gold all 500 go, of 1000 only 800, and the balance
    // does not fall below zero through this.
    gameUser()->addGoldCoinsNum(-std::min<int>(gameUser()->getGoldCoinsNum(), FirstFishGold));
    post(kGoldNumDidChanged);
    finishWith(guide, Item::FirstFishBought, FirstFish);
}

static void fishItemAction(GuideLayer& guide)
{
    // The copy of the cell has to go before Buy takes its place in the menu.
    removeCopy(guide);
    guide.report(Item::FirstFishCell);
    guide.clearShadow(0.2);
    guide.hiddenGuideSprite(false);

    Point cancel = BuyLayer::cancelPlace(), buy = BuyLayer::buyPlace();
    // Cancel is only a face: it has no callback and stands on the content instead of the menu. Buy
    // is the one copy here that can be pressed.
    buttonFace("CommonResources/luckyCardBlueBtn.png", caption("BuyFish_Cancle_Btn").fit(210_px))
        .cascading()
        .color({ 130, 150, 190 })
        .on(guide.content())
        .at(cancel);
    auto words = caption("BuyFish_Buy_Btn", LabelStyle::WhiteOnGreen).fit(210_px);
    auto pressed = guide.onPress([&] { buyFishItemAction(guide); });
    addCopy(guide, captionButton("CommonResources/luckyCardGreenBtn.png", words, pressed, 10), buy);
    guide.showArrowSprite({ buy.x, buy.y - 120_px }, 180);
    // No further step is built after this one; the press of Buy carries the guide on.
    guide.nextStep(0.1, nullptr);
}

static void showFirstFishCell(GuideLayer& guide)
{
    guide.moveGuideSprite(inWindow(0.55f, 0.5f) - Point { 0, 190 });
    // The same factor goes into the offset and the angle, so both change sides together: with 1
    // they are 170 and 130, with -1 they are -170 and -130.
    float side = onward();
    guide.showArrowSprite(FishScrollNode::firstCellPlace() + authored(Point { 170 * side, -50 }), 130 * side);
    guide.nextStep(0.3, [&] {
        auto* fish = gameUser()->getFishDataInAllFishForID(FirstFish);
        // The flag is set on the shared record before the cell is made from it. The gold goes
        // later, at the press of Buy.
        fish->setDidBuyFish(true);
        addCopy(guide, FishItemSprite::create(fish, guide.onPress([&] { fishItemAction(guide); }), FishItemFrom::List),
            FishScrollNode::firstCellPlace());
    });
}

// --- The first mini-game: its point on the map

// The overlay goes with the hub.
static void miniGameLevelStartItemAction(GuideLayer& guide)
{
    guide.markDone();
    miniGameData()->setPlayingLevelID(FirstMiniLevel);
    // The done mark and the chosen level are set before the save, so that it can take in both.
    DataSource::saveDataSource();
    guide.reportEnd(Item::StartMiniGame);
}

static void showFirstMiniLevel(GuideLayer& guide)
{
    auto* level = gameUser()->getMiniLevelData(FirstMiniLevel);
    // The map opens at its foot.
    Point place = level->getMapPosition();
    guide.moveGuideSprite(place + Point { -145, 150 });
    guide.showArrowSprite(place + Point { 0, 70 });
    // Level and place are locals that are gone when this step runs, so they are copied; only the
    // guide is held by reference.
    guide.nextStep(0.3, [=, &guide] {
        auto pressed = guide.onPress([&] { miniGameLevelStartItemAction(guide); });
        addCopy(guide, MiniLevelPointSprite::create(level, pressed), place);
    });
}

// --- The map event's bowl: its card

static void showMapEventsBowlCard(GuideLayer& guide)
{
    guide.hiddenGuideSprite();
    guide.blinkShadow(0.2, 0.2);
    // The delay is the sum of the two times given to blinkShadow(); change them together.
    guide.nextStep(0.4, [&] {
        auto* bowl = gameUser()->getFishbowlDataForKey(MapEventsBowl);
        if (!bowl)
            return;
        // The bowl is marked as opened before its card is made from the record.
        bowl->setDidOpened(true);
        Point place = AquariumScrollNode::firstMapEventsCardPlace();
        auto pressed = guide.onPress([&] { finishWith(guide, Item::MapEventsBowl); }, SoundEffect::TipsShow);
        addCopy(guide, AquariumSquareNode::create(bowl, pressed, AquariumNodeFrom::List), place);
        guide.showFinerSprite(place);
    });
}

// --- The map events' shop: its icon, its first fish, the Buy button

static void mapEventsBuyFishItemAction(GuideLayer& guide)
{
    if (!hasRoomForFish())
        return guide.endGuide(true);
    // The same cap as for gold: of 60 crystals all 60 go, of 100 there remain 25.
    gameUser()->addCrystalNum(-std::min<int>(gameUser()->getCrystalNum(), FirstMapEventsFishCrystals));
    post(kCrystalNumDidChanged);
    finishWith(guide, Item::MapEventsFishBought, FirstMapEventsFish);
}

// Clears away the copy and both helpers between two steps in the shop. The caller builds the next
// copy after a delay of clearing plus stay.
static void stepAside(GuideLayer& guide, Item item, double clearing, double stay)
{
    removeCopy(guide);
    guide.hiddenGuideSprite();
    guide.hiddenFinerSprite();
    guide.blinkShadow(clearing, stay);
    guide.report(item);
}

static void mapEventsShopFishItemAction(GuideLayer& guide)
{
    stepAside(guide, Item::MapEventsFishCell, 0.1, 1);
    // 0.1 for the clearing and 1 for the stay, as given above.
    guide.nextStep(1.1, [&] {
        Point place = MapEventsShopLayer::buyPlace();
        auto pressed = guide.onPress([&] { mapEventsBuyFishItemAction(guide); });
        addCopy(guide, captionButton("MapEventsShop/buyGBtn.png", "MapEventsShop_Buy_Btn", pressed), place);
        guide.showFinerSprite(place + Point { 48, -6 });
    });
}

static void mapEventsShopItemAction(GuideLayer& guide)
{
    // The sheet is asked for at the press, half a second before the first copy from the shop is
    // made.
    guide.needs({ "MainMenu/MapEventsShop.plist" });
    stepAside(guide, Item::MapEventsShop, 0.2, 0.3);
    // Again the sum of the two times above, 0.2 and 0.3.
    guide.nextStep(0.5, [&] {
        auto* fish = gameUser()->getFishDataInAllFishForID(FirstMapEventsFish);
        if (!fish)
            return;
        fish->setDidBuyFish(true);
        Point place = MapEventsShopLayer::firstFishPlace();
        addCopy(guide, FishSquareItemSprite::create(fish, guide.onPress([&] { mapEventsShopFishItemAction(guide); })),
            place);
        guide.showFinerSprite(place + Point { 30, -10 });
    });
}

static void showMapEventsShop(GuideLayer& guide)
{
    // The item is named here first; guide.target() is read only after that.
    guide.setUp(Dim, Item::MapEventsShop);
    // Below the icon; beside it where it ends a long column.
    float iconLine = guide.target().y;
    // An icon at height 900 puts the clown at 600. One at 400 leaves too little room below, and he
    // stands at 410. The limit itself, 460, still counts as too little.
    guide.showGuideSprite({ windowCentre().x, iconLine > RoomForClown ? iconLine - 300 : iconLine + 10 });
    auto pressed = guide.onPress([&] { mapEventsShopItemAction(guide); });
    addCopy(guide, MainTopItemSprite::create(MainTopItem::MapEventsShop, pressed), guide.target());
    guide.showFinerSprite(guide.target() + Point { 14, 0 }, FromTheSide);
}

// --- The sea monster

// The battle screen fires its own cannon when this has ended.
static void showSeaMonsterCannon(GuideLayer& guide)
{
    guide.needs({ "AlertLayer/SeaMonster/SeaMonsterLayer.plist" });
    guide.setUp(0.7f, Item::Cannon);
    Point cannon = guide.target();
    guide.showGuideSprite({ windowCentre().x, cannon.y + 325 });
    // This press only ends the guide; unlike finishWith() it neither marks nor reports anything
    // here.
    auto pressed = guide.onPress([&] { guide.endGuide(true); });
    // Placed without addCopy(), so the sprite keeps its own anchor.
    put(SeaCannonItemSprite::create(seaMonsterData(), pressed, true)).on(guide.menu()).at(cannon);
    guide.showArrowSprite(cannon + Point { 0, 170 });
}

// --- What a panel over a tab shows

static Node* bowlPicture(FishbowlID bowl)
{
    // The two kinds of bowl use different picture files, and each has its own scale to suit the
    // panel.
    return isMapEventsBowl(bowl) ? picture(FishbowlData::getSmallFileName(bowl)).scale(1.3f)
                                 : picture(FishbowlData::getFileNameStr(bowl)).scale(0.46f);
}

static void showBowls(GuideLayer& guide, GuidePanel& panel)
{
    guide.needs({ "MainMenu/AquariumLayer.plist" });
    // The previous bowl stands where the arrow starts, the one now in use where it ends.
    panel.show(bowlPicture(gameUser()->getLastFishbowlID()), bowlPicture(gameUser()->getFishbowlID()), 0);
}

static void showStoredFish(GuideLayer& guide, GuidePanel& panel)
{
    auto* fish = gameUser()->getFishDataInAllFishForID(guide.data()->getEventsFishID());
    // Made without a callback: the cell is there to be seen, not pressed.
    auto cell = put(FishItemSprite::create(fish, nullptr, FishItemFrom::Event)).scale(0.34f);
    panel.show(cell, picture("GuideAuqariumLayer/fishBtn.png"), 7);
}

static void showStoredDecoration(GuideLayer& guide, GuidePanel& panel)
{
    auto* decoration = gameUser()->getDecorationDataInAllForID(guide.data()->getMapEventsDecoID());
    auto sprite = put(DecorationSprite::create(decoration, false));
    // The scale is at most 0.34 and the height at most 120_px. A sprite 600_px high gets 0.2; one
    // of 200_px keeps 0.34. The height is read only if there is a sprite.
    if (sprite)
        sprite.scale(std::min(0.34f, 120_px / sprite->getContentSize().height));
    panel.show(sprite, picture("MainMenu/fishBtn.png"), 0);
}

// --- Guides that begin over a tab, with the clown and an arrow or with a panel

struct TabGuide {
    GuideKind kind;
    MainBottomItemType tab;
    // Reported when the copy of the tab is pressed.
    Item pressed;
    // Handed to setUp() when the guide begins.
    Item end;
    // On the tab's screen. Without it the press is the guide's last.
    void (*goOn)(GuideLayer&);
    // If set, the row is shown with a panel, and goOn is not looked at.
    void (*fillPanel)(GuideLayer&, GuidePanel&) = nullptr;
};

// The first row of a kind wins. A kind listed among the scripts in runScript() would never get as
// far as this table.
static constexpr TabGuide TabGuides[] {
    { GuideKind::FirstFish, MainBottomItemType::FishShop, Item::FirstFishTab, Item::None, showFirstFishCell },
    { GuideKind::Decorations, MainBottomItemType::FishShop, Item::DecorationsTab, Item::None, nullptr },
    { GuideKind::MiniGame, MainBottomItemType::MiniGames, Item::MiniGamesTab, Item::MiniGamesTab, showFirstMiniLevel },
    { GuideKind::SecondFish, MainBottomItemType::FishShop, Item::SecondFishTab, Item::None, nullptr },
    { GuideKind::MapEventsBowl, MainBottomItemType::Fishbowls, Item::MapEventsBowlsTab, Item::MapEventsBowlsTab,
        showMapEventsBowlCard },
    { GuideKind::Fishbowls, MainBottomItemType::Fishbowls, Item::FishbowlsTab, Item::FishbowlsTab, nullptr, showBowls },
    { GuideKind::NoRoomForFish, MainBottomItemType::FishShop, Item::NoRoomFishTab, Item::FishbowlsTab, nullptr,
        showStoredFish },
    { GuideKind::NoRoomForDecoration, MainBottomItemType::FishShop, Item::DecorationsTab, Item::DecorationsTab, nullptr,
        showStoredDecoration },
};

static void showTabGuide(GuideLayer& guide, const TabGuide& row)
{
    guide.setUp(Dim, row.end);
    guide.showGuideSprite(inWindow(0.5f, 0.3f));
    // The row is held by reference too, which works because the rows are static and outlast any
    // guide.
    addTabCopy(guide, row.tab, [&] {
        removeCopy(guide);
        if (!row.goOn)
            return finishWith(guide, row.pressed);
        // With a next step to come, the press is only reported. Marking the guide done is left to
        // the later steps.
        guide.report(row.pressed);
        row.goOn(guide);
    });
    Point tab = MainBottomLayer::tabPlace(row.tab);
    // The arrow stands at 2.7 times the height of the tab: for a tab at 50 that is 135.
    guide.showArrowSprite({ tab.x, 2.7f * tab.y });
}

static void showPanelGuide(GuideLayer& guide, const TabGuide& row)
{
    guide.setUp(Dim, row.end);
    // There are two ways out of a panel guide, this button and the tab below. Both mark it done
    // before they report, but they report different items.
    auto* panel = GuidePanel::create(guide.text(), guide.onPress([&] {
        guide.markDone();
        guide.reportEnd(Item::Confirmed);
        guide.endGuide(true);
    }));
    row.fillPanel(guide, *panel);
    guide.addPanel(put(panel).at(MainBottomLayer::tabPlace(row.tab).x, 110_px), GuidePanel::ShowTime);
    addTabCopy(guide, row.tab, [&] { finishWith(guide, row.pressed); });
}

// --- All of them

static void runScript(GuideLayer& guide)
{
    static constexpr std::pair<GuideKind, void (*)(GuideLayer&)> Scripts[] = {
        { GuideKind::Welcome, showNewUserWelcome },
        { GuideKind::Play, showHomePlayGame },
        { GuideKind::Cannon, showSeaMonsterCannon },
        { GuideKind::MapEventsShop, showMapEventsShop },
    };
    // Kinds with a script of their own are tried first, then the rows for the tabs. A kind found
    // in neither shows nothing.
    for (auto [id, script] : Scripts) {
        if (id == guide.kind())
            return script(guide);
    }
    if (auto* row = std::ranges::find(TabGuides, guide.kind(), &TabGuide::kind); row != std::end(TabGuides))
        row->fillPanel ? showPanelGuide(guide, *row) : showTabGuide(guide, *row);
}

// The assignment runs during static initialisation and is what makes these guides reachable. The
// constant itself is never read.
[[maybe_unused]] static const auto handedIn = GuideLayer::checkShowGuideLayer = runScript;
