/*
 * The player's aquarium data is tested without any scene: experience and stars of a bowl, places
 * for fish and decorations, what levels unlock, event fish, stored fish and feeding times. The
 * fixture supplies a small configuration whose numbers the tests count on. Changes go through the
 * user's data, and experience is first collected in a bowl and then added to its total in a
 * separate step. Bowl 99 has no configuration and shows what happens without limits.
 */
#include "data/aquarium/FeedFishData.h"
#include "data/aquarium/FishbowlData.h"
#include "data/tutorial/GuideMark.h"
#include "tests/support/Data.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

class Aquarium : public Data {
protected:
    Aquarium()
    {
        // A call with a first and a last ID gives all rows between them the same values. The kinds
        // of fish keep to separate ranges: plain from 1, rare from 1001, events from 2001 and map
        // events from 3001.
        configure({
            { "FishConfig",
                rows({ { { "FishID", 1 }, { "UnlockLevel", 1 }, { "Price", 75 }, { "BonusExpNum", 10 } },
                    { { "FishID", 2 }, { "UnlockLevel", 3 } } }) },
            { "RareFishConfigDic", rows("FishID", 1001, 1005, { { "UnlockFishbowlID", 2 } }) },
            { "EventsFishCfgDic", rows("FishID", 2001, 2003, { { "BonusExpNum", 60 } }) },
            { "MapEventsFishCfgDic", rows("FishID", 3001, 3006, {}) },
            { "FishbowlConfig",
                rows("FishbowlID", 1, 3,
                    { { "FishMaxCapacity", 16 }, { "StarExpNum1", 100 }, { "StarExpNum2", 200 }, { "StarExpNum3", 300 },
                        { "UnlockStarNum", 1 } }) },
            { "MapFishBowlConfigDic", rows("FishbowlID", 1001, 1002, { { "StarExpNum1", 100 } }) },
            { "DecorationConfig", rows("DecorationID", 1, 2, { { "UnlockLevel", 2 }, { "BonusExpNum", 5 } }) },
        });
    }

    static void gain(int experience, FishbowlID id = 1)
    {
        auto* bowl = gameUser()->getFishbowlDataForKey(id);
        // Collected experience counts for stars once it has been added to the total.
        bowl->addLastAddExpNum(experience);
        bowl->addTotalExpNum();
    }
    static void reachLevel(int level)
    {
        while (gameUser()->getPlaySuccessNum() < level)
            gameUser()->addPlaySuccessNum();
    }
};

}

TEST_F(Aquarium, StarsComeWithExperience)
{
    auto* bowl = gameUser()->getInUseFishbowlData();
    struct {
        int gain, stars, left;
        float nextBar;
    } steps[] = { { 99, 0, 1, 99 }, { 1, 1, 200, 0 }, { 100, 1, 100, 50 }, { 99, 1, 1, 99.5f }, { 1, 2, 300, 0 },
        { 300, 3, 0, 100 }, { 50, 3, 0, 100 } };
    for (auto step : steps) {
        gain(step.gain);
        EXPECT_EQ(bowl->getStarsNum(), step.stars) << bowl->getTotalExpNum();
        EXPECT_EQ(bowl->getCurStarRemainExpNum(), step.left) << bowl->getTotalExpNum();
        EXPECT_FLOAT_EQ(bowl->getCurStarPercentage(true), step.nextBar) << bowl->getTotalExpNum();
    }

    // A bowl that the configuration lacks.
    gain(50, 99);
    EXPECT_EQ(gameUser()->getFishbowlDataForKey(99)->getStarsNum(), 0);
    EXPECT_EQ(gameUser()->getFishbowlDataForKey(99)->getCurStarRemainExpNum(), 0);
}

TEST_F(Aquarium, ANewStarIsShownOnceAndOpensABowl)
{
    auto* user = gameUser();
    auto* bowl = user->getInUseFishbowlData();
    // Collected but not added by the test. The check in the next line finds that a star is due.
    bowl->addLastAddExpNum(250);
    EXPECT_TRUE(bowl->checkForceUserWaittingAction());
    // One bowl at each count.
    EXPECT_EQ(user->getFishbowlDataForKey(3)->getFishbowlStatus(), FishbowlStatus::Locked);
    // Until the star has been shown, this bar stays full for the old star. Afterwards it shows the
    // rest, 250 - 100 = 150 of 200, which is 75.
    EXPECT_EQ(bowl->getCurStarPercentage(false), 100);
    EXPECT_EQ(user->getAquariumStarLevel(), 1);
    EXPECT_EQ(user->getNewUnlockFishbowID(), 2);
    EXPECT_TRUE(guideMark()->getAquariumRedPoint());

    // Marks the star as shown, which also lets bowl 3 move on from being locked.
    user->checkAquariumStarLevelLawful();
    EXPECT_EQ(bowl->getDidDisplayStarIndex(), 1);
    EXPECT_EQ(bowl->getCurStarPercentage(false), 75);
    EXPECT_FALSE(bowl->checkForceUserWaittingAction());
    EXPECT_EQ(user->getFishbowlDataForKey(3)->getFishbowlStatus(), FishbowlStatus::NotYetAnnounced);
}

