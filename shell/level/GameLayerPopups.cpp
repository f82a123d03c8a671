/*
 * Decides which popup may open over the level and what its buttons lead to. routePopups ties the
 * handlers to popup types once, and the show methods open the popups, mostly through open, which
 * holds them back under the tutorial or a common popup. After a win the path is a chain:
 * checkShowGameSuccess, the shells if there are any, the calendar if there is news of a crown,
 * then the results. Each link starts from the button of the one before or is skipped.
 */
#include "shell/level/GameLayer.h"

#include "ads/QVAdController.h"
#include "aquarium/fishshop/CommonLayer.h"
#include "cardgame/GameVideoSprite.h"
#include "cardgame/howtoplay/GuideGameLayer.h"
#include "daily/FreeCoinsLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"
#include "daily/wheel/LuckySpinLayer.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "events/collection/CollectionMultipleLayer.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "hub/settings/RateUsLayer.h"
#include "hub/settings/SettingLayer.h"
#include "shell/level/GameOverLayer.h"
#include "shell/level/LevelRules.h"
#include "shell/level/NoMoreMovesLayer.h"
#include "shell/level/PauseLayer.h"
#include "shell/level/ShellBonusLayer.h"
#include "shop/gold/ShopLayer.h"
#include "shop/themes/ThemePopup.h"
#include "shop/themes/ThemesLayer.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

// The tutorial and the calendar share it. Both cover the screen, and neither yields to the back key.
static constexpr int CoverTag = GuideGameLayer::Tag;
static_assert(CoverTag == DailyChallengeLayer::Tag);
static constexpr int FirstLevelWithAds = 2;

// --- What follows each popup

void GameLayer::routePopups()
{
    m_popups.on<PauseLayer>({
        .pressed = [this](auto* pause, int code) { pausePressed(pause, code); },
        .dismissed = [this](auto*) { m_topBar->startUpdateTime(); },
    });
    m_popups.on<NoMoreMovesLayer>({ .pressed = [this](auto* stuck, int code) { noMoreMovesPressed(stuck, code); } });
    m_popups.on<SettingLayer>({ .pressed = [this](auto*, int code) {
        if (code == SettingLayer::HowToPlay)
            showGuideGameLayer();
    } });
    m_popups.on<ShellBonusLayer>({ .pressed = [this](auto*, int) { showResults(); } });
    m_popups.on<DailyChallengeLayer>({
        .pressed =
            [this](auto*, int code) {
                if (code == DailyChallengeLayer::Awarded)
                    showGameOverLayer();
            },
    });
    m_popups.on<LuckySpinLayer>({
        .dismissed =
            [](auto* wheel) {
                if (wheel->getDisplayAds())
                    QVAdController::showInterstitialAd();
            },
    });
    m_popups.on<GameOverLayer>({ .pressed = [this](auto*, int) { backHomeAction(); } });
    m_popups.on<ThemesLayer>({ .pressed = [this](auto*, int) { showShopLayer(); } });
    m_popups.on<CommonLayer>({ .pressed = [this](auto* notice, int code) { noticePressed(notice, code); } });
}

void GameLayer::noticePressed(CommonLayer* notice, int code)
{
    // Play on a notice over the theme popup closes both. The popup below goes first and without
    // animation, so that it is not seen leaving after the notice.
    if (auto* theme = m_popups.find<ThemePopup>(); theme && code == CommonLayer::Play) {
        theme->setLayerAnimation(QVAlertAnimation::None);
        theme->layerForceDismiss();
    }
    notice->dismiss();
}

void GameLayer::onBackKey()
{
    // After a skipped celebration there is no table left to ask.
    bool isBusy = m_deal->getGameStatus() == GameStatus::Finishing || (m_table && m_table->getIsLock());
    if (isBusy || gameUser()->getDidShowGamePause() || childByTag(CoverTag))
        return;
    // First those that may lie over another one.
    if (!m_popups.back<CommonLayer, ShopLayer, ShellBonusLayer>() && !m_popups.backAny())
        showPauseLayer();
}

// --- Opening them

template <class T, class... Args> void GameLayer::open(Args... args)
{
    auto* cover = childByTag(CoverTag);
    // The calendar has the same tag but is an alert, and it must not block: the results may have
    // to open from its button while it is still there.
    bool tutorialIsOpen = cover && !as<QVAlertLayer>(cover);
    if (!tutorialIsOpen && !m_popups.common())
        m_popups.open<T>(args...);
}

template <class T, class... Args> void GameLayer::interruptWith(Args... args)
{
    m_topBar->stopUpdateTime();
    open<T>(args...);
}

