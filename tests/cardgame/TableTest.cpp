/*
 * Plays small hand-made deals on the table and checks where the sprites end up, what the model
 * holds and what the delegate was told. Most tests lay a deal from a short text, show it, touch
 * it, let it settle and compare. In the texts a pile number is followed by its cards from the
 * bottom up, and cards before a bar lie face down. The delegate's record lists each moved card as
 * from>to, with a star on the first card of a move. Settings that shape a table are set before
 * show(), unless the test is about changing them in play.
 */
#include "data/NotificationNames.h"
#include "tests/cardgame/OnTable.h"

#include "data/AppSetting.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

using namespace stage;

// The tests recognise a hint among the table's children by this height alone.
static constexpr int HintZ = 120;

TEST_F(OnTable, FingersFindTheirTarget)
{
    // The first face-up card is the lowest one that can be moved, so the whole open run goes with
    // it.
    auto tapFirst = [this](int pile) { tapCard(deal->getCardStackData(pile)->getFirstFaceUpCard()); };
    auto dragFirst = [this](int pile, int to) { dragTo(deal->getCardStackData(pile)->getFirstFaceUpCard(), to); };
    struct {
        const char* what;
        const char* piles;
        std::function<void()> touch;
        // A run of two is told card by card: "0>2* 0>2 " is one move of 9c and 8h.
        const char* told;
    } cases[] = {
        { "a suit pile before a table pile", "0:9c|2h 1:3s 7:Ac 8:Ah", [&] { tapFirst(0); }, "0>8* " },
        { "the leftmost table pile for a run", "0:4c|9c8h 2:Td 5:Th", [&] { tapFirst(0); }, "0>2* 0>2 " },
        { "nothing at all", "0:9c 1:9h 7:Ac", [&] { tapFirst(0); }, "" },
        { "the discard pile's top card", "12:3c2h 7:Ah", [&] { tapCard(deal->getDiscardStackLastCard()); }, "12>7* " },
        { "a card that comes back from its suit pile", "7:Ah2h 3:3c", [&] { tapCard(deal->getSuitStackLastCard(7)); },
            "7>3* " },
        { "the pile below the finger", "0:4c|9c 2:Td 5:Th", [&] { dragFirst(0, 5); }, "0>5* " },
        { "no suit pile for a run", "0:2cAh 7:Ac", [&] { dragFirst(0, 7); }, "" },
        { "the table for a card that touches the top row", "0:Qh 4:Kc",
            [&] {
                // 49 points above the king's place the queen reaches into the row of the suit
                // piles, and still has to land on the king.
                drag(deal->getCardStackData(0)->getLastCard(),
                    table->layout().getPosForIndex_Table(4) + Point { 0, 49 });
            },
            "0>4* " },
        { "a tap when the finger has hardly moved", "0:5h 3:6s",
            [&] {
                // The finger ends 5 points to the right of the card's position and 36 above it,
                // over no other pile. The five still goes to the black six, as a tap would send
                // it.
                Point place = sprite(deal->getCardStackData(0)->getLastCard())->getPosition();
                drag(deal->getCardStackData(0)->getLastCard(), place + Point { 5, 36 });
            },
            "0>3* " },
    };
    for (bool leftHanded : { false, true }) {
        // Set before show(), because a table that already stands has to be told of the change by
        // changeLeftHandedMode().
        appSetting()->setLeftHandEnable(leftHanded);
        for (const auto& c : cases) {
            SCOPED_TRACE(c.what);
            told.clear();
            // Every case gets a fresh deal and table, so no move of the last one can influence it.
            show(lay(c.piles));
            c.touch();
            settle();
            EXPECT_EQ(told, c.told);
            expectInPlace();
        }
    }
}