TEST_F(Aquarium, FishTakeTheFirstFreePlace)
{
    auto* user = gameUser();
    auto* bowl = user->getInUseFishbowlData();
    for (int i = 0; i < 4; ++i)
        user->addFishToFishbowl(1);
    EXPECT_EQ(bowl->getLastAddExpNum(), 40);
    bowl->removeFishDataForKey(3);
    // The gap at 3 is filled before place 5 is used.
    EXPECT_EQ(user->addFishToFishbowl(2001)->getFishRankIndex(), 3);
    EXPECT_TRUE(bowl->getIsOwnedEventsFish());
    EXPECT_TRUE(user->checkEventsFishDidClaim(2001));
    // Adding returns null when the bowl is full, here at its capacity of 16.
    while (user->addFishToFishbowl(1)) { }
    EXPECT_EQ(bowl->getAllFishCounts(), 16);

    // The scene shows 15; the others wait their turn.
    for (int slot = 1; slot <= 15; ++slot)
        bowl->removeRandomFishForIndex(slot);
    EXPECT_EQ(bowl->getRandomFishRankIndex(), 16);
    // New fish may go beyond the capacity of 16 but not beyond 40 places, so the last six of these
    // 30 find none.
    for (int i = 0; i < 30; ++i)
        user->addNewFishToFishbowl(1);
    EXPECT_EQ(bowl->getAllFishCounts(), 40);
    // What finds no place gives nothing.
    int gained = bowl->getLastAddExpNum();
    user->addNewFishToFishbowl(1);
    EXPECT_EQ(bowl->getLastAddExpNum(), gained);

    // The event fish still holds place 3, and it was the only one of its kind in the bowl.
    bowl->removeFishDataForKey(3);
    EXPECT_FALSE(bowl->getIsOwnedEventsFish());

    while (user->addNewDecorationToFishbowl(1)) { }
    EXPECT_EQ(bowl->getAllDecorationCounts(), 15);
    bowl->addTotalExpNum();
    int experience = bowl->getTotalExpNum();
    // Removing a decoration notes its 5 points, and the next call takes them from the total.
    bowl->removeDecorationsForRankIndex(1);
    bowl->subUserExpAction();
    EXPECT_EQ(bowl->getTotalExpNum(), experience - 5);
    // A loss larger than the total leaves 0, not a negative number.
    bowl->addLastSubExpNum(-1000);
    bowl->subUserExpAction();
    EXPECT_EQ(bowl->getTotalExpNum(), 0);
}

TEST_F(Aquarium, AFishWithoutASlotIsNotCredited)
{
    // This bowl has no capacity that would stop it earlier.
    auto* user = gameUser();
    user->setFishbowlID(99);
    for (int i = 0; i < 40; ++i)
        ASSERT_TRUE(user->addFishToFishbowl(1));
    EXPECT_EQ(user->addFishToFishbowl(2001), nullptr);
    // Forty fish at 10 each. The refused event fish must add none of its 60, nor count as claimed.
    EXPECT_EQ(user->getInUseFishbowlData()->getLastAddExpNum(), 400);
    EXPECT_FALSE(user->checkEventsFishDidClaim(2001));
}

