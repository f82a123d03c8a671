/*
 * Shows the card table in chosen moments of a game, each as a named Entry whose function builds a
 * deal and then the screen over it. newDeal() lays out a level, dealInPlay() plays level 3 onwards
 * by the game's own hints and emptyDeal() gives bare piles to fill by hand. Settings, theme and
 * bowl are set before screen() is called, as its parts are created from them. Entries that need a
 * finger schedule it for a moment later, when the table stands.
 */
#include "data/AppSetting.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/tutorial/GuideMark.h"
#include "framework/core/QVResValues.h"
#include "framework/widgets/Placing.h"
#include "media/GameBgFitSprite.h"
#include "shell/level/GameLayer.h"
#include "stage/base/Random.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"

using namespace quorvane;
using namespace stage;

namespace gallery {

// The first id in the file of levels that draw three cards.
static constexpr int FirstDrawThreeLevel = 10001;

// The level screen over the player's bowl.
static Node* screen(GameData* deal)
{
    // Marks the lesson on how to play as given, so that it does not come up over the table.
    guideMark()->setDidGuideHowToPlay(true);
    auto* root = Node::create();
    put(GameBgFitSprite::create()).on(root).anchor(0.5f, 0).at(windowSize().width / 2, 0);
    // The tag 1 is how the entries for dragging and for the chest find the level again.
    root->addChild(GameLayer::create(deal), 0, 1);
    return root;
}

static GameData* newDeal(int level)
{
    // The levels can be read only after this.
    gameConfig()->decryptGameCfg();
    auto* deal = GameData::create();
    deal->createCardsForLevelConigData(gameConfig()->readLevelConfig(level), false);
    return deal;
}

static GameData* emptyDeal()
{
    // Clears a real level, so that the deal has its whole set of piles before cards are laid by
    // hand.
    auto* deal = newDeal(1);
    deal->setGameStatus(GameStatus::Playing);
    for (const auto& pile : deal->getStacks())
        pile->removeAllCards();
    return deal;
}

// Some way into a level, played by the hints.
static GameData* dealInPlay(int moves)
{
    auto* deal = newDeal(3);
    deal->setGameStatus(GameStatus::Playing);
    // Can end with fewer moves than asked for, when the hints run out. With 0 moves the level
    // stays as it was dealt.
    while (moves > 0 && !deal->checkNoMoreMoves()) {
        auto* hint = deal->getHintsLastStackData();
        // The hint holds cards of its own, so the matching card of the deal is looked up by its
        // index.
        auto* card = deal->getCardForIndex(hint->getFirstCard()->getCardIndex());
        // A hint may name a stock card that is not yet on top of the waste. Then one draw is made,
        // or the waste is turned back when nothing is left to draw, and the hint is asked for
        // again. Such rounds do not count as moves.
        if (hint->getOriginStackIndex() >= DeckStack && card != deal->getDiscardStackLastCard()) {
            if (drawCards(deal).empty())
                recycleCards(deal);
            continue;
        }
        moveCards(deal, card, hint->getCardStackIndex());
        --moves;
    }
    return deal;
}

static Entry level("level", "the player's level, from its deal on; SUBJECT is another one's number", [] {
    // At least 1, for a player whose level number is still 0.
    int level = number(std::max(gameUser()->getPlayLevelNum(), 1));
    // Seeding by the level makes its picture come out the same each time. Unlike the other entries
    // this one does not set the status to Playing, so the screen starts with the dealing.
    seedRandom(unsigned(level));
    return screen(newDeal(level));
});

static Entry inPlay("card-table", "a level in play; SUBJECT is how many moves have been made", [] {
    appSetting()->setQuickPlayEnable(false);
    return screen(dealInPlay(number(20)));
});

static Entry leftHanded("card-table-left", "the same for left-handed players", [] {
    appSetting()->setQuickPlayEnable(false);
    appSetting()->setLeftHandEnable(true);
    return screen(dealInPlay(number(20)));
});

static Entry three("card-table-three", "a level that draws three cards, after SUBJECT draws", [] {
    auto* deal = newDeal(FirstDrawThreeLevel);
    deal->setGameStatus(GameStatus::Playing);
    for (int draw = 0; draw < number(2); ++draw)
        drawCards(deal);
    return screen(deal);
});

static Entry inBowl("card-table-bowl", "empty places and a spent deck over the bowl of the id SUBJECT", [] {
    appSetting()->setQuickPlayEnable(false);
    gameUser()->setFishbowlID(number(10));
    auto* deal = dealInPlay(20);
    // Draws until nothing comes and does not turn the waste back, which leaves the deck's place
    // empty.
    while (!drawCards(deal).empty()) { }
    return screen(deal);
});

static Entry themed("card-table-theme", "every court card and the longest pile there is, in card theme SUBJECT", [] {
    appSetting()->setQuickPlayEnable(false);
    gameUser()->setCardThemesID(CardThemesID(number(1)));
    auto* deal = emptyDeal();
    auto lay = [deal](CardStackIndex stack, CardSuitTypes suit, CardNumTypes card, bool faceUp = true) {
        deal->getCardStackData(stack)->addCard(CardData::create(suit, card));
        if (faceUp)
            deal->getCardStackData(stack)->setLastCardFaceUp();
    };
    constexpr CardStackIndex Longest = 6;
    // Six cards lie face down in the longest column, and six more in the deck show the card back
    // there.
    for (CardNumTypes card = Ace; card <= 6; ++card) {
        lay(Longest, Clubs, card, false);
        lay(DeckStack, Diamonds, card, false);
    }
    // From king to ace in alternating colours: odd numbers are spades, even ones hearts. With the
    // six below that makes 19 cards, as long as a column can get.
    for (CardNumTypes card = King; card >= Ace; --card)
        lay(Longest, card % 2 ? Spades : Hearts, card);
    for (CardNumTypes card = King - 2; card <= King; ++card) {
        // King, queen and jack of diamonds go to columns 0, 1 and 2, those of clubs to 3, 4 and 5.
        lay(King - card, Diamonds, card);
        lay(King - card + 3, Clubs, card);
    }
    lay(DiscardStack, Diamonds, 10);
    lay(DiscardStack, Clubs, 10);
    lay(DiscardStack, Diamonds, 8);
    return screen(deal);
});

static Entry hint("card-table-hint", "the same with a hint, as its button shows it", [] {
    appSetting()->setQuickPlayEnable(false);
    auto* root = screen(dealInPlay(number(20)));
    // Press and lift with the same finger at the same point make a tap. The button is met by its
    // place on the screen, so this point has to follow if the button moves.
    root->scheduleOnce("press", 0.7, [] {
        Point button { windowSize().width / 2, authored(185, 180) };
        Loop::shared().touches().press(1, button);
        Loop::shared().touches().lift(1, button);
    });
    return root;
});

static Entry drag("card-table-drag", "the same with the longest run of cards under a finger", [] {
    appSetting()->setQuickPlayEnable(false);
    auto* deal = dealInPlay(number(20));
    auto* root = screen(deal);
    root->scheduleOnce("drag", 0.7, [=] {
        const CardStackData* longest = deal->getCardStackData(0);
        for (CardStackIndex stack : TableStacks) {
            auto* pile = deal->getCardStackData(stack);
            // Compares the cards that lie face up. Of equally long runs the first one stays.
            if (pile->getCardsCount() - pile->getBackCardsCount()
                > longest->getCardsCount() - longest->getBackCardsCount())
                longest = pile;
        }
        auto* table = root->childByTag<GameLayer>(1)->getCardLayer();
        // The run is held by its first open card, so that the cards lying on it come along.
        auto* sprite = table->getCardSpriteForIndex(longest->getFirstFaceUpCard()->getCardIndex());
        Point grip = sprite->getTopBoudingBox().centre();
        Loop::shared().touches().press(1, grip);
        // Two fifths of the way to the centre. The finger is not lifted, so the cards stay in the
        // air for the picture.
        Loop::shared().touches().move(1, grip.towards(windowCentre(), 0.4f));
    });
    return root;
});

static Entry chest(
    "video-chest", "the chest on the deck opens and becomes the button of a video; 0: by a long pile", [] {
        seedRandom(unsigned(number(1)));
        auto* deal = dealInPlay(0);
        if (number(1) == 0) {
            auto* first = deal->getCardStackData(0);
            // Moves cards from the deck until the first column holds 13, to show where the button
            // goes beside a long pile. This has to happen before the screen is built from the
            // deal.
            for (auto* deck = deal->getCardStackData(DeckStack); first->getCardsCount() < King;) {
                // The reference keeps the card alive between leaving the deck and joining the
                // column.
                Ref<CardData> card = deck->getLastCard();
                deck->removeCard(card);
                first->addCard(card);
                first->setLastCardFaceUp();
            }
        }
        auto* root = screen(deal);
        auto* table = root->childByTag<GameLayer>(1)->getCardLayer();
        auto* chest = VideoChest::create(true, [](GameVideoType) {});
        chest->setDeckPlace(table->layout().getPosForIndex_Deck());
        // The place depends on the deal, as the piles decide how much room is left.
        chest->setButtonPlace(table->layout().getGameVideoSpritePos(deal));
        table->addChild(chest, 125);
        // Pretends that cards are being drawn, twice a second, so that the chest goes through its
        // stages without a player.
        chest->schedule("draw", 0.5, [chest](float) { chest->countDraw(20); });
        return root;
    });

static Entry celebration("celebration", "a won deal; SUBJECT is one of the five ways to celebrate it", [] {
    auto* deal = emptyDeal();
    for (CardStackIndex stack : SuitStacks) {
        for (CardNumTypes card = Ace; card <= King; ++card) {
            // The suit piles start at 7 and the suits at 1, hence the 6: pile 8 gets suit 2.
            deal->getCardStackData(stack)->addCard(CardData::create(stack - 6, card));
            deal->getCardStackData(stack)->setLastCardFaceUp();
        }
    }
    auto* root = Node::create();
    picture(GameBgFitSprite::getGameBgFileName(1)).on(root).anchor(0.5f, 0).at(windowSize().width / 2, 0);
    // CardLayer is used here without GameLayer around it, so its pictures are loaded by hand
    // before it is created.
    Resources { "GameLayer/GameLayer.plist", "GameLayer/BottomLayer.plist", "GameLayer/CardBack/CardBack.plist",
        "GameLayer/CardSuit.plist" };
    auto table = put(CardLayer::create(deal)).on(root).at(windowCentre());
    table->hiddenBottomItemSprite();
    // Numbers outside 1 to 5 are drawn to the nearer end, so 9 shows the fifth way, at index 4.
    table->celebrate(Celebrations[std::clamp(number(1), 1, 5) - 1]);
    return root;
});

}