void GameLayer::showPauseLayer()
{
    interruptWith<PauseLayer>(!m_deal->getIsDailyChallenge(), !isCrownedChallenge(m_deal));
}

void GameLayer::showNoMoreMovesLayer() { interruptWith<NoMoreMovesLayer>(m_deal.get()); }
void GameLayer::showSettingLayer() { interruptWith<SettingLayer>(); }
void GameLayer::showRateUsLayer() { interruptWith<RateUsLayer>(); }
void GameLayer::showThemesLayer() { interruptWith<ThemesLayer>(); }
// Goes past the checks in open, because the shop is also reached from popups that are still
// showing, such as the one for themes. The same holds for the notices below.
void GameLayer::showShopLayer() { m_popups.open<ShopLayer>(); }
void GameLayer::showCommonLayer(CommonLayerType type) { m_popups.open<CommonLayer>(type); }

void GameLayer::cardLayerDelegate_LuckySpin(GameVideoType type)
{
    if (type == GameVideoType::LuckySpin)
        open<LuckySpinLayer>();
    else if (type == GameVideoType::FreeCoins)
        open<FreeCoinsLayer>();
    else if (type == GameVideoType::CollectionMultiple)
        open<CollectionMultipleLayer>();
}

void GameLayer::showGuideGameLayer()
{
    m_topBar->stopUpdateTime();
    // Not opened through m_popups; open finds it by its tag instead.
    GuideGameLayer::openIn(this);
}

void GameLayer::cardLayerDelegate_DidNoMoreMoves()
{
    // The table is usable again beneath the popup. If the player picks the magic stick,
    // usePropMagicStick locks it anew.
    showNoMoreMovesLayer();
    m_table->layerIsUnlock();
}

// --- After a win: shells, a crown, the gold

static void showInterstitial()
{
    // With one level won there is no ad yet; from two on there is.
    if (gameUser()->getPlaySuccessNum() >= FirstLevelWithAds)
        QVAdController::showInterstitialAd();
}

// Reached both when the celebration ends by itself and when a tap skips it.
void GameLayer::checkShowGameSuccess()
{
    showInterstitial();
    int shells = firstTryShells(m_deal);
    // Without shells the bonus popup is left out; otherwise its button leads on to showResults.
    if (!shells)
        return showResults();
    post(kShellNumDidChanged);
    open<ShellBonusLayer>(shells);
}

void GameLayer::showResults()
{
    // The calendar is tried only if there is news of a crown. If there is none, or the calendar
    // does not open, the results come at once, so the chain does not break off here.
    if (!takeNewsOfCrown(m_deal) || !m_popups.open<DailyChallengeLayer>(DailyChallengeFrom::CardGame))
        showGameOverLayer();
}

void GameLayer::showGameOverLayer() { open<GameOverLayer>(m_deal.get()); }

// --- Leaving a deal that is not won

static void logUnfinished(const GameData* deal)
{
    QVFirebaseHelper::levelEnd(deal->getLevelConfigID(), 0, deal->getDidUseMagicStick());
}

void GameLayer::pausePressed(PauseLayer* pause, int code)
{
    pause->dismiss();
    // Going home is not logged as an unfinished level.
    if (code == PauseLayer::Home)
        return backHomeAction();
    // A deal without a single move is not logged either. This has to happen before the next deal,
    // which reuses m_deal and would replace the values to be logged.
    if (m_deal->getMoves() > 0)
        logUnfinished(m_deal);
    showInterstitial();
    // Any button other than Home and NewDeal means a replay.
    if (code == PauseLayer::NewDeal)
        gotoPlayNextLevel(false, nullptr);
    else
        replayGameAction();
}

void GameLayer::noMoreMovesPressed(NoMoreMovesLayer* stuck, int code)
{
    switch (code) {
    case NoMoreMovesLayer::MagicStick:
        usePropMagicStick();
        break;
    case NoMoreMovesLayer::NeedsGold:
        // The popup is not dismissed here, so the shop opens on top of it.
        showShopLayer();
        break;
    case NoMoreMovesLayer::GiveUp:
        showInterstitial();
        logUnfinished(m_deal);
        // The status and the first play are settled before going home, because the screen may not
        // outlive that call.
        m_deal->setGameStatus(GameStatus::GivenUp);
        spendFirstPlay(m_deal);
        backHomeAction();
        break;
    case NoMoreMovesLayer::Replay:
        stuck->layerDismiss();
        // Logged while m_deal still describes the lost game; replayGameAction deals over it.
        logUnfinished(m_deal);
        showInterstitial();
        replayGameAction();
        break;
    }
}
