/*
 * Runs the bowl's fish and decorations on a bare scene and compares the sprites with the records
 * of the bowl in use. The tests add records first, let BowlFish or BowlDecorations build sprites
 * from them, and then pass time or send touches. Most fish tests end in a watch over many frames,
 * because twins and lost turns would show only while sprites come and go. The decoration tests
 * look at the record and at the mark for unsaved changes as well as at the sprite.
 */
#include "framework/widgets/Placing.h"
#include "shell/root/BowlDecorations.h"
#include "shell/root/BowlFish.h"
#include "stage/loop/View.h"
#include "tests/support/Game.h"

#include <set>

using namespace stage;

namespace {

// The bowl's fish and decorations, with no screen in front of them.
class Bowl : public Game, DecorationSpriteDelegate {
protected:
    void SetUp() override
    {
        Game::SetUp();
        fish.emplace(scene);
        decorations.emplace(scene, static_cast<DecorationSpriteDelegate*>(this));
        gameUser()->setFishTouchEnable(true);
    }
    static FishbowlData* bowl() { return gameUser()->getInUseFishbowlData(); }
    FishData* addFish()
    {
        // The slot is asked for before the fish is added: it is the key under which the new record
        // is found afterwards.
        int slot = bowl()->getFitFishRandkIndex();
        gameUser()->addNewFishToFishbowl(slot);
        return bowl()->getFishDataForKey(slot);
    }
    void fill(int count)
    {
        // The count is the total, not what is added: fill(20) after fill(15) adds five.
        while (bowl()->getAllFishCounts() < count)
            addFish();
        fish->showAllFishSprite(bowl());
    }
    // Looks after every frame that no fish is there twice and the bowl knows how many are; answers who was seen.
    std::set<int> watch(double seconds)
    {
        std::set<int> seen;
        for (double passed = 0; passed < seconds; passed += 0.1) {
            frame(0.1);
            std::set<int> now;
            // The set refuses an index that it already holds, so a second sprite for the same slot
            // fails in the very frame in which it appears.
            for (auto* sprite : findAll<FishSprite>())
                EXPECT_TRUE(now.insert(sprite->getFishRankIndex()).second) << "twins in " << sprite->getTag();
            // The index drawn for a fish to come in must not belong to one that swims already.
            // This has to hold as well when no fish waits.
            EXPECT_FALSE(now.contains(bowl()->getRandomFishRankIndex())) << "swims and waits";
            seen.merge(now);
        }
        EXPECT_EQ(bowl()->getDisplayFishCount(), int(findAll<FishSprite>().size()));
        return seen;
    }
    DecorationSprite* place(DecorationsID id, Point where)
    {
        gameUser()->addNewDecorationToFishbowl(id)->setDecorationPos(where);
        decorations->showAllDecorationsSprite(bowl());
        // The search is not told which decoration is meant, so the answer is only sure to be the
        // new one while the bowl has no other.
        return find<DecorationSprite>();
    }
    void decorationSpriteDelegate_TouchedSelected(Object*) override { ++taps; }

    std::optional<BowlFish> fish;
    std::optional<BowlDecorations> decorations;
    int taps = 0;
};

}

TEST(FishTilt, FollowsTheSlopeUpToSeventyDegrees)
{
    // The slope itself is taken as the angle in radians: 1 / 10 is 0.1, which is 5.73 degrees. The
    // arctangent would give 5.71 and miss the tolerance.
    EXPECT_NEAR(*FishBezierTo::tiltFor({ 10, 1 }), -5.73f, 0.01f);
    EXPECT_NEAR(*FishBezierTo::tiltFor({ -10, 1 }), 5.73f, 0.01f);
    // A slope of -9 would be far more than a full turn and is cut to 70. Straight up, the slope is
    // infinite and ends at -70. Without any movement there is no slope, hence no value.
    EXPECT_EQ(FishBezierTo::tiltFor({ 1, -9 }), 70);
    EXPECT_EQ(FishBezierTo::tiltFor({ 0, 3 }), -70);
    EXPECT_FALSE(FishBezierTo::tiltFor({}));
}

TEST_F(Bowl, AFishThatDoesNotMoveKeepsItsTilt)
{
    auto* sprite = FishSprite::create(addFish());
    scene->addChild(sprite);
    sprite->setRotation(12);
    // The path ends where it begins, so no direction can be had from it and the old rotation has
    // to stay.
    sprite->run(sprite->getFeedFishBezierToPos(sprite->getPosition()));
    play(0.1);
    EXPECT_EQ(sprite->getRotation(), 12);
}

