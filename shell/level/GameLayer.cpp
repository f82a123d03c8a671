#include "shell/level/GameLayer.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "framework/bridge/QVGameCommon.h"
#include "framework/widgets/Placing.h"
#include "stage/actions/Actions.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr float BeforeDeal = 0.5f;
// How much of the top bar reaches out of a screen without a notch.
static constexpr float TopBarBelow = 0.145f;

bool GameLayer::init(GameData* deal)
{
    if (!deal || !Layer::init())
        return false;
    m_deal = deal;
    m_topBar = put(GameTopLayer::create(deal)).on(this, 1).anchor(0.5f, 0.5f);
    if (!m_topBar)
        return false;
    bool notch = QVGameCommon::getiPhoneXFringeHeight() > 0;
    auto [width, height] = windowSize();
    m_topBar->setPosition({ width / 2, height - (notch ? 0.5f : TopBarBelow) * m_topBar->getContentSize().height });
    m_topBar->setDelegate(this);
    addTable();
    return true;
}

void GameLayer::entered()
{
    auto& notifications = Notifications::shared();
    notifications.observe(this, "LeftHandedChanged", [this] {
        if (m_deal->getGameStatus() == GameStatus::Playing)
            m_table->changeLeftHandedMode();
    });
    notifications.observe(this, "AutoHintsChanged", [this] {
        if (m_deal->getGameStatus() == GameStatus::Playing)
            m_table->changeAutoHintsMode();
    });
    Layer::entered();
}

void GameLayer::entryFinished()
{
    Layer::entryFinished();
    prepareGame(BeforeDeal);
}

void GameLayer::left()
{
    Notifications::shared().removeAll(this);
    Layer::left();
}

// --- From the deal to the first move

void GameLayer::addTable()
{
    m_table = put(CardLayer::create(m_deal)).on(this, 1).anchor(0.5f, 0).at(windowSize().width / 2, 0);
    m_table->setDelegate(this);
}

void GameLayer::prepareGame(float delay)
{
    m_table->layerIsLock();
    run(sequence(wait(delay), call([this] { startDealCardsAction(); })));
}

void GameLayer::startDealCardsAction()
{
    bool isResumed = m_deal->getGameStatus() != GameStatus::New;
    float time = 0;
    if (!isResumed) {
        gameUser()->addPlayLevelNum(m_deal->getCurLevelType());
        time = m_table->startDealCardsAction();
    }
    run(sequence(wait(time), call([=, this] { prapareGameFinished(isResumed); })));
}

void GameLayer::prapareGameFinished(bool isResumed)
{
    m_deal->setGameStatus(GameStatus::Playing);
    // The game may have been left after the last move and before anybody saw that the deal was won.
    if (isResumed)
        return m_table->checkGameOver(false);
    m_table->startAutoHints();
    m_table->layerIsUnlock();
}

void GameLayer::gotoPlayNextLevel()
{
    stopAllActions();
    m_deal->gotoPlayNextLevel();
    m_table->removeFromParent();
    addTable();
    m_topBar->stopUpdateTime();
    m_topBar->updateScoreLabel();
    m_topBar->updateMovesLabel();
    m_topBar->updatePlayTime();
    prepareGame(BeforeDeal);
}

// --- What the table reports

void GameLayer::cardLayerDelegate_MovedCards(
    CardStackIndex fromStack, CardStackIndex toStack, Point, float, bool isFirstCard)
{
    int points = GameData::moveCardScore(fromStack, toStack);
    m_deal->setHintsCardIndexInDeck(0);
    if (isFirstCard)
        m_deal->addMoves(1);
    // What a move earns counts once, what an undo takes back counts for every card.
    if (isFirstCard || points < 0)
        m_deal->addScore(points);
    gameUser()->setUserDataChanged(true);
    m_topBar->setDidPlayGames(true);
    m_topBar->updateMovesLabel();
    m_topBar->updateScoreLabel();
    m_topBar->startUpdateTime();
}

void GameLayer::cardLayerDelegate_StartShowGameSuccessAction()
{
    m_topBar->stopUpdateTime();
    m_deal->addScore(m_deal->getExtraScoreForMoves());
    m_topBar->updateScoreLabel();
    gameUser()->addPlaySuccessNum();
    m_table->stopAutoHints();
    m_table->hiddenBottomItemSprite();
    m_table->setDidShowTapSkip(true);
    m_deal->clearAllRegertCardStackData();
    m_deal->clearAllHintsData();
    gameUser()->setLastSaveTime();
    DataSource::saveDataSource();
}
