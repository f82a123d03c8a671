/*
 * Plays the timed events and the mini games through their states: when each opens, what its steps
 * pay, when it closes and what follows. The fixture sets up a small configuration, win() raises
 * the number of won games that opens events, and pass() moves the clock. Much of the driving is
 * done by the checks themselves: asking whether an event is open can also start or end it, so the
 * order of questions in a test matters. Ocean pass and penguin are linked, as the end of one
 * starts the other.
 */
#include "data/Days.h"
#include "data/events/CollectionData.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "data/minigames/MiniGameData.h"
#include "data/tutorial/GuideMark.h"
#include "tests/support/Data.h"

#include <gmock/gmock.h>
#include <map>

using stage::Ref;
using testing::ElementsAre;

namespace {

class Events : public Data {
protected:
    Events()
    {
        // Small enough to follow by hand: the ocean pass has three steps of 2, 3 and 4 fish cakes,
        // then a fourth entry without a target that holds just a gold card reward.
        configure({
            { "EventsFishCfgDic", rows("FishID", 2001, 2003, {}) },
            { "MapFishBowlConfigDic", rows("FishbowlID", 1001, 1002, { { "StarExpNum1", 1 } }) },
            { "OceanPassConfig",
                rows({
                    { { "OceanPassItemID", 1 }, { "TargetFishCakeNum", 2 }, { "GoldNum", 100 } },
                    { { "OceanPassItemID", 2 }, { "TargetFishCakeNum", 3 }, { "GoldNum", 100 } },
                    { { "OceanPassItemID", 3 }, { "TargetFishCakeNum", 4 }, { "ShellNum", 5 } },
                    { { "OceanPassItemID", 4 }, { "GoldCardGoldNum", 3000 } },
                }) },
            { "EndlessTreasureConfig",
                rows({ { { "EndlessTrID", 1 }, { "EndlessTrType", 1 } },
                    { { "EndlessTrID", 2 }, { "EndlessTrType", 2 } },
                    { { "EndlessTrID", 3 }, { "EndlessTrType", 3 } } }) },
        });
        receiveServerTime();
    }

    static void win(int games = 1)
    {
        // Counts down to 0, so games must not be negative.
        while (games--)
            gameUser()->addPlaySuccessNum();
    }
};

}

TEST_F(Events, OpenOneAfterTheOther)
{
    auto* user = gameUser();
    std::map<std::string, int> opened;
    for (int games = 0; games < 60; ++games) {
        // The frog and the treasure are started by these two calls; the checks below don't do it
        // for them.
        user->checkResetAllFrogData();
        user->checkEndlessTreasureStart();
        std::pair<const char*, bool> open[] = {
            { "frog", user->checkTreasureFrogEnable() },
            { "endless treasure", user->checkEndlessTreasureEnable() },
            { "sea monster", user->checkSeaMonsterAvaiable() },
            { "collection", user->checkCollectionEnable() },
            { "ocean pass", user->checkOceanPassEnable() },
            { "penguin", user->checkPenguinAdventureEnable() },
            { "map events", user->checkMapEventsAvaiable() },
        };
        for (auto [event, isOpen] : open) {
            // emplace() keeps the first entry of an event, so the map holds the number of games at
            // which it was first open.
            if (isOpen)
                opened.emplace(event, games);
        }
        // Won after the checks, so that games equals the number of wins while they run.
        win();
    }
    // The player's level, by which map events open, is one ahead of the games won.
    EXPECT_EQ(opened,
        (std::map<std::string, int> { { "frog", 6 }, { "endless treasure", 9 }, { "sea monster", 13 },
            { "collection", 16 }, { "ocean pass", 21 }, { "map events", 49 } }));
}