TEST_F(OnTable, CardsLieOnTheirPlaces)
{
    // From the upper left corner, for a right and a left hand.
    struct {
        CardStackIndex stack;
        // Counted from the bottom of the pile. In pile 0 a face-down card shows 8.1 points and an
        // open one 30: 251.25, 259.35 and 267.45 are 8.1 apart, and 297.45 follows the open nine
        // by 30.
        int position;
        // Only the top row changes sides with the hand; the table piles keep their x. In the
        // discard pile the top three cards are spread by 27 points, and the fourth lies exactly
        // under the third.
        float x, leftHandedX, down;
    } places[] = {
        { 0, 0, 37.19f, 37.19f, 251.25f },
        { 0, 1, 37.19f, 37.19f, 259.35f },
        { 0, 2, 37.19f, 37.19f, 267.45f },
        { 0, 3, 37.19f, 37.19f, 297.45f },
        { 6, 0, 442.19f, 442.19f, 251.25f },
        { 8, 0, 104.69f, 375.31f, 133.13f },
        { DeckStack, 0, 442.19f, 37.81f, 133.13f },
        { DiscardStack, 3, 374.69f, 160.66f, 133.13f },
        { DiscardStack, 2, 347.69f, 133.66f, 133.13f },
        { DiscardStack, 1, 320.69f, 106.66f, 133.13f },
        { DiscardStack, 0, 320.69f, 106.66f, 133.13f },
    };
    for (bool leftHanded : { false, true }) {
        appSetting()->setLeftHandEnable(leftHanded);
        show(lay("0:4c5c|9c8h 6:Td 8:Ah 11:2c 12:3cJhJdJs"));
        for (auto [stack, position, x, leftHandedX, down] : places) {
            auto* card = deal->getCardStackData(stack)->getCard(position);
            EXPECT_NEAR(sprite(card)->getPosition().x, leftHanded ? leftHandedX : x, 0.01f) << describe(card);
            // The y axis points up, while the table of places measures down from the upper edge.
            EXPECT_NEAR(windowSize().height - sprite(card)->getPosition().y, down, 0.01f) << describe(card);
        }
    }
}

TEST_F(OnTable, QuickPlayCollectsWhatNobodyCanMiss)
{
    for (bool quick : { false, true }) {
        appSetting()->setQuickPlayEnable(quick);
        told.clear();
        // The tap sends up Ac. Quick play then adds Ah and 2c, but leaves 3c, although it would
        // fit on 2c.
        show(lay("0:Ac 1:2c 2:5s|3c 12:Ah"));
        tapCard(deal->getCardStackData(0)->getLastCard());
        settle();
        // A red two may still need the three.
        EXPECT_EQ(told, quick ? "0>7* 12>8* 1>7* " : "0>7* ");
        expectInPlace();
    }
}

TEST_F(OnTable, ACardBringsItsItemOnce)
{
    auto* laid = lay("0:5s|9d 1:Ac 2:2c");
    laid->setCollectionID(Starfish);
    // Both are taken before the deal is shown and stay valid, as the moves shift the same card
    // objects between piles.
    auto *plain = laid->getCardStackData(1)->getLastCard(), *carrier = laid->getCardStackData(2)->getLastCard();
    // Only the two carries an item, so the ace shows that an ordinary card brings none.
    carrier->setCardCollectionStatus(CardCollectionStatus::Carried);
    show(laid);
    for (auto* card : { plain, carrier }) {
        tapCard(card);
        settle();
    }
    // Both cards have gone up, yet only the carrier is reported.
    EXPECT_EQ(items, "2c");
    tapButton(Undo);
    settle();
    // After the undo the two makes the same move again. It must reach the suit pile, but the list
    // of items may not grow.
    tapCard(carrier);
    settle();
    EXPECT_EQ(describe(deal->getCardStackData(7)), "7:Ac2c");
    EXPECT_EQ(items, "2c");
}

// The whole width of a card belongs to it, on both sides of the table.
TEST_F(OnTable, EachPileHasItsColumn)
{
    show(lay(""));
    for (bool leftHanded : { false, true }) {
        TableLayout layout(leftHanded);
        // Columns are 67.5 points apart, (442.19 - 37.19) / 6, so 31 points to either side is
        // still within the half column of 33.75.
        for (float aside : { -31.0f, 0.0f, 31.0f }) {
            Point at { aside, 0 };
            for (CardStackIndex stack : TableStacks)
                EXPECT_EQ(layout.getTableStackForTouch(layout.getPosForIndex_Table(stack) + at), stack);
            for (CardStackIndex stack : SuitStacks)
                EXPECT_EQ(layout.getTopStackIndexForTouch(layout.getPosForIndex_Suit(stack) + at), stack);
            EXPECT_EQ(layout.getTopStackIndexForTouch(layout.getPosForIndex_Discard(0) + at), DiscardStack);
            // Nothing can be dropped on the deck, so a touch there names no pile.
            EXPECT_EQ(layout.getTopStackIndexForTouch(layout.getPosForIndex_Deck() + at), NoStack);
        }
    }
}