TEST_F(Bowl, FifteenSwimForEverAndMoreTakeTurns)
{
    fill(15);
    auto first = fish->sprites();
    EXPECT_EQ(watch(60).size(), 15u);
    // With no fish waiting, nobody is exchanged: after a minute they are the very same sprites.
    EXPECT_EQ(fish->sprites(), first);

    fill(20);
    // Two minutes must be enough for each of the twenty to have had a turn, though no more than
    // fifteen swim at the end.
    EXPECT_EQ(watch(120).size(), 20u);
    EXPECT_EQ(fish->sprites().size(), 15u);

    // The first nineteen are sold.
    for (int slot = 1; slot < 20; ++slot)
        bowl()->removeFishDataForKey(slot);
    // The sprites are built from the records, so they have to be taken away and shown again before
    // the sale is seen. Only slot 20 is left.
    fish->hiddenAllFishSprite();
    fish->showAllFishSprite(bowl());
    EXPECT_EQ(watch(1), std::set { 20 });
}

TEST_F(Bowl, BoughtFishJoinOnceAndTheBowlReturnsToFifteen)
{
    fill(14);
    for (int bought = 0; bought < 3; ++bought) {
        fish->createBuyNewFishSpriteForData(addFish());
        play(3.4);
        // A bought fish joins between 3.4 and 3.6 seconds after the purchase. Its tag is 10000
        // plus its slot: the bowl had 14, so the first one is 10015.
        EXPECT_FALSE(scene->childByTag(10015 + bought));
        play(0.2);
        EXPECT_TRUE(scene->childByTag(10015 + bought));
        watch(45);
    }
    watch(60);
    EXPECT_EQ(fish->sprites().size(), 15u);
}

TEST_F(Bowl, ABoughtFishDoesNotJoinFishThatWereShownAnew)
{
    fill(2);
    fish->createBuyNewFishSpriteForData(addFish());
    play(1);
    // The new fish has its record already, so this shows it one second after the purchase, before
    // it would have joined. The join still to come must be dropped, and watching for five seconds
    // goes past its time: a twin would be noticed.
    fish->showAllFishSprite(bowl());
    EXPECT_EQ(watch(5).size(), 3u);

    fish->createBuyNewFishSpriteForData(addFish());
    // Here the join must not bring a fish back into a bowl that has been cleared.
    fish->hiddenAllFishSprite();
    EXPECT_TRUE(watch(5).empty());
}

TEST_F(Bowl, UpToSevenComeToTheFoodAndSwimOn)
{
    Point food { 240, 400 };
    // With no fish in the bowl nobody comes, and the answer is false.
    EXPECT_FALSE(fish->startFeedFishAction(food));
    fill(12);
    std::vector<Ref<FishSprite>> eating;
    EXPECT_TRUE(fish->startFeedFishAction(food));
    play(2);
    for (auto* sprite : fish->sprites()) {
        if (!sprite->getIsFeeding())
            continue;
        eating.emplace_back(sprite);
        EXPECT_LT((sprite->getPosition() - food).length(), 85);
        tapOn(sprite);
        // A tap does not select a fish while it is eating.
        EXPECT_FALSE(sprite->getDidSelected());
    }
    EXPECT_GE(eating.size(), 6u);
    EXPECT_LE(eating.size(), 7u);

    play(2);
    // On its way out it has no swim that a tap could hurry.
    tapOn(eating.back());
    // The tap may land on another fish that overlaps the last one, so any of them will do.
    EXPECT_TRUE(std::ranges::any_of(eating, &FishSprite::getDidSelected));
    watch(11);
    for (auto& sprite : eating)
        EXPECT_TRUE(!sprite->getIsFeeding() && sprite->findAction(FishSprite::SwimAction));
}

TEST_F(Bowl, ADraggedDecorationStaysWithinItsLimits)
{
    auto* sprite = place(1, { 240, 200 });
    float near = sprite->getScale();
    int front = sprite->getZ();
    // Three points are too short for a drag: the touch counts as a tap and the decoration stays
    // where it was.
    drag(middleOf(sprite), middleOf(sprite) + Point { 3, 0 });
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(sprite->getPosition(), Point(240, 200));

    // The upper left corner is the hub's.
    drag(middleOf(sprite), { 10, 790 });
    // The limits are in pixels and 1.6 of them make a point, so the left edge stops at 93.75 and
    // the position at a height of 605.75. Higher up means farther away: smaller, and behind what
    // stands lower.
    EXPECT_NEAR(sprite->boundingBox().origin().x, 150 / 1.6f, 0.1f);
    EXPECT_LE(sprite->getPosition().y, 800 - 410 / 1.6f + 62);
    EXPECT_LT(sprite->getScale(), near);
    EXPECT_LT(sprite->getZ(), front);

    gameUser()->setUserDataChanged(false);
    drag(middleOf(sprite), { 600, 5 });
    // The finger ends beyond the right edge and near the floor. The position is held at 480 and at
    // 232 / 1.6 = 145, the lowest place, which is also the foremost with a Z of 1000.
    EXPECT_EQ(sprite->getPosition(), Point(480, 232 / 1.6f));
    EXPECT_EQ(sprite->getZ(), 1000);
    EXPECT_EQ(sprite->getDecorationData()->getPosX(), 480);
    EXPECT_TRUE(gameUser()->getUserDataChanged());
    EXPECT_EQ(taps, 1);
}

