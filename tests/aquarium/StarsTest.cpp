/*
 * Follows experience from the fish that brings it to the star, the popup that shows it and the
 * bowl that opens with it. The tests set a bowl just short of a star or past it, then buy a fish
 * in the hub or feed an AquariumSprite directly. A star is counted in the bowl's data before it is
 * shown, and much of what is checked lies between these two moments: what waits, what is refused
 * and what is caught up with later. The last tests turn to the popup's pages, the bar and the
 * choice of a bowl.
 */
#include "aquarium/DecorationOPNode.h"
#include "aquarium/DecorationSprite.h"
#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/bowls/AquariumNode.h"
#include "aquarium/bowls/AquariumSprite.h"
#include "aquarium/bowls/ChangeAquariumLayer.h"
#include "aquarium/bowls/NewStarsLayer.h"
#include "aquarium/fishshop/ShopCell.h"
#include "data/NotificationNames.h"
#include "stage/base/Notifications.h"
#include "tests/aquarium/AtTheAquarium.h"

using namespace stage;

namespace {

class Stars : public AtTheAquarium {
protected:
    void buyFirstFish()
    {
        openTab(MainBottomItemType::FishShop);
        // The ASSERT returns from this helper when the shop has no cells, before front() is called
        // on an empty list.
        ASSERT_TRUE(find<ShopCell>());
        tapOn(findAll<ShopCell>().front());
        tapOn("BuyFish_Buy_Btn");
    }
    bool untilStarHasLanded()
    {
        // Shown is not enough: while the star flies the popup is locked and does not answer, so
        // callers wait for the lock to go before they tap.
        return untilShown<NewStarsLayer>() && until([this] { return !find<NewStarsLayer>()->getIsLock(); });
    }
    AquariumNode* card(FishbowlID id) const
    {
        // Matches by the address of the bowl's data, not by a number; nullptr means that the list
        // has no card for this bowl.
        for (auto* card : findAll<AquariumNode>()) {
            if (card->getFishbowlData() == bowl(id))
                return card;
        }
        return nullptr;
    }
};

struct Listener : AquariumSpriteDelegate {
    void aquariumSpriteDelegate_ActionDone() override { ++amounts; }
    void aquariumSpriteDelegate_DisplayStarChange() override { ++stars; }
    int amounts = 0, stars = 0;
};

}

TEST_F(Stars, TheSecondStarOpensTheNextBowlAndThePlayerMovesThere)
{
    // Five fish are in the bowl already, so that the one bought below brings the second star.
    keep({ 1, 1, 1, 1, 1 });
    own(1000, 0);
    arrive();
    buyFirstFish();
    ASSERT_TRUE(untilStarHasLanded());
    EXPECT_TRUE(showing("+10"));
    // The first button leads to the second page, which announces the new bowl; the button there
    // closes the popup.
    tapOn("NewStar_Btn");
    play(0.6);
    EXPECT_TRUE(showing("Aquarium_TreasureIsland"));
    tapOn("NewStar_Ok_Btn");
    ASSERT_TRUE(untilHubIsFree());
    comeBackLater();
    // A star pays nothing by itself.
    EXPECT_EQ(gold(), 1000 - kind(1)->getPrice());
    EXPECT_EQ(gameUser()->getAquariumStarLevel(), 2);
    EXPECT_EQ(bowl(2)->getFishbowlStatus(), FishbowlStatus::Open);

    openTab(MainBottomItemType::Fishbowls);
    // Bowl 3 is still closed: its tap brings up a tip on the card and leaves the first bowl in
    // use.
    tapOn(card(3));
    EXPECT_TRUE(showing("AquariumLayer/tipsBG.png", card(3)));
    EXPECT_EQ(gameUser()->getFishbowlID(), 1);
    EXPECT_TRUE(showing("CommonResources/newGet_En.png", card(2)));
    tapOn(card(2));
    ASSERT_TRUE(untilShown<ChangeAquariumLayer>());
    EXPECT_FALSE(find<AquariumLayer>());
    play(1);
    tap(Point { 240, 400 });
    ASSERT_TRUE(untilHubIsFree());
    EXPECT_TRUE(showing(FishbowlData::getSmallFileName(2), find<AquariumSprite>()));
    // The new bowl has no experience yet, so the button has to change its picture and empty its
    // bar as well.
    EXPECT_EQ(find<AquariumSprite>()->getShownPercentage(), 0);
    EXPECT_EQ(gameUser()->getLastFishbowlID(), 1);

    comeBackLater();
    EXPECT_EQ(gameUser()->getFishbowlID(), 2);
    EXPECT_TRUE(bowl(2)->getDidOpened());
}

TEST_F(Stars, OneThatWasSavedBeforeItWasShownComesWithTheNextPurchase)
{
    // The launch catches up with such a star only in the bowl in use.
    bowl(2)->setFishbowlStatus(FishbowlStatus::Open);
    bowl(2)->addLastAddExpNum(bowl(2)->getCurStarRemainExpNum());
    // Called on the data with no button involved, so the star is counted but nobody has seen it.
    bowl(2)->checkForceUserWaittingAction();
    arrive();
    gameUser()->setFishbowlID(2);
    // The bowl was switched behind the hub's back, and this notification makes its button take up
    // the second bowl. The bar then stands at 100 because the star is still to be shown.
    post(kGameBgDidChanged);
    ASSERT_EQ(find<AquariumSprite>()->getShownPercentage(), 100);

    buyFirstFish();
    ASSERT_TRUE(untilStarHasLanded());
    tapOn("NewStar_Btn");
    EXPECT_TRUE(untilHubIsFree());
    EXPECT_EQ(bowl(2)->getDidDisplayStarIndex(), 1);
}

