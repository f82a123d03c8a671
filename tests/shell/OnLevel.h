#pragma once

#include "data/AppSetting.h"
#include "data/daily/DailyChallengeData.h"
#include "data/tutorial/GuideMark.h"
#include "shell/level/GameLayer.h"
#include "tests/support/Deals.h"
#include "tests/support/Game.h"

// The level screen alone, with the player's own deal.
class OnLevel : public Game, GameLayerDelegate {
protected:
    static GameData* deal() { return gameUser()->getGameData(); }
    CardLayer* table() const { return level->getCardLayer(); }

    // The next level, or with piles, those cards in its place; until it takes touches.
    void start(const std::string& piles = "")
    {
        deal()->gotoPlayNextLevel();
        if (!piles.empty())
            layOver(deal(), piles);
        resume();
    }
    void resume()
    {
        guideMark()->setDidGuideHowToPlay(true);
        level = GameLayer::create(deal());
        level->setDelegate(this);
        scene->addChild(level);
        settle();
    }
    void settle()
    {
        frame();
        EXPECT_TRUE(until([this] { return !table()->getIsLock(); })) << "the table stays locked";
        play(0.2);
    }

    // The top card of a pile, or one so far below it.
    void tapPile(CardStackIndex stack, int below = 0)
    {
        auto* pile = deal()->getCardStackData(stack);
        int card = pile->getCard(pile->getCardsCount() - 1 - below)->getCardIndex();
        tap(table()->getCardSpriteForIndex(card)->getTopBoudingBox().centre());
    }
    void draw()
    {
        tap(table()->layout().getPosForIndex_Deck());
        settle();
    }

    // The deal becomes the challenge of this day of February, which is past.
    static DailyChItemData* pickDay(int day)
    {
        auto* picked = DailyChItemData::create(2024, 2, day);
        dailyChallengeData()->addDailyChItem(picked);
        gameUser()->setDailyChallengeLastDate(picked);
        deal()->replayDailyChallengeLevel(picked);
        deal()->setIsFirstTry(true);
        return gameUser()->getSelectedDailyChItemData();
    }

    void gameLayerDelegate_GoHome() override
    {
        ++wentHome;
        level->unloadResources();
        level->removeFromParent();
    }

    GameLayer* level = nullptr;
    int wentHome = 0;
};
