/*
 * Sells and stores fish from the list of a bowl, and checks the amounts in the question against
 * the amounts the player ends up with. openList() prepares the bowl, goes from the hub to the list
 * of nets and on to the fish. From there a test selects cells, answers the SaleTipsLayer and waits
 * for the hub before it reads gold, shells, fish and experience. The last tests leave the hub out
 * and look at the question and at FishSelection alone.
 */
#include "ads/QVAdController.h"
#include "aquarium/DecorationSprite.h"
#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/bowls/FishnetItemSprite.h"
#include "aquarium/sale/SaleFishItemSprite.h"
#include "aquarium/sale/SaleFishLayer.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "tests/aquarium/AtTheAquarium.h"
#include "tests/support/Data.h"

using namespace stage;

namespace {

class Sale : public AtTheAquarium {
protected:
    // Of the first bowl.
    void openList(const std::vector<FishID>& fish, FishbowlID inUse = 1)
    {
        // The bowl is filled before another one is put in use, so the fish belong to the first
        // bowl in either case. Gold and shells start at zero, which makes the final balance the
        // proceeds of the sale. The ASSERT at the end needs a function that returns void.
        keep(fish);
        gameUser()->setFishbowlID(inUse);
        own(0, 0);
        arrive();
        openTab(MainBottomItemType::Fishbowls);
        tapOn<FishnetItemSprite>();
        ASSERT_TRUE(find<SaleFishLayer>() && !find<AquariumLayer>());
    }
    // The first of its kind.
    const Node* cellOf(FishID id)
    {
        auto cells = findAll<SaleFishItemSprite>();
        // Compares ids through the member function as projection. With { 1, 1, EventsFish } the
        // cell of the first 1 is returned; an id that is not listed gives nullptr.
        auto found = std::ranges::find(cells, id, &SaleFishItemSprite::getFishID);
        return found == cells.end() ? nullptr : *found;
    }
    static int experienceOf(std::initializer_list<FishID> fish)
    {
        // An id that is listed twice counts twice, just as two fish of a kind would.
        int sum = 0;
        for (FishID id : fish)
            sum += kind(id)->getBonusExpNum();
        return sum;
    }
};

using Selection = Data;

}

TEST_F(Sale, PaysWhatItShowsAndNothingForFishFromEvents)
{
    // The second bowl is in use while fish of the first are sold, so the amounts must be booked on
    // the bowl of the list.
    openList({ MapEventsFish, RareFish, 3, EventsFish, 1 }, 2);
    for (FishID id : { 3, RareFish, EventsFish, MapEventsFish })
        tapOn(cellOf(id));
    // Another finger rests on a fish that he keeps, and lifts when the question is there.
    Point kept = middleOf(cellOf(1));
    loop.touches().press(2, kept);
    tapOn("Decoration_Sale");
    auto* question = untilShown<SaleTipsLayer>();
    ASSERT_TRUE(question);
    // The lift over fish 1 comes while the question is open and must not add that fish to the
    // selection; the counts below and the three fish left show that it did not.
    loop.touches().lift(2, kept);
    EXPECT_EQ(question->getGoldNum(), kind(3)->getPrice() / 2);
    EXPECT_EQ(question->getShellNum(), kind(RareFish)->getPrice() / 2);
    EXPECT_EQ(question->getExpNum(), experienceOf({ 3, RareFish }));
    // Four fish are selected but two are counted: those from events bring neither gold nor shells
    // and stay in the bowl.
    EXPECT_EQ(question->getFishNum(), 2);
    // The list and the question both have a picture of this name, so the search is limited to the
    // question.
    tapOn("Decoration_Sale", question);

    // Neither a second yes nor the back key gets in between.
    find<SaleFishLayer>()->startSaleFishAction();
    ASSERT_TRUE(untilGone<SaleTipsLayer>());
    backKey();
    EXPECT_TRUE(find<SaleFishLayer>());
    ASSERT_TRUE(untilHubIsFree());
    EXPECT_FALSE(find<AquariumLayer>());

    // Of five fish two are sold. The experience left is that of the other three, and the star
    // level has to follow it.
    comeBackLater();
    EXPECT_EQ(gold(), kind(3)->getPrice() / 2);
    EXPECT_EQ(shells(), kind(RareFish)->getPrice() / 2);
    EXPECT_EQ(bowl()->getAllFishCounts(), 3);
    EXPECT_EQ(bowl()->getTotalExpNum(), experienceOf({ 1, EventsFish, MapEventsFish }));
    EXPECT_EQ(gameUser()->getAquariumStarLevel(), bowl()->getStarsNum());
}