TEST_F(Events, OceanPassAndPenguinTakeTurns)
{
    auto* user = gameUser();
    auto* pass = oceanPassData();
    auto* penguin = penguinData();
    win(21);
    EXPECT_TRUE(user->checkOceanPassEnable());
    pass->setOceanPassStatus(OceanPassStatus::Running);
    // A level pays into the one of the two that runs and gives nothing for the other.
    EXPECT_EQ(user->getOceanPassBonusForLevel(LevelType::DrawThree), 3);
    EXPECT_EQ(user->getPenguinBonusForForLevel(LevelType::DrawThree), 0);

    // The local variable pass hides the fixture's function, hence this->.
    this->pass(Week - 1);
    EXPECT_TRUE(user->checkOceanPassEnable());
    this->pass(1);
    EXPECT_FALSE(user->checkOceanPassEnable());
    // The end of the ocean pass has told the penguin to start, but it doesn't count as open until
    // its status is New.
    EXPECT_EQ(penguin->getPenguinStatus(), PenguinStatus::ForcedStart);
    EXPECT_FALSE(user->checkPenguinAdventureEnable());
    // As the hub presents it.
    penguin->setPenguinStatus(PenguinStatus::New);
    EXPECT_TRUE(user->checkPenguinAdventureEnable());
    EXPECT_EQ(user->getPenguinBonusForForLevel(LevelType::DrawThree), 2);
    EXPECT_FALSE(user->checkOceanPassEnable());

    this->pass(Week);
    // The penguin's week has to be found over before the ocean pass gets its turn again.
    EXPECT_FALSE(user->checkPenguinAdventureEnable());
    EXPECT_TRUE(user->checkOceanPassEnable());
    EXPECT_EQ(pass->getOceanPassStatus(), OceanPassStatus::Start);
}

TEST_F(Events, FishCakesFillOneStepAfterTheOther)
{
    auto* user = gameUser();
    auto* pass = oceanPassData();
    win(21);
    user->checkOceanPassEnable();
    pass->setOceanPassStatus(OceanPassStatus::Running);

    // Of these 6 cakes the first step takes 2 and leaves 4. The second takes 3 and leaves 1, so
    // the third has 1 of 4 and is filled by the 3 added later.
    pass->addTargetAddNum(6);
    EXPECT_TRUE(pass->checkSingleCollectionDone());
    EXPECT_EQ(pass->getSingleCollectionNum(), 2);
    // Each step goes the same way: mark it completed, then move on with what is left over.
    pass->setCurOceanPassItemCompleted(true);
    EXPECT_TRUE(pass->checkExistFreeBonus());
    pass->checkDoNextCollection();
    EXPECT_EQ(pass->getCurOceanPassItemID(), 2);
    EXPECT_EQ(pass->getDisplayNum(), 3);
    EXPECT_EQ(pass->getTargetAddNum(), 1);
    pass->setCurOceanPassItemCompleted(true);
    pass->checkDoNextCollection();
    EXPECT_FALSE(pass->checkSingleCollectionDone());
    pass->addTargetAddNum(3);
    EXPECT_TRUE(pass->checkSingleCollectionDone());
    EXPECT_FALSE(pass->getOceanPassItemData(4)->getDidCompletedTarget());
    // The last step also opens the card that only a video pays.
    pass->setCurOceanPassItemCompleted(true);
    EXPECT_TRUE(pass->getOceanPassItemData(4)->getDidCompletedTarget());
    pass->checkDoNextCollection();
    EXPECT_EQ(pass->getOceanPassStatus(), OceanPassStatus::Filled);
    // Filled is not closed, as the rewards are still to be taken.
    EXPECT_TRUE(user->checkOceanPassEnable());

    // Steps 1 to 3 have a free and a gold card reward, and both are claimed here. The fourth needs
    // just its gold card.
    for (int id = 1; id <= 3; ++id) {
        pass->getOceanPassItemData(id)->setDidClaimBonus(true);
        pass->getOceanPassItemData(id)->setDidClaimGoldCardBonus(true);
    }
    EXPECT_TRUE(user->checkOceanPassEnable()) << "the last card is not taken yet";
    pass->getOceanPassItemData(4)->setDidClaimGoldCardBonus(true);
    EXPECT_FALSE(user->checkOceanPassEnable());
    // Taking the last reward hands over to the penguin at once, without waiting for the week to
    // end.
    EXPECT_EQ(penguinData()->getPenguinStatus(), PenguinStatus::ForcedStart);
}

