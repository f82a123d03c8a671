/*
 * Registers the hub, some of its pieces and the popups about settings, rating and quitting. The
 * hub's entry works through shared data: it prepares the bowl, starts events and books gains
 * there, and creates the hub last so that it finds them. The pieces are placed by hand over the
 * bowl, while the popups go through opened().
 */
#include "data/GameUser.h"
#include "data/events/CollectionData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "hub/MainMenuLayer.h"
#include "hub/settings/LanguageLayer.h"
#include "hub/settings/QuitLayer.h"
#include "hub/settings/RateUsLayer.h"
#include "hub/settings/SettingLayer.h"
#include "shell/root/GameBGLayer.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"

using namespace gallery;
using namespace quorvane;
using namespace stage;

// Starts both events from nothing. Each reset comes before the status and the cool time, which it
// could otherwise wipe out again. The Penguin is ended before the user checks whether it is
// enabled, so that the check sees the new state.
static void runCollectionAndPass()
{
    auto* collection = collectionData();
    collection->resetAllData();
    collection->setForceOver(false);
    collection->setCollectionStatus(CollectionStatus::Running);
    collection->setCollectionCoolTime();
    // The Penguin hands over to it.
    penguinData()->setPenguinStatus(PenguinStatus::Ended);
    penguinData()->setForceOver(true);
    gameUser()->checkPenguinAdventureEnable();
    auto* pass = oceanPassData();
    pass->resetAllData();
    pass->setForceOver(false);
    pass->setOceanPassStatus(OceanPassStatus::Running);
    pass->setOceanPassCoolTime();
}

static Entry hub("MainMenuLayer",
    "the hub; SUBJECT 1: after a won level, 2: the fish are fed up, 3: the other events run", "month", [] {
        auto* user = gameUser();
        showOffBowl();
        // True for 1 and 3. Subject 1 needs the events running too, because the gains booked below
        // belong partly to them.
        if (number(0) % 2)
            runCollectionAndPass();
        if (number(0) == 1) {
            user->addGoldChangeNum(180);
            collectionData()->addTargetAddNum(6);
            collectionData()->setCollectionMultipleNum(3);
            oceanPassData()->addTargetAddNum(2);
            penguinData()->addTempDiceAddNum(2);
            seaMonsterData()->addTempBombNum(15);
            mapEventsData()->addTempCrystalNum(5);
        } else if (number(0) == 2) {
            // Needs the bowl chosen by showOffBowl() above, so that the feeding ends for the fish
            // on show.
            user->feedingFishEnd();
        }
        return GameBGLayer::create();
    });

static Entry icons("MainTopItemSprite", "the icon of every event", "month", [] {
    auto* root = overBowl();
    using enum MainTopItem;
    // Four icons make a row, 110 apart: the first is 165 left of the centre and the fourth 165
    // right of it. The fifth, EndlessTreasure, has i = 4 and so starts the second row, 120 lower.
    for (int i = 0; auto item : { OceanPass, Penguin, SeaMonster, MapEventsShop, EndlessTreasure, Frog, SpecialSale }) {
        put(MainTopItemSprite::create(item, nullptr))
            .on(root, 1)
            .at(windowCentre() + Point { 110.0f * float(i % 4) - 165, -120.0f * float(i / 4) });
        ++i;
    }
    return root;
});

static Entry bonus("CollectionBonusSprite", "a step's reward, which its multiplier jumps onto", [] {
    // The subject is cast to the bonus type, 1 without one.
    auto reward = put(CollectionBonusSprite::create(CollectionBonusType(number(1)), 120)).at(windowCentre());
    reward->setBonusMultipleNum(3);
    reward->showLightAnimation();
    reward->showMultipleLabelAction(0.2f);
    reward->startMultipleClaimAction(1.5f);
    return overBowl(reward);
});

static Entry settings("SettingLayer", "sound, switches and links", [] { return opened(SettingLayer::create()); });
static Entry languages("LanguageLayer", "the list of languages", [] { return opened(LanguageLayer::create()); });
static Entry rating("RateUsLayer", "one to five stars; SUBJECT is the one chosen", [] {
    auto* popup = RateUsLayer::create();
    // The star count rises only at star items, since the cast is tested before it; other children
    // of the menu don't shift it. With subject 2 the second star is activated before the popup is
    // shown; 0 matches none, as the count starts at 1.
    for (int star = 0; auto& child : popup->menu()->children()) {
        if (auto* item = as<RateUsStarItem>(child.get()); item && ++star == number(0))
            item->activate();
    }
    return opened(popup);
});
static Entry quit("QuitLayer", "before the game ends", [] { return opened(QuitLayer::create()); });