TEST_F(Stars, NoDecorationIsPutAwayWhileTheHubWaitsForAStar)
{
    gameUser()->addNewDecorationToFishbowl(1)->setDecorationPos({ 240, 260 });
    keep({});
    // Leaves the bowl short by the experience of one fish 1, so the purchase below completes the
    // star exactly.
    bowl()->addLastAddExpNum(bowl()->getCurStarRemainExpNum() - kind(1)->getBonusExpNum());
    keep({});
    arrive();
    buyFirstFish();
    play(0.6);
    // Its experience would take the star with it.
    tapOn<DecorationSprite>();
    play(0.4);
    // The menu may or may not open while the hub waits, and the test accepts both. If it opens,
    // putting away is tried, and the star must come all the same.
    if (find<DecorationOPNode>())
        tapOn("MainMenu/selectedSave.png");
    ASSERT_TRUE(untilStarHasLanded());
    tapOn("NewStar_Btn");
    ASSERT_TRUE(untilHubIsFree());
    // Finding the decoration to tap shows that it was not put away; its menu opens again once the
    // popup is gone.
    tapOn<DecorationSprite>();
    EXPECT_TRUE(find<DecorationOPNode>());
}

TEST_F(Stars, TheBackKeyOnTheSecondPageLeavesAFurtherBowlForLater)
{
    keep({ 1, 1 });
    for (FishbowlID id : { 2, 3 })
        bowl(id)->setFishbowlStatus(FishbowlStatus::NotYetAnnounced);
    auto* popup = open(NewStarsLayer::create());
    popup->onBackKey();
    EXPECT_EQ(bowl(2)->getFishbowlStatus(), FishbowlStatus::NotYetAnnounced) << "the star is still in the air";
    ASSERT_TRUE(untilStarHasLanded());
    // This press turns to the second page, which opens bowl 2, and the next one closes the popup.
    // Bowl 3 was waiting as well and keeps its status.
    popup->onBackKey();
    play(0.6);
    popup->onBackKey();
    EXPECT_TRUE(untilGone<NewStarsLayer>(2));
    EXPECT_EQ(bowl(2)->getFishbowlStatus(), FishbowlStatus::Open);
    EXPECT_EQ(bowl(3)->getFishbowlStatus(), FishbowlStatus::NotYetAnnounced);
}

TEST_F(Stars, TheBarFollowsGainsAndLossesAndTellsOfEachStarOnce)
{
    // The first bowl's stars take 40, 80 and 120.
    struct Step {
        // Negative for a loss. The bar is in percent of the star being worked on, not of the
        // whole.
        int experience;
        float bar;
        int newStars;
    };
    Listener listener;
    auto* button = AquariumSprite::create(nullptr, 1);
    button->setDelegate(&listener);
    scene->addChild(button);
    // The total runs 10, 60, 30, 80, 120, 620, 180. 60 is one star of 40 and 20 of 80, so 25. 30
    // is 75 percent of 40. 80 gives 40 of 80 but no new star, as the first was shown before. 120
    // is the second star with nothing towards the third. 620 is beyond the 240 of three stars and
    // shows 100. The loss counts from 620, not from 240: 180 leaves 60 of 120, so 50.
    for (auto [experience, bar, newStars] : { Step { 10, 25, 0 }, { 50, 25, 1 }, { -30, 75, 0 }, { 50, 50, 0 },
             { 40, 0, 1 }, { 500, 100, 1 }, { -440, 50, 0 } }) {
        SCOPED_TRACE(experience);
        // Sets the counts back for each step; the button keeps its pointer to the same object.
        listener = {};
        if (experience > 0) {
            bowl()->addLastAddExpNum(experience);
            // Asked after the experience was added and before the animation starts: the answer is
            // true only when a star is waiting to be shown.
            EXPECT_EQ(button->checkForceUserWaittingAction(), newStars > 0);
            button->checkShowAquariumAddAction({ 180, 340 });
        } else {
            bowl()->addLastSubExpNum(experience);
            button->startSubExpAction();
        }
        EXPECT_TRUE(until([&] { return showing(format(experience > 0 ? "A%d" : "S%d", std::abs(experience))); }));
        play(2);
        EXPECT_FLOAT_EQ(button->getShownPercentage(), bar);
        EXPECT_EQ(listener.stars, newStars);
        EXPECT_EQ(listener.amounts, 1);
        EXPECT_EQ(gameUser()->getAquariumStarLevel(), bowl()->getStarsNum());
    }
    // The button points to the local listener, so it leaves the scene before the listener goes.
    button->removeFromParent();
}

TEST_F(Stars, ChoosingAnotherBowlIsWorthSaving)
{
    bowl(2)->setFishbowlStatus(FishbowlStatus::Open);
    open(AquariumLayer::create(FishbowlType::Normal));
    // Cleared after the list has opened, so only the tap on the card can set it again.
    gameUser()->setUserDataChanged(false);
    tapOn(card(2));
    EXPECT_EQ(gameUser()->getFishbowlID(), 2);
    EXPECT_TRUE(gameUser()->getUserDataChanged());

    guideMark()->setAquariumTopMERedPoint(true);
    tapOn("AquariumTap_Event");
    EXPECT_FALSE(guideMark()->getAquariumTopMERedPoint());
    EXPECT_TRUE(showing("Win 49 more levels to unlock"));
    // This bowl is still locked, so bowl 2 stays in use.
    tapOn("MEAquariumLayer/me_Circus.png");
    EXPECT_EQ(gameUser()->getFishbowlID(), 2);
}