TEST_F(Events, ThePenguinOffersTheHighestChestFirst)
{
    auto* penguin = penguinData();
    auto takeAll = [=] {
        std::vector<int> chests;
        // 0 means that no chest is waiting and ends the loop. Claiming a chest is what lets the
        // next lower one come up.
        while (int chest = penguin->checkBonusBoxType()) {
            chests.push_back(chest);
            penguin->setBonusDidClaim(chest);
        }
        return chests;
    };
    // The first chest takes 120 moves, so 119 bring nothing.
    penguin->addTotalMovesCount(119);
    EXPECT_THAT(takeAll(), ElementsAre());
    penguin->addTotalMovesCount(1);
    EXPECT_THAT(takeAll(), ElementsAre(1));
    // 120 + 1000 moves stop at 600. Chest 1 was taken before, so 4, 3 and 2 are left.
    penguin->addTotalMovesCount(1000);
    EXPECT_EQ(penguin->getTotalMovesCount(), 600);
    EXPECT_THAT(takeAll(), ElementsAre(4, 3, 2));
    // Taking more dice than there are stops at 0.
    penguin->addDiceNum(-5);
    EXPECT_EQ(penguin->getDiceNum(), 0);
}

TEST_F(Events, AReachedPrizeWaitsUntilTheWeekEnds)
{
    for (bool weekEnds : { false, true }) {
        // Each round has an object of its own, so no moves or claimed chests carry over from the
        // last.
        Ref<PenguinData> penguin = PenguinData::create();
        auto isOpen = [&] { return penguin->checkPenguinAvailabel(21); };
        // Asked once to start the event before moves are added.
        isOpen();
        penguin->addTotalMovesCount(600);
        for (PenguinBoxType chest : { 4, 3, 2, 1 }) {
            // Asked twice, as the first question must not end the event while a chest is waiting.
            EXPECT_TRUE(isOpen() && isOpen());
            ASSERT_EQ(penguin->checkBonusBoxType(), chest);
            // In the round where the week ends, chest 1 stays unclaimed, and the end itself has to
            // pay it: 500 gold and 5 shells. In the other all is claimed, and nothing more may be
            // paid.
            if (chest > 1 || !weekEnds)
                penguin->setBonusDidClaim(chest);
        }
        int gold = gameUser()->getGoldCoinsNum(), shells = gameUser()->getShellCoinsNum();
        pass(weekEnds ? Week : 0);
        isOpen();
        EXPECT_EQ(penguin->getPenguinStatus(), PenguinStatus::Ended);
        EXPECT_EQ(gameUser()->getGoldCoinsNum() - gold, weekEnds ? 500 : 0);
        EXPECT_EQ(gameUser()->getShellCoinsNum() - shells, weekEnds ? 5 : 0);
    }
    // Ended in the middle of a turn, and away until the week is over.
    penguinData()->checkPenguinAvailabel(21);
    penguinData()->addTotalMovesCount(119);
    // 119 counted moves and 1 of the unfinished turn make 120, enough for the first chest and its
    // 500 gold.
    penguinData()->addTempMoveTilesAddNum(1);
    int gold = gameUser()->getGoldCoinsNum();
    pass(Week);
    EXPECT_FALSE(penguinData()->checkPenguinAvailabel(21));
    EXPECT_EQ(gameUser()->getGoldCoinsNum() - gold, 500);

    auto* ocean = oceanPassData();
    ocean->checkOceanPassAvailable(21);
    ocean->setOceanPassStatus(OceanPassStatus::Filled);
    // A video reward that was reached but not taken must not hold the ocean pass open beyond its
    // week.
    ocean->getVideoOceanPassItemData()->setDidCompletedTarget(true);
    pass(Week);
    ocean->checkOceanPassAvailable(21);
    EXPECT_EQ(ocean->getOceanPassStatus(), OceanPassStatus::Ended);
}

