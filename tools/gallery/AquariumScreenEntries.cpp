/*
 * Registers the aquarium's screens, popups and buttons with the gallery, as one Entry object with
 * a name, a description and a function that builds the picture. Such a function first brings the
 * player's record into the state to be shown, then creates the screen and hands it over through
 * opened() or overBowl(). The order matters, since many of the screens are created without being
 * told what to show and can know it just from that record. Where a picture needs a tap, after()
 * delays it until the screen has been opened. number() picks the variant within an entry.
 */
#include "aquarium/DecorationSprite.h"
#include "aquarium/FeedFishVideoLayer.h"
#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/bowls/AquariumSprite.h"
#include "aquarium/bowls/BowlCard.h"
#include "aquarium/bowls/ChangeAquariumLayer.h"
#include "aquarium/bowls/NewStarsLayer.h"
#include "aquarium/fishshop/BuyDecorationsLayer.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "aquarium/fishshop/CommonLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/fishshop/SeashellsHelpLayer.h"
#include "aquarium/fishshop/SquareSprites.h"
#include "aquarium/sale/SaleFishItemSprite.h"
#include "aquarium/sale/SaleFishLayer.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "aquarium/unlocks/EventsFishUnlockLayer.h"
#include "aquarium/unlocks/FishUnlockLayer.h"
#include "aquarium/unlocks/UniqueFishUnLockLayer.h"
#include "data/GameUser.h"
#include "kit/Words.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"
#include "tools/gallery/Poking.h"

#include <ranges>

using namespace quorvane;
using namespace stage;