// Lets no touch through to what lies below it, as the tables of the tutorial and the rescue mode do.
class ClaimingTable : public CardLayer {
public:
    static ClaimingTable* create(GameData* deal) { return make<ClaimingTable>(deal); }
    // The base class runs first, so it can pick up a card before the touch is claimed whatever it
    // answered.
    bool onTouchBegan(Touch* touch) override { return CardLayer::onTouchBegan(touch) || true; }
};

TEST_F(OnTable, OneFingerHoldsTheCards)
{
    auto& touches = loop.touches();
    // Held by a reference, since the deal is used twice: for the table and for show().
    Ref<GameData> laid = lay("0:4c|9c8h 2:Td 5:Th");
    show(laid, ClaimingTable::create(laid));
    // Taken before the press, because the sprite moves with the finger afterwards.
    Point from = sprite(deal->getCardStackData(0)->getFirstFaceUpCard())->getTopBoudingBox().centre();
    Point to = table->layout().getPosForIndex_Table(5), aside { 240, 300 };
    touches.press(1, from);
    touches.move(1, to);
    frame();
    // A second finger presses, moves and lifts while the first holds the run. Its lift must not
    // drop the cards, so nothing is told yet.
    touches.press(2, aside);
    touches.move(2, aside + Point { 100, 100 });
    frame();
    touches.lift(2, aside);
    EXPECT_EQ(told, "");
    touches.lift(1, to);
    // The other one gets hold of nothing that flies, either.
    touches.press(2, aside);
    // The second finger is still down while the run flies to pile 5. The two cards of the run are
    // all that may be told.
    touches.move(2, aside + Point { 100, 100 });
    settle();
    EXPECT_EQ(told, "0>5* 0>5 ");
    expectInPlace();
    touches.lift(2, aside);
    settle();
    // Lifting the second finger late must not leave the table locked either.
    EXPECT_FALSE(table->getIsLock());
}

TEST_F(OnTable, UndoPassesOverACardThatDoesNotExist)
{
    auto* faulty = lay("0:|Qd 1:|Kc 2:3s|4s");
    // Puts a card of suit 0 under the queen, through the base class's own addCard(). The queen
    // stays on top and can be tapped.
    faulty->getCardStackData(0)->CardStackData::addCard(CardData::create(0, 5), 0);
    show(faulty);
    tapCard(deal->getCardStackData(0)->getLastCard());
    settle();
    // The queen has joined the king.
    EXPECT_EQ(deal->getCardStackData(1)->getCardsCount(), 2);
    tapButton(Undo);
    settle();
    // The undo brings the queen back onto the odd card, which makes two again.
    EXPECT_EQ(deal->getCardStackData(0)->getCardsCount(), 2);
}

TEST_F(OnTable, TheDeckGoesRoundAndBack)
{
    show(lay("11:2c4c6c8cTc 0:Kh", LevelType::DrawThree));
    // Holds the state before the first tap and after each one, five in all.
    std::vector<std::string> seen { describe(deal) };
    // Three, the other two, all turned back, three again.
    const char* expected[] { "12:Tc8c6c", "12:Tc8c6c4c2c", "12:", "12:Tc8c6c" };
    // The last card of the deck is drawn first: from 2c4c6c8cTc come Tc, 8c and 6c, with 6c on
    // top.
    for (const char* pile : expected) {
        tapDeck();
        settle();
        expectInPlace();
        EXPECT_EQ(describe(deal->getCardStackData(DiscardStack)), pile);
        seen.push_back(describe(deal));
    }
    // Turning back is no move.
    EXPECT_EQ(told, "-1>-1* -1>-1* -1>-1 -1>-1* ");
    // The first pop drops the present state, so each undo is compared with the state before the
    // tap it takes back.
    for (seen.pop_back(); !seen.empty(); seen.pop_back()) {
        tapButton(Undo);
        settle();
        expectInPlace();
        EXPECT_EQ(describe(deal), seen.back());
    }
    // One undo more than there were taps finds nothing to take back and must not lock the table.
    tapButton(Undo);
    EXPECT_FALSE(table->getIsLock());
}

TEST_F(OnTable, ADealWithoutMovesIsReportedAndLeftOpen)
{
    show(lay("0:2d|9c 1:9h 11:2c3c"));
    tapDeck();
    settle();
    // After the draw neither the nines nor the deuce and three of clubs have anywhere to go, and
    // this is reported once.
    EXPECT_EQ(stuck, 1);
    EXPECT_FALSE(table->getIsLock());
    tapButton(Hint);
    // Checked without another frame: the button itself brings the answer.
    EXPECT_EQ(noHint, 1);
}