TEST_F(Sale, TheBarMakesRoomForTheBanner)
{
    using quorvane::QVAdController;
    sandbox("bannerHeight", "100");
    openList({ 1, 3 });
    tapOn(cellOf(3));
    // The resting place without a banner is measured first, since the later checks are relative to
    // it.
    QVAdController::dismissBannerAd();
    play(2);
    auto* sell = showing("SaleFishLayer/saleBtn.png");
    ASSERT_TRUE(sell);
    float low = middleOf(sell).y;

    QVAdController::initializeAds();
    QVAdController::showBannerAd(2);
    play(3);
    // With a height of zero a bar that never moved would pass the next check.
    ASSERT_GT(QVAdController::getBannerAdHeight(), 0);
    EXPECT_NEAR(middleOf(sell).y, low + QVAdController::getBannerAdHeight(), 0.01f);

    QVAdController::dismissBannerAd();
    play(2);
    EXPECT_NEAR(middleOf(sell).y, low, 0.01f);
}

TEST_F(Sale, FishFromEventsCanOnlyBeStored)
{
    openList({ 1, 1, EventsFish });
    tapOn(cellOf(EventsFish));
    tapOn("Decoration_Sale");
    // A selection of nothing but event fish has nothing to sell, so the question does not open.
    EXPECT_FALSE(find<SaleTipsLayer>());

    tapOn(cellOf(1));
    tapOn("SF_Move_Btn");
    // The first tap asks, the second, inside the question, agrees. Both selected fish go into the
    // store, no gold is paid, and the other fish 1 stays with its experience.
    tapOn("SF_Move_Btn", untilShown<SaleTipsLayer>());
    ASSERT_TRUE(untilHubIsFree());

    comeBackLater();
    EXPECT_EQ(gold(), 0);
    EXPECT_EQ(kind(1)->getSavedNum(), 1);
    EXPECT_EQ(kind(EventsFish)->getSavedNum(), 1);
    EXPECT_EQ(bowl()->getAllFishCounts(), 1);
    EXPECT_EQ(bowl()->getTotalExpNum(), experienceOf({ 1 }));
}

TEST_F(Sale, ChangingOnesMindChangesNothing)
{
    openList({ 1, 2 });
    // The second tap comes while the net is still on its way.
    tapOn(cellOf(1));
    tapOn(cellOf(1));
    // The question opens only for a selection, so fish 1 is still selected and the early second
    // tap did not undo the first.
    tapOn("Decoration_Sale");
    tapOn("BuyFish_Cancle_Btn", untilShown<SaleTipsLayer>());
    ASSERT_TRUE(untilGone<SaleTipsLayer>());
    // Cancelling kept the selection. This tap lets the fish go, and the hint takes the place of
    // the buttons.
    tapOn(cellOf(1));
    EXPECT_TRUE(showing("SF_SelecteFish_Des") && !showing("SF_Move_Btn"));

    // Leaving with a fish selected leads back to the bowls and sells nothing.
    tapOn(cellOf(2));
    backKey();
    EXPECT_TRUE(find<AquariumLayer>() && !find<SaleFishLayer>());
    EXPECT_EQ(bowl()->getAllFishCounts(), 2);
    EXPECT_EQ(gold(), 0);
}

TEST_F(Sale, TheQuestionShowsTheDecorationThatIsToGo)
{
    gameUser()->addNewDecorationToFishbowl(1);
    // Another decoration goes in first, so a question that showed the first one, whatever the tag,
    // would be found out. The tag is the decoration's rank index counted from FirstTag.
    int slot = gameUser()->addNewDecorationToFishbowl(8)->getRankIndex();
    auto* question
        = open(SaleTipsLayer::create(SaleTipsType::SellDecoration, 450, 22, 0, 0, DecorationSprite::FirstTag + slot));
    ASSERT_TRUE(find<DecorationSprite>(question));
    EXPECT_EQ(find<DecorationSprite>(question)->getDecorationsID(), 8);
    EXPECT_TRUE(showing("A450") && showing("S22") && !showing("SaleTipsLayer/shell.png"));
}

TEST_F(Selection, AFishWithoutExperienceIsPaidLikeAnyOther)
{
    configure({ { "FishConfig", rows("FishID", 1, 2, { { "Price", 101 }, { "BonusExpNum", 0 } }) } });
    gameUser()->addNewFishToFishbowl(1);
    gameUser()->addNewFishToFishbowl(2);
    FishSelection selection(gameUser()->getInUseFishbowlData());
    selection.toggle(1);
    EXPECT_FALSE(selection.isEmpty());
    selection.toggle(2);
    // Each fish is rounded up by itself: half of 101 is 50.5 and pays 51, so two pay 102. Half of
    // the sum of 202 would be 101.
    EXPECT_EQ(selection.sold().gold, 2 * 51);
}
