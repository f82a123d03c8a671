/*
 * Runs the rescue screen by passing events between the card table, the strip at the top and the
 * popups, all around one deal that table and strip share. A card that the table reports as
 * collected becomes a hammer flying in the strip. The strip's report of the last landing opens the
 * hammer popup, whose press breaks the stone and brings up the success popup. When the clock runs
 * out, the fail popup opens instead and leads to a retry or home. A retry deals into the same
 * GameData object, but builds a new table.
 */
#include "minigames/rescue/SaveFishLayer.h"

#include "cardgame/SuitEffect.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "data/aquarium/FishData.h"
#include "data/minigames/MiniGameData.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "minigames/rescue/HurryUpNode.h"
#include "minigames/rescue/SaveFishCardLayer.h"
#include "minigames/rescue/SaveFishFailLayer.h"
#include "minigames/rescue/SaveHummerLayer.h"
#include "minigames/rescue/SaveSuccessLayer.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr FishID TrappedFish = 2;
// The fish and the ground lie above the table during the first introduction, and below it from then on.
static constexpr int ClownZ = 1, GroundZ = 2, TableZ = 3, Raised = 3;
static constexpr int EffectZ = 4, TopZ = 5, BlastZ = 6, FingerZ = 105;

static Point stoneSpot() { return { windowCentre().x, 612_px }; }

// Called when the table reports its win, not when the last hammer lands.
static void recordRescue()
{
    auto* fish = gameUser()->getFishDataInAllFishForID(TrappedFish);
    fish->addSavedNum(1);
    fish->setFishStatus(FishStatus::NotYetAnnounced);
    gameUser()->setDidSaveFish(true);
    gameUser()->addPlaySuccessNum();
    miniGameData()->checkUnlockNextLevel();
    // Last, so that the saved data holds the changes made above.
    DataSource::saveDataSource();
}

bool SaveFishLayer::init()
{
    m_deal = GameData::create();
    // A deal that can't be made fails the whole layer, before anything reads its cards.
    if (!Layer::init() || !dealCards())
        return false;
    auto [width, height] = windowSize();
    // The strip is placed by its middle, so half its height brings its upper edge to the window's,
    // and notched() may lower it further.
    m_top = put(SaveFishTopLayer::create(m_deal))
                .on(this, TopZ)
                .at(width / 2, height - SaveFishTopLayer::Height / 2 - notched(0.f, 45.f));
    m_top->setDelegate(this);
    addScene();
    addTable();
    routePopups();
    return true;
}

bool SaveFishLayer::dealCards()
{
    if (!m_deal->createCardsForGuide())
        return false;
    m_deal->setIsSaveFish(true);
    // A retry after a dead end would otherwise begin with stopUpdateTime() still switched off.
    m_isStuck = false;
    return true;
}

void SaveFishLayer::addScene()
{
    float middle = windowCentre().x;
    picture("SaveFishLayer/SaveFishLayerBG.webp").on(this).at(middle, 0).anchor(0.5f, 0);
    rig("SaveFishEffect/SaveFish_BG/SaveFish_BG").on(this).at(middle, 0);
    // With Raised added the fish lies at 4 and the ground and stone at 5, against the table's 3.
    m_clown = rig("SaveFishEffect/SaveFish_Clown/SaveFish_Clown").on(this, ClownZ + Raised).at(middle, 180_px);
    m_ground = picture("SaveFishLayer/SaveFishBottomBG.webp").on(this, GroundZ + Raised).at(middle, 0).anchor(0.5f, 0);
    m_stone = rig("SaveFishEffect/SaveFish_Smoke/SaveFish_Smoke", nullptr).on(this, GroundZ + Raised).at(stoneSpot());
    m_hurry = put(HurryUpNode::create()).on(this, TableZ).at(246_px, 350_px);
    m_finger = rig("GameEffect/Finger/Finger").on(this, FingerZ).at(middle, 170_px).rotated(-20);
}

void SaveFishLayer::addTable()
{
    // This overwrites m_table, so a retry has to send the old table away first.
    m_table = put(SaveFishCardLayer::create(m_deal)).at(windowCentre().x, 0).anchor(0.5f, 0).on(this, TableZ);
    m_table->setDelegate(this);
}

void SaveFishLayer::routePopups()
{
    // Retry is the one code that stays on this screen; every other code goes home.
    m_popups.on<SaveFishFailLayer>({ .pressed = [this](auto* popup, int code) {
        if (code != SaveFishFailLayer::Retry)
            return backHomeAction();
        popup->shrinkAway();
        retryGameAction();
    } });
    m_popups.on<SaveHummerLayer>({ .pressed = [this](auto*, int) { startPlayStoneAction(); } });
    m_popups.on<SaveSuccessLayer>({ .pressed = [this](auto*, int) { backHomeAction(); } });
}

// --- Playing