// Three at a time the ace never comes up. But nothing lies face down any more: the deal can be finished.
TEST_F(OnTable, ADealThatCanFinishIsNotStuck)
{
    // Drawn three at a time, 5h ends on top, which does not fit on 9h. The ace stays below it.
    show(lay("0:9h 11:5hAh9s", LevelType::DrawThree));
    tapDeck();
    settle();
    // The model finds no move, yet neither the report nor the missing hint may reach the delegate.
    ASSERT_TRUE(deal->checkNoMoreMoves());
    tapButton(Hint);
    EXPECT_EQ(stuck + noHint, 0);

    // Here cards are missing. The game takes what it can and gives the table back.
    tap({ 240, 206 });
    // Frames are counted here, since settle() stops at once when the deal's status is not Playing.
    for (int i = 0; i < 60; ++i)
        frame();
    EXPECT_EQ(deal->getGameStatus(), GameStatus::Playing);
    EXPECT_FALSE(table->getIsLock());
    EXPECT_EQ(describe(deal->getCardStackData(7)), "7:Ah");
    expectInPlace();
}

TEST_F(OnTable, HintsComeWhenNothingHappens)
{
    appSetting()->setAutoHintsEnable(true);
    show(lay("0:4c|9c8h 2:Td 11:2c 12:3c"));
    // Looks for a child of the table at the hint's height.
    auto shows
        = [this] { return std::ranges::any_of(table->children(), [](auto& child) { return child->getZ() == HintZ; }); };
    table->startAutoHints();
    // The wait ends between 7.9 and 8.1 seconds, so the checks lie just before and just after it.
    play(7.9);
    EXPECT_FALSE(shows());
    play(0.2);
    EXPECT_TRUE(shows());
    play(0.2);
    tapDeck();
    // The touch itself removes the hint, before the drawn card has landed.
    EXPECT_FALSE(shows());
    settle();
    // Turning the discard pile back begins the wait anew, too.
    tapDeck();
    // The stock held a single card, so this second tap turned the discard pile back over.
    settle();
    play(8.1);
    EXPECT_TRUE(shows());
    // So does a change of hands.
    appSetting()->setLeftHandEnable(true);
    table->changeLeftHandedMode();
    // No frame has run since the change, so the hint must go at once.
    EXPECT_FALSE(shows());
    play(8.1);
    EXPECT_TRUE(shows());
}

TEST_F(OnTable, AHintGlidesToWhereTheCardsCanGo)
{
    struct {
        const char* piles;
        // Both places follow from the layout. The run goes below Td in pile 2: x is 37.19 + 2 *
        // 67.5 = 172.19, and 251.25 + 30 gives 281.25 down. For 8s, still in the stock, the hint
        // only leads to the discard pile, because it has to be drawn first.
        float x, down;
    } cases[] = { { "0:4c|9c8h 2:Td", 172.19f, 281.25f }, { "0:4c|9h 11:8s", 374.69f, 133.13f } };
    for (auto [piles, x, down] : cases) {
        show(lay(piles));
        tapButton(Hint);
        // The hint must have arrived by now, as its place is checked to a hundredth of a point.
        play(0.4);
        auto hint = std::ranges::find(table->children(), HintZ, [](auto& child) { return child->getZ(); });
        // Without a hint there is nothing to read the position from, so this stops the test.
        ASSERT_NE(hint, table->children().end()) << piles;
        EXPECT_NEAR((*hint)->getPosition().x, x, 0.01f) << piles;
        EXPECT_NEAR(windowSize().height - (*hint)->getPosition().y, down, 0.01f) << piles;
    }
}

