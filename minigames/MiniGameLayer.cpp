/*
 * Runs the rounds of a mini level: it builds a game, plays its intro, unlocks it and waits for its
 * news as its delegate. A win is paid and saved before its dialog opens, and a dialog's code then
 * leads to a new game or home. Two locks are at work: m_locked holds back retry and home while a
 * game starts or the screen leaves, and the game's own lock, reported through the delegate,
 * switches the menu off during moves.
 */
#include "minigames/MiniGameLayer.h"

#include "ads/QVAdController.h"
#include "data/AppSetting.h"
#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "data/minigames/MiniGameData.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/Click.h"
#include "kit/Interstitial.h"
#include "minigames/MiniFailedLayer.h"
#include "minigames/MiniSuccessLayer.h"
#include "minigames/line/LineEatFishLayer.h"
#include "minigames/towers/EatFishLayer.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static bool adsAreDue() { return gameUser()->getMiniUnlockLevel() >= appSetting()->getMiniGameAdStartLevel(); }

static void showBanner()
{
    if (adsAreDue())
        QVAdController::showBannerAd(BannersInTurn);
}

static void showInterstitial()
{
    if (adsAreDue())
        QVAdController::showInterstitialAd();
}

void MiniGameLayer::init()
{
    Layer::init();
    m_level = miniGameData()->getPlayingLevelID();

    m_menu = put(Menu::create()).on(this, 3).at(0, 0);
    Point spot = miniCloseSpot();
    auto addButton = [&](const char* image, Callback pressed) {
        button(image, withClick(std::move(pressed))).on(m_menu).at(spot).mirrored();
        // The next button goes further in from the edge; without a close button, retry takes the
        // corner.
        spot.x -= 90_px;
    };
    // The first level is not left before it has ended once.
    if (gameUser()->getMiniUnlockLevel() > 1)
        addButton("MiniCommon/close.png", [this] { backHomeAction(); });
    addButton("MiniCommon/retry.png", [this] { retryAction(); });

    // Needs m_menu, since locking the new game comes straight back through the delegate and
    // disables the menu.
    showNewGame();
    setTouchEnabled(true);
    prepareInterstitial();
}

void MiniGameLayer::entryFinished()
{
    Layer::entryFinished();
    prepareGameAction();
}

void MiniGameLayer::showNewGame()
{
    removeChild(m_game);
    if (m_level == kMiniTowerGame)
        m_game = EatFishLayer::create();
    else
        m_game = LineEatFishLayer::create(m_level);
    // The delegate is set before lockGame(), or the lock would be reported to nobody and the menu
    // would stay enabled.
    put(m_game).on(this, 1)->setDelegate(this);
    lockGame();
}

void MiniGameLayer::lockGame()
{
    m_locked = true;
    m_game->layerIsLock();
}

void MiniGameLayer::prepareGameAction()
{
    QVFirebaseHelper::firebasePostEvents(format("MiniGameStart%d", m_level).c_str());
    double intro = m_game->startPrepareGameAction();
    run(sequence(wait(intro), call([this] {
        m_locked = false;
        m_game->layerIsUnlock();
    })));
    showBanner();
}

void MiniGameLayer::eatFishLayerDelegate_GameSuccess()
{
    auto* progress = miniGameData();
    if (m_level == kMiniTowerGame)
        progress->setNeedForceGuideMain(false);
    progress->miniLevelSuccess();
    gameUser()->addGoldCoinsNum(kMiniGameGold);
    saveNow();

    // The win is booked by now, whether or not a dialog follows.
    if (m_popups.common())
        return;
    showInterstitial();
    m_popups.open<MiniSuccessLayer>(m_level);
}

void MiniGameLayer::eatFishLayerDelegate_GameFailed() { m_popups.open<MiniFailedLayer>(m_level); }

void MiniGameLayer::alertLayerDelegateDidPressMenuItem(QVAlertLayer* layer, int code)
{
    // Claimed and Close are both 1, so the type is asked as well. A claimed win and a closed
    // defeat both lead home.
    if (!as<MiniFailedLayer>(layer) || code == MiniFailedLayer::Close)
        return backHomeAction();
    showInterstitial();
    if (code == MiniFailedLayer::ReplayLine)
        showBanner();
    layer->dismiss();
    retryAction();
}

void MiniGameLayer::retryAction()
{
    // Holds from showNewGame() to the end of the intro, so taps in between can't queue a second
    // start.
    if (m_locked)
        return;
    showNewGame();
    run(sequence(wait(m_level == kMiniTowerGame ? 0.3 : 0.5), call([this] { prepareGameAction(); })));
}

void MiniGameLayer::backHomeAction()
{
    if (m_locked)
        return;
    // Nothing opens m_locked again after this, so the delegate hears of the way home once.
    lockGame();
    showBanner();
    if (m_delegate)
        m_delegate->miniGameLayerDelegate_BackHome();
}