TEST_F(Events, TheCollectionClimbsItsLadderAndChangesKind)
{
    // The steps go into the configuration as an array, so the rows are taken out of their
    // dictionary. Both kinds of collection share them.
    auto* items = stage::Array::create();
    for (const auto& entry :
        *rows("ItemID", 1, 18, { { "TargetNum", 10 }, { "BonusType", 2 }, { "BonusNum", 3 }, { "DoubleRate", 100 } }))
        items->add(entry.value);
    auto* both = rows("ActiveID", 1, 2, { { "DurationDay", 7 } });
    for (const auto& entry : *both)
        stage::as<stage::Dictionary>(entry.value.get())->set("CollectionItems", items);
    configure({ { "CollectionConfig", both } });

    auto* user = gameUser();
    auto* collection = collectionData();
    win(16);
    EXPECT_TRUE(user->checkCollectionEnable());
    collection->setCollectionStatus(CollectionStatus::Running);
    // 18 steps of 10 need 180, so 185 reach the end of the ladder with 5 to spare.
    collection->addTargetAddNum(185);
    std::vector<int> factors;
    // The status leaves Running after the last step, which ends the loop. Bonus and factor are
    // asked for before checkDoNextCollection() moves to another step.
    while (collection->getCollectionStatus() == CollectionStatus::Running) {
        ASSERT_TRUE(collection->checkSingleCollectionDone());
        EXPECT_EQ(collection->getBonusType(), CollectionBonusType::Shells);
        factors.push_back(collection->checkBonusMultipleNum());
        collection->checkDoNextCollection();
    }
    // The first reward is never doubled.
    EXPECT_EQ(factors.size(), 18u);
    // A DoubleRate of 100 leaves nothing to chance, so all but the first of the 18 are doubled.
    EXPECT_EQ(std::count(factors.begin(), factors.end(), 2), 17);
    EXPECT_EQ(factors[0], 1);

    // As the hub does when it has paid the last one.
    collection->resetAllData();
    collection->setCollectionStatus(CollectionStatus::Waiting);
    // Being done early doesn't bring the next kind sooner: it comes in the second that completes
    // the week.
    pass(Week - 1);
    EXPECT_FALSE(user->checkCollectionEnable());
    pass(1);
    EXPECT_TRUE(user->checkCollectionEnable());
    EXPECT_EQ(collection->getCurCollectionID(), Octopus);
    EXPECT_EQ(collection->getCollectionStatus(), CollectionStatus::Start);

    // A collection that is not finished in its week is followed by the next, too.
    EXPECT_TRUE(user->beginCollection());
    // 9 of 10 leaves even the first step open.
    collection->addTargetAddNum(9);
    pass(Week);
    EXPECT_TRUE(user->checkCollectionEnable());
    EXPECT_EQ(collection->getCurCollectionID(), Starfish);

    // Steps that a level has filled are paid after the week.
    EXPECT_TRUE(user->beginCollection());
    // 25 fills two steps of 10 and leaves 5. After the week the first finishStep() answers yes and
    // the second no.
    collection->addTargetAddNum(25);
    pass(Week);
    EXPECT_TRUE(user->checkCollectionEnable());
    EXPECT_TRUE(collection->finishStep());
    EXPECT_FALSE(collection->finishStep());
}

TEST_F(Events, ADefeatedSeaMonsterStaysAwayForItsWeek)
{
    auto* user = gameUser();
    auto* monster = seaMonsterData();
    // As the level screen does after a won level.
    auto winLevel = [=] {
        win();
        monster->setForceOver(false);
        // A won level adds bombs if the monster is there, and otherwise tries to bring one.
        if (user->checkSeaMonsterAvaiable())
            user->addSeaMonsterBomb(SeaMonsterData::getBonusBombNum(LevelType::DrawOne));
        else
            user->checkCanStartSeaMonster();
        return monster->getSeaMonsterStatus() == SeaMonsterStatus::Fighting;
    };
    win(12);
    EXPECT_TRUE(winLevel());
    // A battle begins with 20 bombs, and the won level adds 15.
    EXPECT_EQ(monster->getBombNum(), 35);
    EXPECT_EQ(monster->getBigPrizeFishID(), 2001);
    monster->addBoughtBombs(900);
    // More damage than there is life stops at 0.
    monster->addLifeNum(-20000);
    EXPECT_EQ(monster->getLifeNum(), 0);
    EXPECT_TRUE(user->checkSeaMonsterAvaiable());
    EXPECT_FALSE(winLevel());
    // The store's answer came late. The others were for the old battle.
    monster->addBoughtBombs(300);
    pass(Week - 1);
    EXPECT_FALSE(winLevel());
    // With the week over, the first win doesn't show a battle yet, but the second does.
    pass(1);
    EXPECT_FALSE(winLevel());
    EXPECT_TRUE(winLevel());
    EXPECT_EQ(monster->getLifeNum(), 10000);
    EXPECT_EQ(monster->getBombNum(), 20 + 300 + 15);

    // A bar stands for 100 life, rounded up: 9901 needs 100 bars, 9900 needs 99. Five colours
    // repeat, so 99 bars give colour 4 and 100 give 5. No bars give 5 as well.
    int bars[][3] = { { 10000, 100, 5 }, { 9901, 100, 5 }, { 9900, 99, 4 }, { 101, 2, 2 }, { 100, 1, 1 }, { 0, 0, 5 } };
    for (auto [life, count, colour] : bars) {
        EXPECT_EQ(SeaMonsterData::getLifeBarNum(life), count);
        EXPECT_EQ(SeaMonsterData::getLifeBarID(life), colour);
    }
}

