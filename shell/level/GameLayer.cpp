/*
 * Runs one level after another on the same screen, from the deal to the win or the way out.
 * prepareGame locks the table, startDealCardsAction deals, and prapareGameFinished starts play;
 * the table then reports moves and the win through the delegate methods. The steps in between are
 * timed sequences on this layer, so stopping its actions calls off whatever is still to come. The
 * top bar and the GameData last as long as the screen, while gotoPlayNextLevel replaces the table
 * and the score keeper.
 */
#include "shell/level/GameLayer.h"

#include "ads/QVAdController.h"
#include "data/AppInfo.h"
#include "data/AppSetting.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "data/daily/DailyChItemData.h"
#include "data/tutorial/GuideMark.h"
#include "kit/Interstitial.h"
#include "kit/Motions.h"
#include "kit/VideoOffer.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"
#include "shell/level/FirstTryTipsNode.h"
#include "shell/level/LevelRules.h"
#include "shell/level/ScoreKeeper.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr int TableZ = 1, TipZ = 2, EffectsZ = 3;
// Seconds.
static constexpr float BeforeDeal = 0.5f, TableFades = 0.3f;
// The magic stick comes when the popup that granted it is gone, and swings for a while before it strikes.
static constexpr float BeforeStick = 0.35f, StickStrikes = 0.8f, StickLength = 1.5f, AfterStick = 0.2f;
// The tutorial covers the table so long before the deal ends.
static constexpr float TutorialLead = 0.3f;

bool GameLayer::init(GameData* deal)
{
    if (!deal || !Layer::init())
        return false;
    m_deal = deal;
    joinCollection(deal);
    gameUser()->setFishTouchEnable(false);
    m_topBar = put(GameTopLayer::create(deal)).on(this, TableZ).anchor(0.5f, 0.5f);
    if (!m_topBar)
        return false;
    m_topBar->setPosition(topBarPlace(m_topBar->getContentSize().height));
    m_topBar->setDelegate(this);
    addTable();
    routePopups();
    setKeysEnabled(true);
    auto whilePlaying = [this](void (CardLayer::*follow)()) {
        // m_table is read when the notification arrives, not now, because another deal brings
        // another table. In any status but Playing the change is not passed on.
        return [=, this] {
            if (m_deal->getGameStatus() == GameStatus::Playing)
                (m_table->*follow)();
        };
    };
    observe(kLeftHandedChanged, whilePlaying(&CardLayer::changeLeftHandedMode));
    observe(kAutoHintsChanged, whilePlaying(&CardLayer::changeAutoHintsMode));
    return true;
}

void GameLayer::entryFinished()
{
    Layer::entryFinished();
    prepareGame(false);
}

void GameLayer::unloadResources()
{
    m_topBar->stopAllActions();
    m_topBar->stopUpdateTime();
}

// --- From the deal to the first move

void GameLayer::addTable()
{
    m_table = put(CardLayer::create(m_deal)).on(this, TableZ).anchor(0.5f, 0).at(windowSize().width / 2, 0);
    m_table->setDelegate(this);
    // The score keeper is given the top bar, so the bar must exist before the first table.
    m_score = put(ScoreKeeper::create(m_deal, m_topBar)).on(this, EffectsZ);
}

void GameLayer::prepareGame(bool isReplay)
{
    // Stays locked through the pause and the deal; for a deal that was not resumed,
    // prapareGameFinished opens it.
    m_table->layerIsLock();
    run(sequence(wait(BeforeDeal), call([=, this] { startDealCardsAction(isReplay); })));
}

void GameLayer::startDealCardsAction(bool isReplay)
{
    bool isResumed = m_deal->getGameStatus() != GameStatus::New;
    // A replay is neither counted as another level played nor announced by the banner.
    if (!isResumed && !isReplay) {
        gameUser()->addPlayLevelNum(m_deal->getCurLevelType());
        if (takeNewsOfFirstTry(m_deal))
            put(FirstTryTipsNode::create()).on(this, TipZ)->dropIn();
    }
    // A resumed game has its cards lying already, so what follows needs no wait.
    float time = isResumed ? 0 : m_table->startDealCardsAction();
    bool withTutorial = !guideMark()->getDidGuideHowToPlay();
    // With a deal of 2 seconds the tutorial opens at 1.7 and play starts at 2. The limit of 0
    // serves deals shorter than the lead, and resumed ones.
    if (withTutorial)
        run(sequence(wait(std::max(time - TutorialLead, 0.0f)), call([this] { showGuideGameLayer(); })));
    run(sequence(wait(time), call([=, this] { prapareGameFinished(isResumed, withTutorial); })));
}

void GameLayer::prapareGameFinished(bool isResumed, bool withTutorial)
{
    // Set before the check for a finished game, which may change it again; the question about
    // rating below reads it anew.
    m_deal->setGameStatus(GameStatus::Playing);
    if (isResumed) {
        // The game may have been left after the last move and before anybody saw that the deal was won.
        m_table->checkGameOver(false);
    } else {
        m_table->startAutoHints();
        m_table->layerIsUnlock();
    }
    // Over a deal that is finishing it would keep the results away.
    if (m_deal->getGameStatus() == GameStatus::Playing && appInfo()->checkShowRateUs(gameUser()->getPlaySuccessNum())) {
        showRateUsLayer();
        appInfo()->setNextAutoDisplayRateUsNum();
    }
    // No new banner is asked for under the tutorial, or while one is already on display.
    if (!withTutorial && !QVAdController::isDisplayingBannerAd())
        QVAdController::showBannerAd(BannersInTurn);
    prepareInterstitial();
    VideoOffer::prepare();
}