namespace gallery {
namespace {

// Brings the bowl to its next star, as a purchase would.
void earnStar(FishbowlData* bowl)
{
    // Ten points more than the star still lacks, so that the sum goes past the mark and does not
    // merely touch it.
    bowl->addLastAddExpNum(bowl->getCurStarRemainExpNum() + 10);
    bowl->checkForceUserWaittingAction();
    bowl->setLastStarNum(false);
}

// The remainder chooses the tab and the size of the number the end of its list: 4 is tab 1,
// scrolled.
Entry fishShop("FishShopLayer", "fish and decorations for sale: tab 0, 1 or 2; 3, 4, 5: their ends", "month", [] {
    gameUser()->addSaveFishNum(EventsFish, 2);
    auto* shop = FishShopLayer::create(true, FishShopSelectedType(number(0) % 3));
    if (number(0) >= 3)
        shop->list()->scroller()->setContentOffset({ 0, 0 }, false);
    return opened(shop);
});

// Here the number is the tab itself, without the remainder, so there are no scrolled variants.
Entry lockedCells("FishItemSprite", "the shop of a new player; with 2, its decorations",
    [] { return opened(FishShopLayer::create(true, FishShopSelectedType(number(0)))); });

Entry rareFish("UniqueFishLockNode", "the shop's tab of unique fish, before it has any",
    [] { return opened(FishShopLayer::create(true, FishShopSelectedType::Rare)); });

Entry buyFish("BuyFishLayer", "buys the fish of that number", "month",
    [] { return opened(BuyFishLayer::create(number(5), false)); });

Entry buyDecoration("BuyDecorationsLayer", "buys the decoration of that number", "month",
    [] { return opened(BuyDecorationsLayer::create(number(5))); });

// The number is cast straight to the type of notice, so it has to be one of those described.
Entry notice("CommonLayer", "1: not enough gold, 2: no room for a fish, 3: nor for a decoration",
    [] { return opened(CommonLayer::create(CommonLayerType(number(2)))); });

Entry shells("SeashellsHelpLayer", "what shells are for", [] { return opened(SeashellsHelpLayer::create()); });

Entry crystalCells("FishSquareItemSprite", "the cells of the map events' shop", [] {
    auto* menu = Menu::create();
    // Nine places in three rows around the middle: 0 is at (-135, 158), 4 at the centre and 8 at
    // (135, -158).
    auto place = [](int i) { return Point { 135.0f * float(i % 3 - 1), 158.0f * float(1 - i / 3) }; };
    for (int i = 0; i < 6; ++i)
        put(FishSquareItemSprite::create(gameUser()->getFishDataInAllFishForID(MapEventsFish + i), nullptr))
            .on(menu)
            .at(place(i));
    // The fish fill places 0 to 5, which leaves the bottom row, 6 to 8, for the decorations.
    for (int i = 0; i < 3; ++i)
        put(DecSquareItemSprite::create(gameUser()->getDecorationDataInAllForID(MapEventsDecoration + i), nullptr))
            .on(menu)
            .at(place(6 + i));
    return overBowl(menu);
});

// One number moves both previews along: with 2 they show the third fish and the third decoration,
// counted from the first ids of the map events. They stand 198 above and below a height of 400.
Entry crystalPreviews("FishSquareSprite", "the previews of the map events' shop; with a number, of the next ones", [] {
    auto* both = Node::create();
    put(FishSquareSprite::create(gameUser()->getFishDataInAllFishForID(MapEventsFish + number(0))))
        .on(both)
        .at(240, 598);
    put(DecSquareSprite::create(gameUser()->getDecorationDataInAllForID(MapEventsDecoration + number(0))))
        .on(both)
        .at(240, 202);
    return overBowl(both);
});

Entry fishUnlock("FishUnlockLayer", "the fish of that number has come to the shop; below 0, the decoration", [] {
    int id = number(3);
    // The sign chooses the kind and the rest is the id, so -8 is decoration 8. Zero counts as a
    // fish.
    return opened(
        FishUnlockLayer::create(std::abs(id), id < 0 ? FishUnlockLayerType::Decoration : FishUnlockLayerType::Fish));
});

Entry eventsFish("EventsFishUnlockLayer", "an event has given a fish",
    [] { return opened(EventsFishUnlockLayer::create(number(EventsFish))); });

Entry uniqueFish("UniqueFishUnLockLayer", "the shop sells fish for shells now", "week",
    [] { return opened(UniqueFishUnLockLayer::create()); });

Entry feeding("FeedFishVideoLayer", "feeding at once, for a video", "week", [] {
    gameUser()->feedingFishEnd();
    return opened(FeedFishVideoLayer::create());
});

Entry bowls("AquariumLayer", "the bowls to choose from; with 1, those of the map events", "month",
    [] { return opened(AquariumLayer::create(FishbowlType(number(0)))); });

Entry lockedBowls("AquariumNode", "a new player taps a locked bowl; with 1, that of the map events", [] {
    auto* bowls = AquariumLayer::create(FishbowlType(number(0)));
    // Waits until the list has been opened before it looks for the cards. Among the ordinary bowls
    // it taps the second card, among those of the map events the first.
    return after(0.2, opened(bowls), [=] { all<BowlCard>(bowls).at(number(0) ? 0 : 1)->activate(); });
});

Entry bowlButton("AquariumSprite", "the bowl's button gains so much experience; 0: its tip, -1: with all stars", [] {
    auto* record = gameUser()->getInUseFishbowlData();
    // The test of the number is part of the loop's condition, so stars are earned just for a
    // number below 0. It happens before the button is created, which therefore starts out with
    // them.
    for (int star = 0; number(70) < 0 && star < 3; ++star)
        earnStar(record);
    // At the corner of the screen, so that the button's place below can be given in screen
    // coordinates.
    auto menu = put(Menu::create()).at(0, 0);
    auto bowl = put(AquariumSprite::create(nullptr, gameUser()->getFishbowlID()))
                    .on(menu)
                    .at(176_px, windowSize().height - notched(96_px, 126_px));
    // Both 0 and numbers below it end with the tip, half a second after the button is there.
    if (number(70) <= 0) {
        bowl.run(sequence(wait(0.5), call([=] { bowl->showGetStarTipsSp(); })));
    } else {
        // The experience has to be on the record before the button is asked to show the gain.
        record->addLastAddExpNum(number(70));
        bowl->checkForceUserWaittingAction();
        bowl->checkShowAquariumAddAction(windowCentre());
    }
    return overBowl(menu);
});

Entry newStar("NewStarsLayer", "a second star for the bowl of that number; below 0, the bowl that it unlocks", [] {
    // The sign is dropped here and used again at the end, where a number below 0 dismisses the
    // popup after a moment. NewStarsLayer::create() takes no id, so the bowl has to be made the
    // current one first.
    gameUser()->setFishbowlID(std::abs(number(1)));
    auto* bowl = gameUser()->getInUseFishbowlData();
    bowl->setFishbowlStatus(FishbowlStatus::Open);
    // Twice, because the entry shows the second star.
    earnStar(bowl);
    earnStar(bowl);
    gameUser()->checkAquariumStarLevel();
    auto* popup = NewStarsLayer::create();
    return number(1) < 0 ? after(1.5, opened(popup), [=] { popup->newStarsLayerDismiss(); }) : opened(popup);
});

Entry moved("ChangeAquariumLayer", "the player has moved to the bowl of that number", [] {
    // ChangeAquariumLayer::create() takes no id either, so the move has to be made before it.
    gameUser()->setFishbowlID(number(2));
    return opened(ChangeAquariumLayer::create());
});

Entry sale("SaleFishLayer", "a bowl's fish, to store or sell; so many of the last ones are chosen, below 0 sold", [] {
    // A mixture from the different ranges of ids, with fish 2 twice to show two of a kind. They
    // have to be in the bowl before the list is created.
    for (FishID id : { 1, 2, 2, 5, 9, 12, 17, 24, RareFish, RareFish + 6, EventsFish, MapEventsFish })
        gameUser()->addNewFishToFishbowl(id);
    auto* list = SaleFishLayer::create(gameUser()->getFishbowlID());
    return after(0.2, opened(list), [=] {
        // Goes backwards from the last fish. A number beyond the size of the list simply chooses
        // all of them.
        for (auto* fish : all<SaleFishItemSprite>(list) | std::views::reverse | std::views::take(std::abs(number(0))))
            fish->activate();
        // With -3 the last three are chosen and, a second later, sold. The pause leaves the choice
        // visible before the sale starts.
        if (number(0) < 0)
            after(1, list, [=] { list->startSaleFishAction(); });
    });
});

Entry confirmation("SaleTipsLayer", "1: sell fish, 2: store them, 3: sell a decoration", [] {
    gameUser()->addNewDecorationToFishbowl(8);
    auto type = SaleTipsType(number(1));
    // Storing brings no gold and passes 0, while both sales pass 2450; the 20 goes just with the
    // sale of fish.
    return opened(SaleTipsLayer::create(type, type == SaleTipsType::StoreFish ? 0 : 2450, 203, 4,
        type == SaleTipsType::SellFish ? 20 : 0, DecorationSprite::FirstTag + 1));
});

}
}