TEST_F(Events, MapEventsGoFromBowlToBowl)
{
    auto* user = gameUser();
    auto* event = mapEventsData();
    win(49);
    std::vector<FishbowlID> bowls;
    std::vector<int> turns;
    for (int week = 0; week < 4; ++week) {
        EXPECT_TRUE(user->checkMapEventsAvaiable());
        event->setMapEventsStatus(MapEventsStatus::Running);
        bowls.push_back(user->getApportionMapEventsFishbowlID());
        turns.push_back(event->getLastMapEventsIndex());
        // 0 means that there is no bowl to win. A bowl that was handed over is owned, so the next
        // question answers 0.
        if (bowls.back())
            user->addMapEventsFishbowlDic(bowls.back());
        EXPECT_EQ(user->getApportionMapEventsFishbowlID(), 0);
        pass(Week);
        // The old week has to be found over before checkCanStartMapEvents() can begin the next.
        EXPECT_FALSE(user->checkMapEventsAvaiable());
        user->checkCanStartMapEvents();
    }
    // The last two weeks bring bowls that the player owns.
    EXPECT_THAT(bowls, ElementsAre(1001, 1002, 0, 0));
    // The turns keep alternating even when no bowl is left to win.
    EXPECT_THAT(turns, ElementsAre(0, 1, 0, 1));
    EXPECT_EQ(event->getStartMapEventsFishIndex(), 3001);
}

TEST_F(Events, TheFrogsLadderLastsADay)
{
    auto* user = gameUser();
    auto* frog = frogData();
    EXPECT_FALSE(user->checkTreasureFrogEnable());
    win(6);
    // Enough won games don't open the frog by themselves; checkResetAllFrogData() has to run
    // first.
    EXPECT_FALSE(user->checkTreasureFrogEnable());
    user->checkResetAllFrogData();
    EXPECT_TRUE(user->checkTreasureFrogEnable());
    for (double wait : { 60, 90, 120, 180, 240, 300, 300, 300, 300, 300, 300 }) {
        // The level goes up before the wait is set, as the wait grows with it: 60 seconds after
        // the first step, and 300 from the sixth on.
        frog->addNextLevel();
        frog->setNextVideoCoolTime();
        EXPECT_EQ(frog->getVideoCoolTime(), now + wait);
    }
    // The clock was ahead, and is right again.
    pass(-3600);
    // Left as it was, the end would now be 3900 seconds away. It has to be cut to the longest
    // wait, 300.
    EXPECT_LE(frog->getVideoCoolTime(), now + 300);
    pass(3600);
    frog->setLastLevel(9);
    frog->getAllBonus();
    // From level 9 on the ladder holds 9 shells and no gold. The whole ladder, taken at the end of
    // the test, holds 1470 gold and 14 shells.
    EXPECT_EQ(frog->getRemainShellNum(), 9);
    EXPECT_EQ(frog->getRemainGoldNum(), 0);
    EXPECT_FALSE(user->checkTreasureFrogEnable());

    // The new day comes after half a day, and a second before it the frog must still be closed.
    pass(Day / 2 - 1);
    user->checkResetAllFrogData();
    EXPECT_FALSE(user->checkTreasureFrogEnable());
    pass(1);
    user->checkResetAllFrogData();
    EXPECT_TRUE(user->checkTreasureFrogEnable());
    frog->getAllBonus();
    EXPECT_EQ(frog->getRemainGoldNum(), 1470);
    EXPECT_EQ(frog->getRemainShellNum(), 14);
}

