/*
 * Shows three seasonal events, the collection, the Ocean Pass and the Penguin, at a chosen point
 * of their course. The entries that depend on progress first bring the event's record there,
 * mostly through the helpers in month, and then create the screen from it. Two Penguin entries
 * also tap the board a second later. The help screens are created as they are.
 */
#include "events/collection/CollectionBonusLayer.h"
#include "events/collection/CollectionLayer.h"
#include "events/collection/CollectionMultipleLayer.h"
#include "events/oceanpass/OceanPassHelpLayer.h"
#include "events/oceanpass/OceanPassLayer.h"
#include "events/oceanpass/OceanPassRules.h"
#include "events/oceanpass/OceanPassUnlockLayer.h"
#include "events/penguin/PenguinBonusLayer.h"
#include "events/penguin/PenguinHelpLayer.h"
#include "events/penguin/PenguinLayer.h"
#include "events/penguin/PenguinUnlockLayer.h"
#include "stage/base/Clock.h"
#include "stage/base/Random.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"
#include "tools/gallery/Poking.h"
#include "tools/month/Seasons.h"

#include <limits>

using namespace gallery;
using namespace quorvane;
using namespace stage;

// The kinds take turns: the other one's cycle ended long ago.
static void collect(CollectionID kind)
{
    auto* record = collectionData();
    if (record->getCurCollectionID() == kind)
        return;
    // The cool time is set while the clock stands at 0, which puts it far in the past, and the
    // clock is put back at once. Cool time and status have to be set before the check, which goes
    // by the record.
    auto clock = setWallTime(0);
    record->setCollectionCoolTime();
    setWallTime(clock);
    record->setCollectionStatus(CollectionStatus::Waiting);
    record->checkCollectionAvailable(std::numeric_limits<int>::max());
}

static Entry collection(
    "CollectionLayer", "the collection at step SUBJECT, 1 to 18; below 0, of octopuses", "week", [] {
        // The sign picks the kind and the size the step: -7 is step 7 of the octopuses, 7 the same
        // step of the starfish.
        collect(number(7) < 0 ? Octopus : Starfish);
        month::startCollection(std::abs(number(7)));
        return opened(CollectionLayer::create());
    });
static Entry stepReward("CollectionBonusLayer", "a filled step pays: SUBJECT 1 gold, 2 shells twice", [] {
    auto type = CollectionBonusType(number(1));
    Point bar { windowSize().width - 40, windowSize().height - 110 };
    // SUBJECT is used twice, as the kind of prize and as the last argument: 1 pays 300 gold once,
    // 2 pays 7 shells twice.
    return opened(CollectionBonusLayer::create(type, type == CollectionBonusType::Gold ? 300 : 7, bar, number(1)));
});
static Entry turntable("CollectionMultipleLayer", "the turntable that multiplies a level's items; 1: octopuses", [] {
    collect(number(0) ? Octopus : Starfish);
    return opened(CollectionMultipleLayer::create());
});

static Entry passStart("OceanPassUnlockLayer", "the Ocean Pass has begun", "week", [] {
    month::startOceanPass();
    return opened(OceanPassUnlockLayer::create());
});
static Entry passHelp(
    "OceanPassHelpLayer", "how the Ocean Pass goes", [] { return opened(OceanPassHelpLayer::create()); });
static Entry pass("OceanPassLayer",
    "the track at step SUBJECT, 1 to 30, as five cakes arrive; below 0 none do; 0: its first view", "week", [] {
        int step = std::abs(number(12));
        // The pass starts at step 1 at the least. SUBJECT 0 differs from 1 by the two marks below,
        // which stay unset for a first view.
        auto* record = month::startOceanPass(std::max(step, 1));
        record->setDidDisplayAllBonus(step > 0);
        record->setDidDisplayHelp(step > 0);
        record->addTargetAddNum(number(12) < 0 ? 0 : 5);
        // At step 12 the free prizes 1 to 11 are claimed but the gold ones only up to 10, so the
        // gold prize of step 11 is still there to take.
        for (int id = 1; id < step; ++id) {
            claimFreePrize(record->getOceanPassItemData(id));
            if (id < step - 1)
                claimGoldCard(record->getOceanPassItemData(id));
        }
        return opened(OceanPassLayer::create());
    });

static Entry penguinStart("PenguinUnlockLayer", "the Penguin has begun", "week", [] {
    month::startPenguin();
    return opened(PenguinUnlockLayer::create());
});
static Entry penguinHelp("PenguinHelpLayer", "how the Penguin goes", [] { return opened(PenguinHelpLayer::create()); });
static Entry board(
    "PenguinLayer", "the board after SUBJECT moves; past 300 without dice, past 500 without videos", "week", [] {
        int moves = number(170);
        auto* record = month::startPenguin(moves);
        // Adding the negative of what is there leaves no dice. After 350 moves the dice are gone
        // but videos remain; after 501 both are used up.
        if (moves > 300)
            record->addDiceNum(-record->getDiceNum());
        record->setVideosCount(moves > 500 ? PenguinVideos : 1);
        return opened(PenguinLayer::create(moves == 0));
    });
static Entry landing("PenguinTile", "a roll takes the penguin to tile SUBJECT, 1 to 24, in one hop", "week", [] {
    auto* record = month::startPenguin();
    // The penguin stands one tile before its goal, as the roll will be a one. SUBJECT 1 gives 0
    // here, which aroundTheBoard brings onto the board.
    record->setTileIndex(aroundTheBoard(number(19) - 1));
    // A few ones in a row: others draw numbers too.
    auto loadDie = [record] {
        // Seeds are tried from 1 upwards until one gives four ones in a row. The trial uses those
        // draws up, so the same seed is set again and the ones are still to come.
        auto isOne = [record] { return record->diceRandomMovesNum() == 1; };
        unsigned seed = 0;
        do
            seedRandom(++seed);
        while (!(isOne() && isOne() && isOne() && isOne()));
        seedRandom(seed);
    };
    Node* screen = opened(PenguinLayer::create(false));
    return tapped(1, screen, [=] {
        // The die is loaded when the button is looked up for the tap. Done earlier, the running
        // screen could use up the ones before the roll.
        loadDie();
        return showing(screen, "PenguinLayer/dice_Btn.png");
    });
});
static Entry chestTip("PenguinBoxSprite", "chest SUBJECT, 1 to 4, is tapped and tells what it holds", "week", [] {
    month::startPenguin();
    Node* screen = opened(PenguinLayer::create(false));
    return tapped(1, screen, [=] { return showing(screen, format("PenguinLayer/box%d.png", number(4))); });
});
static Entry chest("PenguinBonusLayer", "chest SUBJECT, 1 to 4, opens", "week",
    [] { return opened(PenguinBonusLayer::create(number(1))); });