void SaveFishLayer::cardLayerDelegate_SaveFishDidReadyGame()
{
    // Back to 1 and 2, below the table at 3. A picture or skeleton that could not be made is
    // passed over.
    for (auto [node, z] : { std::pair<Node*, int> { m_clown, ClownZ }, { m_ground, GroundZ }, { m_stone, GroundZ } }) {
        if (node)
            node->setZ(z);
    }
    // The exchange leaves no pointer to the removed finger behind.
    removeChild(std::exchange(m_finger, nullptr));
    QVFirebaseHelper::firebaseEvents("SaveFishStart");
}

void SaveFishLayer::cardLayerDelegate_MovedCards(CardStackIndex from, CardStackIndex to, Point place, float delay, bool)
{
    // A move reported after the time is up must not touch the combo or the hints.
    if (m_deal->getGameStatus() == GameStatus::GivenUp)
        return;
    // Only a card that comes from outside the suit piles keeps the combo going; any other move,
    // even from one suit pile to another, ends it.
    if (isSuitStack(to) && !isSuitStack(from)) {
        // Shown before the count goes up, so the first card of a run shows the combo as 0 and the
        // next as 1.
        showCardSuitEffect(place, delay);
        if (GameData::moveCardScore(from, to) > 0)
            m_deal->addSuitCombeNum();
    } else {
        m_deal->resetSuitCombeNum();
    }
    m_table->checkGuideCardLayerStatus();
    // The clock first starts here, with the first move, as init() leaves it standing. While it
    // runs, this call changes nothing.
    m_top->startUpdateTime();
}

void SaveFishLayer::showCardSuitEffect(Point place, float delay)
{
    // The combo is copied now, because later moves may change it before the delay is over.
    run(sequence(wait(delay),
        call([=, this, combo = m_deal->getSuitCombeNum()] { suitEffect(combo).on(this, EffectZ).at(place); })));
}

void SaveFishLayer::cardLayerDelegate_DisplayCollection(Point place, float delay, CardSprite* card)
{
    card->hiddenShowCollectionSprite(delay);
    m_top->showCollectionFly(place, delay);
}

void SaveFishLayer::cardLayerDelegate_StartDisplayHurryUp() { m_hurry->startDisplayHurryUp(); }

// Only the clock can end this try now.
void SaveFishLayer::cardLayerDelegate_DidNoMoreMoves()
{
    // From here on this layer's stopUpdateTime() is ignored, and a clock that was paused runs
    // again.
    m_isStuck = true;
    m_top->startUpdateTime();
}

void SaveFishLayer::stopUpdateTime()
{
    // Holds back only pauses that come through this layer; the win paths stop the strip's clock
    // directly.
    if (!m_isStuck)
        m_top->stopUpdateTime();
}

// --- Winning

void SaveFishLayer::cardLayerDelegate_StartAutoWin()
{
    m_hurry->stopDisplayHurryUp();
    m_top->stopUpdateTime();
}

void SaveFishLayer::cardLayerDelegate_StartShowGameSuccessAction()
{
    m_table->layerIsLock();
    recordRescue();
    QVFirebaseHelper::firebaseEvents("SaveFishWin");
}

void SaveFishLayer::saveFishTopDelegate_GameSuccess()
{
    m_table->layerIsLock();
    // The strip stops its clock at a take-off only if all other hammers had landed by then. With
    // several in the air it can still be running here.
    m_top->stopUpdateTime();
    m_top->hiddenWarningShadowSprite();
    m_hurry->stopDisplayHurryUp();
    // The popup wants both points in the window, so the stone's spot is converted while the
    // counter's already is one.
    m_popups.open<SaveHummerLayer>(m_top->getHummerPos(), worldPoint(stoneSpot()));
}

void SaveFishLayer::startPlayStoneAction()
{
    auto strike = [this] {
        for (auto* actor : { m_stone, m_clown })
            GameAnimationHelper::playSpineAnimation(actor, "active", false, false, 0);
        // The bursting stone rises to 6, above everything but the finger's level, and the strip
        // sinks from 5 to 3.
        if (m_stone)
            m_stone->setZ(BlastZ);
        m_top->setZ(TableZ);
        playSound(SoundEffect::SaveWater);
    };
    // The hammer popup reports its strike as the blow begins, and the blow takes 0.5 seconds, so
    // the stone breaks 0.05 seconds before the hammer is down.
    run(sequence(wait(0.45), call(strike), wait(0.67), call([this] { m_popups.open<SaveSuccessLayer>(stoneSpot()); })));
}

// --- Losing, and leaving

void SaveFishLayer::saveFishTopDelegate_TimeUp()
{
    m_table->layerIsLock();
    m_table->stopAutoHints();
    m_hurry->stopDisplayHurryUp();
    m_popups.open<SaveFishFailLayer>();
}

void SaveFishLayer::retryGameAction()
{
    // The old table was made from the same deal, so it leaves before the cards are dealt again.
    // The new one comes last, when the cards, time and hammers are all set back.
    m_table->leaveScreen();
    dealCards();
    m_top->resetAllSaveData();
    addTable();
}

void SaveFishLayer::backHomeAction()
{
    // Several popups can lead here, but the delegate is told just once.
    if (std::exchange(m_didGoHome, true))
        return;
    m_top->stopUpdateTime();
    if (m_delegate)
        m_delegate->saveFishLayerDelegate_BackHome();
}