TEST_F(Events, TheEndlessTreasureEndsAtMidnight)
{
    auto* user = gameUser();
    auto* treasure = endlessTreasureData();
    win(9);
    user->checkEndlessTreasureStart();
    // Half a day to midnight and six full days: the day of the start counts as one of the seven.
    EXPECT_EQ(treasure->getBonusCoolTime(), now + 6.5 * Day);
    EXPECT_TRUE(treasure->checkCurEndlessTrCellClaim());
    for (int cell = 2; cell <= 3; ++cell) {
        // A cell is unlocked and then made the current one, which is the cell that the claim check
        // looks at.
        treasure->getEndlessTrCellData(cell)->setCellStatus(EndlessTrCellStatus::Unlocked);
        treasure->addCurEndlessTrCellID();
        EXPECT_EQ(treasure->checkCurEndlessTrCellClaim(), cell != 2) << "the second cell wants a package";
    }
    FishID fish = treasure->getEndlessTrCellData(3)->getEventsFishID();
    EXPECT_EQ(fish, 2001);
    // Read again, as the fish has to stay the same once it was picked.
    EXPECT_EQ(treasure->getEndlessTrCellData(3)->getEventsFishID(), fish);
    EXPECT_EQ(treasure->getEndlessTrCellData(1)->getEventsFishID(), 0);

    treasure->setEndlessTrStatus(EndlessTrStatus::Over);
    // A treasure that is over stays closed until its end time, and then begins again at cell 1.
    user->checkEndlessTreasureStart();
    EXPECT_FALSE(user->checkEndlessTreasureEnable());
    pass(6.5 * Day);
    user->checkEndlessTreasureStart();
    EXPECT_TRUE(user->checkEndlessTreasureEnable());
    EXPECT_EQ(treasure->getCurEndlessTrCellID(), 1);

    // Saves may hold parts of a second.
    treasure->setBonusCoolTime(now + 0.5);
    DataSource::saveDataSource();
    restart();
    // The half second is dropped, not rounded up, so the end falls on now.
    EXPECT_EQ(endlessTreasureData()->getBonusCoolTime(), now);
}

TEST_F(Events, MiniLevelsNeedTheOneBeforeAndWonLevels)
{
    auto* mini = miniGameData();
    // Without the configuration progress stays where it is.
    mini->miniLevelSuccess();
    EXPECT_EQ(mini->getUnlockLevel(), 1);

    // Level 2 asks for 10 won games. Level 3 names no number and needs just level 2 beaten.
    configure({ { "MiniFishConfig",
        rows({ { { "GameID", 1 } }, { { "GameID", 2 }, { "UnlockLevel", 10 } }, { { "GameID", 3 } } }) } });
    win(9);
    mini->checkUnlockNextLevel();
    EXPECT_EQ(mini->getUnlockLevel(), 1);
    EXPECT_EQ(mini->getMiniLevelData(2)->getLevelStatus(), MiniLevelStatus::Locked);
    win(1);
    mini->checkUnlockNextLevel();
    EXPECT_EQ(mini->getUnlockLevel(), 2);
    EXPECT_TRUE(guideMark()->getMiniGameRedPoint());
    // Asked again with nothing changed, it must not run on to level 3.
    mini->checkUnlockNextLevel();
    EXPECT_EQ(mini->getUnlockLevel(), 2);
    // Beating 2 unlocks 3. Beating 3, even twice, must not count beyond the last level.
    for (int level : { 2, 3, 3 }) {
        mini->setPlayingLevelID(level);
        mini->miniLevelSuccess();
        EXPECT_EQ(mini->getUnlockLevel(), 3);
    }
}
