#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "shell/level/GameLayer.h"
#include "stage/files/Files.h"
#include "tests/support/RunningGame.h"

#include <filesystem>

using namespace stage;

class Level : public RunningGame {
protected:
    void SetUp() override
    {
        RunningGame::SetUp();
        freshInstall();
        gameConfig()->decryptGameCfg();
        gameConfig()->checkNormalLevelMaxBorder(1);
        gameConfig()->decryptLevelConfig();
        deal = gameUser()->getGameData();
        deal->createCardsForLevelConig(false);
    }
    void TearDown() override
    {
        Running::TearDown();
        freshInstall();
    }
    static void freshInstall()
    {
        std::filesystem::remove(Files::shared().writableFolder() + "userdata.bin");
        std::filesystem::remove(Files::shared().writableFolder() + "userdata.bin.bk");
        DataSource::forget();
    }
    void open()
    {
        level = GameLayer::create(deal);
        scene->addChild(level);
    }
    // All cards but one of the deal on their suit piles.
    void almostWin()
    {
        std::array<Ref<CardData>, 53> cards;
        for (const auto& pile : deal->getStacks()) {
            for (const auto& card : pile->getCardsArray())
                cards[card->getCardIndex()] = card;
            pile->removeAllCards();
        }
        for (CardSuitTypes suit = Clubs; suit <= Diamonds; ++suit) {
            for (CardNumTypes number = Ace; number <= King; ++number) {
                auto* card = cards[cardIndex(suit, number)].get();
                bool isLast = suit == Diamonds && number == King;
                deal->getCardStackData(isLast ? 0 : SuitStacks[suit - 1])->addCard(card);
                card->setIsFaceUp(true);
            }
        }
        deal->setGameStatus(GameStatus::Playing);
        // It was dealt once.
        gameUser()->addPlayLevelNum(deal->getCurLevelType());
    }

    Ref<GameData> deal;
    GameLayer* level = nullptr;
};

TEST_F(Level, AWonDealIsFollowedByTheNextOne)
{
    int first = deal->getLevelConfigID(), wins = gameUser()->getPlayGameCount();
    almostWin();
    open();
    play(0.6);
    // Brought back with one card to go, it finishes by itself.
    play(1);
    EXPECT_EQ(gameUser()->getPlayGameCount(), wins + 1);
    tap({ 240, 400 });
    play(4);
    EXPECT_EQ(deal->getLevelConfigID(), first + 1);
    EXPECT_EQ(deal->getGameStatus(), GameStatus::Playing);
    EXPECT_EQ(deal->getScore(), 0);
    EXPECT_FALSE(level->getCardLayer()->getIsLock());
}

TEST_F(Level, MovesCountAndPay)
{
    open();
    play(4);
    EXPECT_EQ(gameUser()->getPlayLevelNum(), 2);
    tap(level->getCardLayer()->layout().getPosForIndex_Deck());
    play(1.5);
    EXPECT_EQ(deal->getMoves(), 1);
    EXPECT_EQ(deal->getPlayTime(), 1);
    EXPECT_TRUE(gameUser()->getUserDataChanged());
}
