/*
 * Puts a deal on a card table and works it by simulated touches, frame by frame, with no real
 * clock involved. show() replaces the table and plays a new deal's animation to its end, the
 * finger helpers press and lift at places taken from the sprites or the layout, and settle() runs
 * frames until the table is at rest. After that expectInPlace() compares the sprites with the
 * model, which is reliable only once nothing flies. The deal, the table and the frame length are
 * shared by these methods.
 */
#include "tests/cardgame/OnTable.h"

#include "data/AppSetting.h"
#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "framework/core/QVResValues.h"
#include "stage/loop/View.h"

using namespace stage;

void OnTable::SetUp()
{
    RunningGame::SetUp();
    DataSource::forget();
    m_resources.reset(new quorvane::Resources { "GameLayer/GameLayer.plist", "GameLayer/BottomLayer.plist",
        "GameLayer/CardBack/CardBack.plist", "GameLayer/CardSuit.plist" });
    // Hints and quick play would make moves of their own between touches, so a test that wants
    // them switches them on itself.
    appSetting()->setIsEffectSoundOn(false);
    appSetting()->setAutoHintsEnable(false);
    appSetting()->setQuickPlayEnable(false);
}

void OnTable::TearDown()
{
    table = nullptr;
    Running::TearDown();
}

void OnTable::show(GameData* shown, CardLayer* itsTable)
{
    if (table)
        table->removeFromParent();
    deal = shown;
    table = itsTable ? itsTable : CardLayer::create(deal);
    table->setPosition(windowCentre());
    table->setDelegate(this);
    scene->addChild(table);
    // A deal that is already under way has no dealing animation to wait for.
    if (deal->getGameStatus() != GameStatus::New)
        return;
    table->layerIsLock();
    // The action returns its length in seconds, which is used up in frames of the current step.
    for (double rest = table->startDealCardsAction(); rest > 0; rest -= step)
        frame(step);
    deal->setGameStatus(GameStatus::Playing);
    table->layerIsUnlock();
}

void OnTable::settle()
{
    // A flying card counts as movement even when the table is already unlocked.
    auto isMoving = [this] {
        for (const auto& pile : deal->getStacks()) {
            for (const auto& card : pile->getCardsArray()) {
                if (card->getCardStatus() != CardStatus::Idle)
                    return true;
            }
        }
        return table->getIsLock();
    };
    // Simulated seconds, so a table that never comes to rest fails after 200 frames at a step of
    // 0.1 and does not hang.
    double longest = 20;
    for (; longest > 0 && deal->getGameStatus() == GameStatus::Playing && isMoving(); longest -= step)
        frame(step);
    EXPECT_GT(longest, 0) << "the table stays locked: " << describe(deal);
    // What turns over or closes up on the side.
    for (double passed = 0; passed < 0.15; passed += step)
        frame(step);
}

void OnTable::finger(Point from, Point to)
{
    loop.touches().press(1, from);
    frame(step);
    if (from != to) {
        // On a way of 100 points the finger stops at 30, 80 and 100, with a frame after each, so
        // the table sees a drag and not a jump.
        for (float share : { 0.3f, 0.8f, 1.0f }) {
            loop.touches().move(1, from.towards(to, share));
            frame(step);
        }
    }
    loop.touches().lift(1, to);
    frame(step);
}

// Where a card can be touched when others cover it.
static Point grip(const CardSprite* sprite) { return sprite->getTopBoudingBox().centre(); }

void OnTable::tapCard(const CardData* card) { finger(grip(sprite(card)), grip(sprite(card))); }
void OnTable::drag(const CardData* card, Point to) { finger(grip(sprite(card)), to); }

void OnTable::dragTo(const CardData* card, CardStackIndex stack)
{
    auto* pile = deal->getCardStackData(stack);
    // The count is the index after the last card, hence the place the next card would take.
    drag(card, table->layout().getPosForIndex(pile, pile->getCardsCount()) + Point { 0, 30 });
}

void OnTable::tapButton(int place)
{
    // Buttons are 130 points apart around the middle: NewGame at -1 is left of it, Undo at 1 right
    // of it.
    tap({ windowSize().width / 2 + float(place) * 130, quorvane::authored(185, 180) });
}

void OnTable::expectInPlace()
{
    for (const auto& pile : deal->getStacks()) {
        int below = 0;
        for (int i = 0; i < pile->getCardsCount(); ++i) {
            auto* card = pile->getCard(i);
            auto* shown = sprite(card);
            ASSERT_TRUE(shown);
            Point place = table->layout().getPosForIndex(pile, i), found = shown->getPosition();
            EXPECT_TRUE(found.distanceTo(place) < 0.01f)
                << describe(card) << " lies at " << found.x << ", " << found.y << " in place of " << place.x << ", "
                << place.y << ": " << describe(deal);
            // Heights must rise strictly from the bottom card up, and the lowest must be above 0.
            EXPECT_GT(shown->getZ(), below) << describe(card);
            below = shown->getZ();
            // The child at height 1 is the front: it shows exactly when the card is face up, and
            // the others when it is face down.
            for (const auto& side : shown->children())
                EXPECT_EQ(side->isVisible(), (side->getZ() == 1) == card->getIsFaceUp()) << describe(card);
        }
    }
}