TEST_F(Aquarium, LevelsOpenTheShop)
{
    auto* user = gameUser();
    auto sellNews = [=] {
        // Asking changes nothing by itself: the same fish is named until it is listed, which is
        // why this helper lists it.
        FishID id = user->checkFishUnlockForLevel();
        if (id)
            user->getFishDataInAllFishForID(id)->setFishStatus(FishStatus::Listed);
        return id;
    };
    EXPECT_EQ(user->checkFishUnlockForLevel(), 1);
    EXPECT_EQ(user->checkFishUnlockForLevel(), 1);
    EXPECT_EQ(sellNews(), 1);
    // Fish 2 needs level 3, so there is no news yet.
    EXPECT_EQ(sellNews(), 0);
    EXPECT_EQ(user->checkDecorationsForLevel(), 0);
    reachLevel(3);
    EXPECT_EQ(sellNews(), 2);
    EXPECT_EQ(user->checkDecorationsForLevel(), 1);

    // Rare fish need level 15, and the bowl that they belong to.
    user->getFishbowlDataForKey(2)->setFishbowlStatus(FishbowlStatus::Open);
    reachLevel(14);
    EXPECT_EQ(sellNews(), 0);
    reachLevel(15);
    EXPECT_EQ(sellNews(), 1001);

    user->getFishbowlDataForKey(2)->setFishbowlStatus(FishbowlStatus::Locked);
    // Lists the first rare fish although their bowl is locked: 1003 is on sale, 1004 is not.
    user->setRareFishUnlockForFirstAquarium();
    EXPECT_EQ(user->getFishDataInAllFishForID(1003)->getFishStatus(), FishStatus::Listed);
    EXPECT_EQ(user->getFishDataInAllFishForID(1004)->getFishStatus(), FishStatus::Locked);
}

TEST_F(Aquarium, EventsFishArePromisedInTurn)
{
    auto* user = gameUser();
    std::vector<FishID> promised;
    for (int i = 0; i < 3; ++i)
        promised.push_back(user->getApportionEventsFishID());
    EXPECT_THAT(promised, ElementsAre(2001, 2002, 2003));
    // After the last event fish the turn begins again at the first.
    EXPECT_EQ(user->getApportionEventsFishID(), 2001);
    // Now the ones that the player never got, then any.
    user->setEventsFishDidClaim(2002);
    // 2002 would be next but is claimed, so it is passed over. When all three are claimed, the
    // turn takes them all in again.
    EXPECT_EQ(user->getApportionEventsFishID(), 2003);
    for (FishID id : { 2001, 2003 })
        user->setEventsFishDidClaim(id);
    EXPECT_EQ(user->getApportionEventsFishID(), 2001);
    EXPECT_EQ(user->getApportionEventsFishID(), 2002);
}

TEST_F(Aquarium, StoredFishSurviveTheRun)
{
    for (FishID id : { 1, 1001, 2001, 3001 }) {
        gameUser()->getFishDataInAllFishForID(id);
        gameUser()->addSaveFishNum(id, 2);
    }
    // Taking more than is stored leaves 0.
    gameUser()->addSaveFishNum(1, -5);
    ASSERT_TRUE(DataSource::saveDataSource());
    // Drops the data in memory, so the counts below come from what was saved.
    DataSource::forget();
    for (auto [id, count] : { std::pair(1, 0), std::pair(1001, 2), std::pair(2001, 2), std::pair(3001, 2) })
        EXPECT_EQ(gameUser()->getFishDataInAllFishForID(id)->getSavedNum(), count) << id;
    EXPECT_TRUE(gameUser()->getFishDataInAllFishForID(3001)->getDidClaim());
    // One past the configured ranges, there is no data. Map bowls differ here from bowl 99, which
    // exists without a configuration.
    EXPECT_EQ(gameUser()->getFishDataInAllFishForID(3007), nullptr);
    EXPECT_EQ(gameUser()->getFishbowlDataForKey(1003), nullptr);
}

TEST_F(Aquarium, FeedingWaitsLongerEachTime)
{
    auto* user = gameUser();
    // Feeding needs a finished game and a fish in the bowl.
    EXPECT_FALSE(user->checkFeedFishEnable());
    user->addPlaySuccessNum();
    user->addFishToFishbowl(1);
    // The waits are in seconds, from one minute to three hours. The last is given twice because it
    // no longer grows.
    for (double wait : { 60, 600, 1800, 3600, 7200, 10800, 10800 }) {
        // Four touches use up one feeding, and ending it starts the wait.
        for (int touch = 0; touch < 4; ++touch) {
            EXPECT_TRUE(user->checkFeedFishEnable());
            user->addFeedFishOneTouchCount();
        }
        EXPECT_FALSE(user->checkFeedFishEnable());
        user->feedingFishEnd();
        EXPECT_EQ(feedFishData()->getDelayCoolTime(), wait);
        // One second before the end feeding is still refused, and exactly at the end it is
        // allowed.
        pass(wait - 1);
        EXPECT_FALSE(user->checkFeedFishEnable());
        pass(1);
    }
    EXPECT_TRUE(user->checkFeedFishEnable());
}