TEST_F(OnTable, TheMagicStickReachesBuriedCards)
{
    // Two deals have the wanted card face down in a table pile, and the last has it in the stock.
    for (const char* piles : { "0:9hAc5h|9d 1:3c|2c", "0:9h8s5h|9d 1:3c|7d", "0:9h|9d 1:9c 11:Ac5h2c 12:Ks" }) {
        show(lay(piles));
        auto before = describe(deal);
        told.clear();
        Ref<RegretData> move = deal->findMagicStickMove();
        ASSERT_TRUE(move) << piles;
        // The order matters: lock the table, start the action, let its length and a little more
        // pass, then report it done. Only then can settle() find the table unlocked.
        table->layerIsLock();
        for (double rest = table->usePropMagicStick(move, 0.8f) + 0.2; rest > 0; rest -= step)
            frame();
        table->usePropMagicStickDone();
        settle();
        expectInPlace();
        EXPECT_EQ(stuck, 0);
        // The star marks the first card of a counted move, and the stick's cards come without one.
        EXPECT_EQ(told.find('*'), told.npos) << "counts as a move";
        tapButton(Undo);
        settle();
        expectInPlace();
        // A single undo restores the whole deal, including what the stick uncovered.
        EXPECT_EQ(describe(deal), before);
    }
}

TEST_F(OnTable, ARunFliesNoFurtherThanItsPlaceOnALongPile)
{
    show(lay("0:|6h5s4h3s2hAs 6:2d3d4d5d6d7d|KsQhJsTh9s8h7s"));
    // The run is 6h down to As, so tapping its first card moves all six.
    auto* lowest = deal->getCardStackData(0)->getFirstCard();
    tapCard(lowest);
    // Pile 6 has six face-down and seven open cards, which makes 13 the index that 6h takes.
    Point place = table->layout().getPosForIndex(deal->getCardStackData(6), 13);
    // Checked in every frame, since a flight that dips too low and comes back would pass a check
    // at the end. Lower means a smaller y.
    for (int i = 0; i < 60; ++i, frame())
        EXPECT_GE(sprite(lowest)->getPosition().y, place.y - 0.01f) << i;
    expectInPlace();
}

TEST_F(OnTable, TheDiscardPileClosesBehindTheMagicStickAndWhatFollowsIt)
{
    appSetting()->setQuickPlayEnable(true);
    // The stick takes Ac from under 2c in the discard pile, and quick play sends 2c after it. Two
    // cards leave the pile in turn, and the three kings must close up behind them.
    show(lay("0:9h|9d 1:9c 12:KsKdKcAc2c"));
    Ref<RegretData> move = deal->findMagicStickMove();
    ASSERT_TRUE(move);
    table->layerIsLock();
    play(table->usePropMagicStick(move, 0.8f) + 0.2);
    table->usePropMagicStickDone();
    settle();
    EXPECT_EQ(describe(deal->getCardStackData(DiscardStack)), "12:KsKdKc");
    expectInPlace();
}

// Only the king of diamonds is still on the table, so a single tap wins the deal.
static const char* AllButOne = "7:Ac2c3c4c5c6c7c8c9cTcJcQcKc 8:Ah2h3h4h5h6h7h8h9hThJhQhKh "
                               "9:As2s3s4s5s6s7s8s9sTsJsQsKs 10:Ad2d3d4d5d6d7d8d9dTdJdQd 3:Kd";

TEST_F(OnTable, ATouchSkipsTheCelebrationOnce)
{
    for (bool skips : { true, false }) {
        // The counters add up over the fixture's life, so each round starts from zero.
        won = celebrated = skipped = 0;
        show(lay(AllButOne));
        tapCard(deal->getCardStackData(3)->getLastCard());
        play(0.5);
        EXPECT_EQ(won, 1);
        EXPECT_EQ(deal->getGameStatus(), GameStatus::Won);
        table->setDidShowTapSkip(true);
        if (skips)
            tap({ 240, 400 });
        // Long enough for the celebration to end by itself when nobody skips it.
        play(15);
        // Comes too late in both rounds: after a skip it may not count again, and after a full
        // celebration there is nothing to skip.
        tap({ 240, 400 });
        EXPECT_EQ(skipped, skips);
        EXPECT_EQ(celebrated, !skips);
    }
}

// Left while the last cards were still flying: the deal is won when it comes back.
TEST_F(OnTable, ADealLeftWhileItFinishedIsWonLater)
{
    appSetting()->setQuickPlayEnable(true);
    show(lay("7:Ac2c3c4c5c6c7c8c9cTcJcQcKc 8:Ah2h3h4h5h6h7h8h9hThJhQhKh 9:As2s3s4s5s6s7s8s9sTsJs "
             "10:Ad2d3d4d5d6d7d8d9dTdJdQd "
             "3:KdQs 11:Ks"));
    // The drawn Ks was the last card missing. Qs, Ks and Kd can all go up now, and quick play
    // begins to send them.
    tapDeck();
    play(0.3);
    ASSERT_EQ(deal->getGameStatus(), GameStatus::Finishing);
    EXPECT_EQ(won, 0);
    show(reloaded(deal));
    // The reloaded deal comes back as Playing. The win is only noticed when checkGameOver() looks
    // at it.
    EXPECT_EQ(deal->getGameStatus(), GameStatus::Playing);
    table->checkGameOver(false);
    EXPECT_EQ(won, 1);
}