// --- Playing

void GameLayer::cardLayerDelegate_MovedCards(
    CardStackIndex fromStack, CardStackIndex toStack, Point cardPos, float moveDelay, bool isFirstCard)
{
    m_score->movedCard(fromStack, toStack, cardPos, moveDelay, isFirstCard);
}

void GameLayer::cardLayerDelegate_DisplayCollection(Point cardPos, float moveDelay, CardSprite* card)
{
    m_score->collectedItem(cardPos, moveDelay, card);
}

// There the stick would come from outside the window.
static bool isAtRightEdge(CardStackIndex stack)
{
    if (isTableStack(stack))
        return stack >= TableStacks[5];
    // Away from the table stacks, the hand setting decides which stacks lie at the right edge.
    return appSetting()->getLeftHandEnable() ? stack <= SuitStacks[1] : stack >= DeckStack;
}

// The wand is paid for: the deal changes at once, however much of the show is seen.
void GameLayer::usePropMagicStick()
{
    m_table->layerIsLock();
    m_table->stopAutoHints();
    Ref<RegretData> step = m_deal->findMagicStickMove();
    // Without a move to make nothing has been changed yet, so giving back the hints and the lock
    // is enough.
    if (!step) {
        m_table->startAutoHints();
        return m_table->layerIsUnlock();
    }
    m_deal->clearAllHintsData();
    m_deal->setDidUseMagicStick(true);
    markChanged();
    // The sequence below waits BeforeStick itself, so that part is taken off. If the table returns
    // 2 seconds, 1.65 remain, and the end comes at 0.35 + 1.85 = 2.2. If it returns 1.4, the
    // stick's own 1.5 seconds are the longer and the end comes at 1.85.
    float time = m_table->usePropMagicStick(step, BeforeStick + StickStrikes) - BeforeStick;
    // The copy of step in here keeps the move alive until the stick appears.
    auto swing = [=, this] {
        auto stick = flash(GameAnimationType::MagicStick, "active", StickLength)
                         .on(this, EffectsZ)
                         .at(m_table->getPosForCardData(step->getCardIndex()));
        if (stick && isAtRightEdge(step->getOriginStackIndex()))
            stick->setScaleX(-1);
    };
    run(sequence(wait(BeforeStick), call(swing), wait(std::max(time + AfterStick, StickLength)),
        call([this] { m_table->usePropMagicStickDone(); })));
}

// --- The win

void GameLayer::cardLayerDelegate_StartShowGameSuccessAction()
{
    // Cards still on their way are counted before the level is paid. The label is refreshed after
    // that, and the save follows once the records have changed.
    m_score->countCardsInFlight();
    m_topBar->stopUpdateTime();
    payWonLevel(m_deal);
    m_topBar->updateScoreLabel();
    m_table->stopAutoHints();
    m_table->hiddenBottomItemSprite();
    m_table->setDidShowTapSkip(true);
    saveNow();
}

void GameLayer::cardLayerDelegate_DidTapToSkip()
{
    // The table fades and removes itself while this screen lives on, so the member is cleared at
    // once; code that can run after this must expect null. Its actions are stopped before the fade
    // is added, or the fade would be stopped too.
    auto* table = std::exchange(m_table, nullptr);
    table->stopAllActions();
    table->setCascadesOpacity(true);
    table->run(sequence(fadeOut(TableFades), removeSelf()));
    checkShowGameSuccess();
}

// --- Leaving a deal

void GameLayer::gotoPlayNextLevel(bool isReplay, DailyChItemData* day)
{
    // Calls off what the old deal still had waiting, such as its tutorial or the start of play,
    // which would otherwise reach the new table.
    stopAllActions();
    removeChild(m_table);
    removeChild(m_score);
    // Refills the same GameData, which the top bar goes on using. The bar is not rebuilt, so its
    // clock and labels are brought up to date below.
    dealAgain(m_deal, isReplay, day);
    addTable();
    m_topBar->stopUpdateTime();
    m_topBar->updateScoreLabel();
    m_topBar->updateMovesLabel();
    m_topBar->updatePlayTime();
    prepareGame(isReplay);
}

void GameLayer::replayGameAction()
{
    auto* day = challengeDay(m_deal);
    // Without its day a challenge cannot be dealt again, and the present deal stays as it is.
    if (m_deal->getIsDailyChallenge() && !day)
        return;
    // Must come before the new deal, which overwrites m_deal.
    spendFirstPlay(m_deal);
    gotoPlayNextLevel(true, day);
}

void GameLayer::backHomeAction()
{
    // Callers do nothing with the screen after this, since it may be gone.
    if (m_delegate)
        m_delegate->gameLayerDelegate_GoHome();
}
