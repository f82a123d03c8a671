/*
 * Opens a level, and the popups that belong to one, on the player's own deal. The deal is moved on
 * to the next level, then changed to suit the entry, and only then given to the level or popup
 * that is created from it. Popups over a running level go through overLevel(), while those after a
 * win are opened over the bowl alone.
 */
#include "data/GameUser.h"
#include "data/daily/DailyChallengeData.h"
#include "data/events/CollectionData.h"
#include "data/tutorial/GuideMark.h"
#include "shell/level/GameLayer.h"
#include "shell/level/GameOverLayer.h"
#include "shell/level/LevelRules.h"
#include "shell/level/NoMoreMovesLayer.h"
#include "shell/level/PauseLayer.h"
#include "shell/level/ShellBonusLayer.h"
#include "stage/actions/Actions.h"
#include "tools/gallery/Gallery.h"

using namespace stage;

namespace gallery {

// The deal belongs to the user, so what an entry changes on it is changed for the player as well.
static GameData* nextDeal()
{
    auto* deal = gameUser()->getGameData();
    deal->gotoPlayNextLevel();
    return deal;
}

// Without a popup the level opens the one for a stuck deal itself, and follows what is chosen there.
static Node* overLevel(GameData* deal, QVAlertLayer* popup = nullptr)
{
    // Status and guide mark are set before the level is created, so that it starts as one being
    // played by someone who knows the rules.
    deal->setGameStatus(GameStatus::Playing);
    guideMark()->setDidGuideHowToPlay(true);
    auto* level = GameLayer::create(deal);
    if (popup)
        popup->showInNode(level);
    else
        level->showNoMoreMovesLayer();
    return overBowl(level);
}

static Entry level("GameLayer", "the next level of a player who is promised shells for the first try", "month",
    [] { return overBowl(GameLayer::create(nextDeal())); });

// 3 passes true twice, 2 only the second time and 1 not at all.
static Entry pause("PauseLayer", "SUBJECT is the number of its buttons",
    [] { return overLevel(nextDeal(), PauseLayer::create(number(3) > 2, number(3) > 1)); });

static Entry stuck(
    "NoMoreMovesLayer", "a stuck deal after SUBJECT uses of the magic stick; -1: beyond its help", "week", [] {
        // Below zero the popup is made from blank game data instead of the player's deal, and
        // shown in place of the level's own.
        if (number(0) < 0)
            return overLevel(nextDeal(), NoMoreMovesLayer::create(GameData::create()));
        for (int i = 0; i < number(0); ++i)
            guideMark()->addMagicStickCount();
        return overLevel(nextDeal());
    });

static Entry tip("StoppingTip", "what stopping would lose; SUBJECT: 1 nothing, 2 a crown, 3 items too, 4 a prize", [] {
    int stake = number(3);
    auto* deal = nextDeal();
    // The stakes build on each other: 4 also runs the steps for 2 and 3, while 1 changes nothing.
    if (stake >= 2) {
        auto* day = DailyChItemData::create(2024, 2, 14);
        dailyChallengeData()->addDailyChItem(day);
        gameUser()->setDailyChallengeLastDate(day);
        deal->setCurLevelType(LevelType::DailyChallenge);
    }
    if (stake >= 3) {
        auto* collection = collectionData();
        collection->setCollectionStatus(CollectionStatus::Running);
        // 3 adds exactly the target and 4 one more, by the comparison counting as 1: with a target
        // of 20 that would be 20 and 21.
        collection->addTempTargetAddNum(collection->getTargetNum() + (stake > 3));
    }
    auto* popup = NoMoreMovesLayer::create(deal);
    // The last item of the menu is looked up when the call runs, 0.6 seconds into the popup's
    // actions, not when it is set up here.
    auto giveUp = [popup] { as<MenuItem>(popup->menu()->children().back().get())->activate(); };
    popup->run(sequence(wait(0.6), call(giveUp)));
    return overLevel(deal, popup);
});

static Entry won("GameOverLayer", "a won level; SUBJECT 1 when the free doubling has been used", "month", [] {
    guideMark()->setDidGameOverDouble(number(0));
    auto* deal = nextDeal();
    deal->addMoves(118);
    deal->addScore(1240);
    deal->addPlayTime(207);
    // Pays after the moves, score and time are in the deal, and before the popup is created from
    // it.
    payWonLevel(deal);
    return opened(GameOverLayer::create(deal));
});

static Entry shells(
    "ShellBonusLayer", "shells for a win at the first try", [] { return opened(ShellBonusLayer::create(2)); });

}