TEST_F(Bowl, ADecorationThatLeavesUnderTheFingerStaysWithinItsLimitsToo)
{
    auto* sprite = place(1, { 240, 200 });
    Ref<DecorationData> record = sprite->getDecorationData();
    auto& touches = loop.touches();
    touches.press(1, middleOf(sprite));
    touches.move(1, { 240, 5 });
    frame();
    // Under the finger the sprite may leave its limits, and the record keeps the old place. Taking
    // the sprites away ends the drag, and that has to write a height within the limits, 145,
    // although the finger has not been lifted.
    EXPECT_LT(sprite->getPosition().y, 5);
    EXPECT_EQ(record->getPosY(), 200);
    decorations->hiddenAllDecorationsSprite();
    EXPECT_EQ(record->getPosY(), 232 / 1.6f);
    touches.lift(1, { 240, 5 });
}

TEST_F(Bowl, ADecorationAnswersATapAsLongAsItsRigDoes)
{
    constexpr DecorationsID Slow = 5;
    auto* sprite = place(Slow, { 240, 200 });
    auto* rig = find<SkeletonNode>(sprite);
    bool idled = false;
    rig->onEnded([&](std::string_view name) { idled = name == "idle"; });
    tapOn(sprite);
    // The rig plays Selected and then idle, so the first idle ends after both lengths. The test
    // looks a tenth of a second before that moment and a tenth after it.
    play(rig->getData()->find("Selected")->length + rig->getData()->find("idle")->length - 0.1);
    EXPECT_FALSE(idled);
    play(0.2);
    EXPECT_TRUE(idled);
    // The handler refers to a local variable, so it has to go before the test returns.
    rig->onEnded({});
}

TEST_F(Bowl, ADecorationIsSoldOrStoredOnce)
{
    int price = place(1, { 100, 200 })->getDiscountPrice();
    place(2, { 300, 150 });
    // The tag is 11000 plus the slot. What has been sold can be neither sold again nor stored, so
    // the gold is paid once and only the second decoration goes into the store.
    EXPECT_TRUE(decorations->sell(11001));
    EXPECT_FALSE(decorations->sell(11001));
    EXPECT_FALSE(decorations->store(11001, {}));
    EXPECT_TRUE(decorations->store(11002, {}));
    EXPECT_EQ(gameUser()->getGoldChangeNum(), price);
    EXPECT_EQ(gameUser()->getDecorationDataInAllForID(1)->getSavedNum(), 0);
    EXPECT_EQ(gameUser()->getDecorationDataInAllForID(2)->getSavedNum(), 1);

    // Into the slot of one that is still on its way out.
    gameUser()->addNewDecorationToFishbowl(3);
    // No time has passed since the sale, so the old sprite is still leaving when decoration 3
    // takes slot 1. A tap in between must reach nobody, and afterwards only the new sprite may be
    // left.
    decorations->creatBuyNewDecorationsSpForData(1, { 240, 250 });
    tapOn(scene->childByTag(11001));
    play(2);
    EXPECT_EQ(taps, 0);
    ASSERT_EQ(findAll<DecorationSprite>().size(), 1u);
    EXPECT_EQ(find<DecorationSprite>()->getDecorationsID(), 3);
    EXPECT_LE(find<DecorationSprite>()->getZ(), 1000);
}

TEST_F(Bowl, TheToolbarOffersWhatCanBeDone)
{
    auto* sprite = place(MapEventsDecoration, { 240, 300 });
    quorvane::put(DecorationOPNode::create(sprite)).on(scene, 2000).at(100, 100);
    // This decoration cannot be sold, and at first it cannot grow either, so neither button is
    // offered.
    EXPECT_FALSE(showing("MainMenu/selectedSale.png"));
    EXPECT_FALSE(showing("MainMenu/selectedAdd.png"));
    gameUser()->setUserDataChanged(false);
    for (int step = 0; step < 4; ++step) {
        tapOn("MainMenu/selectedSub.png");
        play(0.2);
    }
    // Four steps down lead to level 1, the last one: the button for less turns grey, and the one
    // for more appears.
    EXPECT_EQ(sprite->getScaleLevelNum(), 1);
    EXPECT_TRUE(showing("MainMenu/selectedSub_Gray.png") && showing("MainMenu/selectedAdd.png"));
    EXPECT_TRUE(gameUser()->getUserDataChanged());
}