TEST_F(OnTable, ADealThatWasLeftInTheMiddleOfAMoveGoesOn)
{
    show(lay("0:5h|Ac 1:3c|9d"));
    auto* ace = deal->getCardStackData(0)->getLastCard();
    tapCard(ace);
    // The same deal gets a new table while the ace is still flying. The new sprites must stand
    // where the model already has the cards.
    show(deal);
    expectInPlace();
    // The ace may change from one empty suit pile to another, which shows that it can be picked up
    // again.
    dragTo(ace, 10);
    // The five that lay under the ace has no place to go, and the tap must not leave the table
    // locked.
    tapCard(deal->getCardStackData(0)->getLastCard());
    settle();
    expectInPlace();
    EXPECT_FALSE(table->getIsLock());
}

TEST_F(OnTable, SettingsChangeItInPlay)
{
    show(lay("0:4c|9c8h 2:Td 7:AcAh 8:As 11:2c5c6c 12:3cJhJd"));
    Point right = sprite(deal->getDiscardStackLastCard())->getPosition();
    // The discard pile still closes up.
    tapDeck();
    // The change comes while a drawn card still flies, so the flight has to end at the place for
    // the new hand.
    appSetting()->setLeftHandEnable(true);
    table->changeLeftHandedMode();
    settle();
    expectInPlace();
    // For a left hand the discard pile lies further to the left.
    EXPECT_LT(sprite(deal->getDiscardStackLastCard())->getPosition().x, right.x);
    // No frame runs between the change of theme and the check, so the sprites must be in place
    // immediately.
    post(kCardThemesDidChanged);
    expectInPlace();
}

TEST_F(OnTable, TheLongestPileEndsAboveTheButtonsAndEachOfItsCardsCanBePicked)
{
    show(lay("0:Ad 5:2c 6:2d3d4d5d6d7d|KsQhJsTh9s8h7s6h5s4h3s2hAs"));
    auto* pile = deal->getCardStackData(6);
    // The buttons' upper edge is taken as 35 points above their middle.
    float buttonsTop = TableLayout::buttonsY() + 35;
    // The lower edge of the last card, since a box's y is its bottom.
    EXPECT_GE(sprite(pile->getLastCard())->boundingBox().y, buttonsTop);

    // Just below a card's upper edge, where the strip of the card under it would still be.
    Rect two = sprite(pile->getCard(17))->boundingBox();
    loop.touches().press(1, { two.centre().x, two.y + two.height - 1 });
    frame();
    // The two is lifted and the three below it is not, so the touch went to the card that is seen
    // there.
    EXPECT_GE(sprite(pile->getCard(17))->getZ(), CardSprite::PickedZ);
    EXPECT_LT(sprite(pile->getCard(16))->getZ(), CardSprite::PickedZ);
    loop.touches().lift(1, { two.centre().x, two.y + two.height - 1 });
    settle();

    // The others spread again when one has left.
    Point third = sprite(pile->getCard(16))->getPosition();
    tapCard(pile->getLastCard());
    settle();
    expectInPlace();
    // With 18 cards there is more room for each, and the three moves down.
    EXPECT_LT(sprite(pile->getCard(16))->getPosition().y, third.y);
}

TEST_F(OnTable, TheButtonOfAVideoRestsBelowAPileThatLeavesItRoom)
{
    TableLayout layout;
    // Names the column the button falls into for a deal.
    auto column
        = [&](const char* piles) { return layout.getTableStackForTouch(layout.getGameVideoSpritePos(lay(piles))); };
    EXPECT_EQ(column("0:KsQhJs"), 0);
    // Eleven open cards leave no room below pile 0, so the button moves on to pile 1, and past
    // that one too when it is just as long.
    EXPECT_EQ(column("0:KsQhJsTh9s8h7s6h5s4h3s"), 1);
    EXPECT_EQ(column("0:KsQhJsTh9s8h7s6h5s4h3s 1:KcQdJcTd9c8d7c6d5c4d3c"), 2);
}
