/*
 * Brings the rescue to chosen moments by playing on its real screen. A shared starter creates the
 * screen, cuts the introduction short, reports the game as ready and hands screen and table to a
 * function for the moment wanted. That function changes the deal or the time played, or shows the
 * success layer, and the screen goes on from there.
 */
#include "minigames/rescue/SaveFishCardLayer.h"
#include "minigames/rescue/SaveFishLayer.h"
#include "minigames/rescue/SaveSuccessLayer.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"
#include "tools/gallery/Poking.h"

using namespace gallery;
using namespace quorvane;
using namespace stage;

// The rescue without its introduction; then the rest of a try happens at once.
static Node* rescueThat(void (*goesOn)(SaveFishLayer* screen, SaveFishCardLayer* table))
{
    auto* screen = SaveFishLayer::create();
    return put(screen).run(call([=] {
        // This runs as an action of the screen and not while it is built. By then a table must be
        // in the tree, since front() needs one.
        auto* table = all<SaveFishCardLayer>(screen).front();
        table->stopAllActions();
        table->getDelegate()->cardLayerDelegate_SaveFishDidReadyGame();
        goesOn(screen, table);
    }));
}

static void runOutOfTime(SaveFishLayer* screen, SaveFishCardLayer* table)
{
    // The time counts what has been played, so this leaves one second. It is set before the clock
    // starts.
    table->getGameData()->setSavePlayTime(GameData::RescueSeconds - 1);
    all<SaveFishTopLayer>(screen).front()->startUpdateTime();
}

static void runShortOfTime(SaveFishLayer* screen, SaveFishCardLayer* table)
{
    // Leaves 11 seconds, so the last ten begin one second after the start.
    table->getGameData()->setSavePlayTime(GameData::RescueSeconds - 11);
    auto* top = all<SaveFishTopLayer>(screen).front();
    for (int hammer = 0; hammer < 3; ++hammer)
        top->showCollectionFly(windowCentre(), 0);
    top->startUpdateTime();
}

static void collectAllHammers(SaveFishLayer* screen, SaveFishCardLayer* table)
{
    auto* deal = table->getGameData();
    // In the deck no card is buried.
    for (auto stack : TableStacks) {
        auto* pile = deal->getCardStackData(stack);
        // Taking the last card off is what ends the loop: an empty pile has none to give.
        while (auto* card = pile->getLastCard()) {
            deal->getCardStackData(DeckStack)->addCard(card);
            pile->removeCard(card);
        }
    }
    finishDeal(deal);
    // A new table has its cards where the deal has them.
    table->setVisible(false);
    // The new table takes the old one's z and place, and its actions are stopped so that it does
    // not begin with an introduction.
    auto finished = put(SaveFishCardLayer::create(deal)).on(screen, table->getZ());
    finished.anchor(0.5f, 0).at(table->getPosition())->stopAllActions();
    // Stops one short of the full number, so that the hammer that flies next is the last.
    while (deal->getSaveHummerNum() < GameData::RescueHammers - 1)
        deal->addSaveHummerNum();
    auto* top = all<SaveFishTopLayer>(screen).front();
    top->showCollectionFly(top->getHummerPos(), 0);
}

// Its backdrop covers the table. The way there is SaveHummerLayer with a tap.
static void freeTheFish(SaveFishLayer* screen, SaveFishCardLayer*)
{
    SaveSuccessLayer::create(windowCentre())->showInNode(screen);
}

static Entry rescue("SaveFishLayer", "the rescue; a tap begins it. With SUBJECT 1, its last ten seconds",
    []() -> Node* { return number(0) ? rescueThat(runShortOfTime) : SaveFishLayer::create(); });
static Entry failed("SaveFishFailLayer", "the rescue's time is up", [] { return rescueThat(runOutOfTime); });
static Entry hammer("SaveHummerLayer", "the big hammer; a tap strikes", [] { return rescueThat(collectAllHammers); });
static Entry saved("SaveSuccessLayer", "the fish is free", [] { return rescueThat(freeTheFish); });
