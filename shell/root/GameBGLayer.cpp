/*
 * Runs the root scene, with the bowl behind and one foreground screen before it. Wishes for
 * another level, game or the hub arrive as delegate calls and go through switchTo(), which closes
 * the curtain, drops the old screen and builds the next one; setForeground() then attaches it. A
 * changed bowl, a touched fish and the pause arrive as notifications instead. hub() answers null
 * whenever another screen or none is in front, and so decides whether touches and hub animations
 * have any effect.
 */
#include "shell/root/GameBGLayer.h"

#include "cards/GameData.h"
#include "data/AppInfo.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "data/tutorial/GuideMark.h"
#include "kit/SceneOf.h"
#include "kit/guides/GuideLayer.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "minigames/MiniAnimationHelper.h"
#include "shell/level/GameLayer.h"
#include "shell/root/BowlLayers.h"
#include "shell/root/GamePauseLayer.h"
#include "shell/root/TransitionsLayer.h"
#include "stage/actions/Actions.h"
#include "stage/draw/Sheets.h"

using namespace quorvane;
using namespace stage;

static constexpr int SwitchAction = 1;
// For so long after a change of the bowl another one is ignored.
static constexpr double BowlSettles = 0.2;
static constexpr float PressDepth = 200, StrokeDepth = 100, RippleRadius = 12;
// A rare fish's price is in shells.
static constexpr int GoldForAShell = 73;

Scene* GameBGLayer::scene() { return sceneOf(create()); }

void GameBGLayer::init()
{
    Layer::init();
    Sheets::shared().load("MainMenu/CommonResources.plist");
    m_background = put(GameBgFitSprite::create()).on(this, BackgroundZ).anchor(0.5f, 0).within(0.5f, 0);
    m_light = rig("GameEffect/BGLight/BGLight", nullptr).on(this, LightZ).within(0.5f, 0);
    m_bubbles = rig("GameEffect/MapBubble/MapBubble", nullptr).on(this, LightZ).within(0.5f, 0);
    // The welcome is opened only while it has not been done, and the hub also comes if it fails to
    // open. Behind the welcome the decorations have to be shown here, since otherwise
    // showMainMenuLayer() does that.
    if (guideMark()->getDidGuideWelcome() || !GuideLayer::open(GuideKind::Welcome, this, this))
        showMainMenuLayer(MainMenuFrom::Normal);
    else
        m_decorations.showAllDecorationsSprite(gameUser()->getInUseFishbowlData());
    showBowlInUse();

    setTouchEnabled(true);
    observe(kGameBgDidChanged, [this] { didChangedAquarium(); });
    observe(kDidTouchedFish, [this](Object* fish) { didTouchedFish(fish); });
    observe(kDisplayGamePause, [this] { needToDisplayGamePause(); });
}

void GameBGLayer::entered()
{
    Layer::entered();
    GameSound::sharedGameSound()->fadeToBackground(SoundBackground::Music, 1);
}

GameData* GameBGLayer::dealToPlay()
{
    auto* deal = gameUser()->getGameData();
    deal->goOn();
    // A deal still being played is handed on as it is; new cards are dealt only for any other
    // status.
    return deal->getGameStatus() == GameStatus::Playing || deal->createCardsForLevelConig(false) ? deal : nullptr;
}

// A record of its own, beside the player's deal in progress. Null for a day without a level.
static GameData* dealOfTheDay(int year, int month, int day)
{
    auto* level = gameUser()->getNewChallengeLevelConfig(year, month, day);
    auto* deal = GameData::create();
    return deal->createCardsForLevelConigData(level, false) ? deal : nullptr;
}

void GameBGLayer::MainMenuLayerDelegate_PlayGame()
{
    // Until the fish has been saved, play leads to the rescue instead of a level. This is asked
    // only behind the curtain, when the next screen is due.
    switchTo([this] { gameUser()->getDidSaveFish() ? showGameLayer(dealToPlay()) : showSaveFishLayer(); });
}

void GameBGLayer::MainMenuLayerDelegate_PlayGameForGameData(int year, int month, int day)
{
    switchTo([=, this] { showGameLayer(dealOfTheDay(year, month, day)); });
}

void GameBGLayer::MainMenuLayerDelegate_PlayMiniGame()
{
    switchTo([this] { showMiniGameLayer(); });
}

void GameBGLayer::gameLayerDelegate_GoHome()
{
    switchTo([this] { showMainMenuLayer(MainMenuFrom::Normal); });
}

void GameBGLayer::miniGameLayerDelegate_BackHome()
{
    auto goHome = [this] {
        showMainMenuLayer(MainMenuFrom::MiniGame);
        MiniAnimationHelper::sharedInstance()->unloadAllSpineAnimationFileInfo();
    };
    // Of the curtain's 1.2 seconds the mini game stays for 0.72, and the hub comes 0.48 later. The
    // animations are unloaded last, when the mini game has already been taken away.
    switchTo(goHome, 0.6f);
}

void GameBGLayer::guideLayerDidEndGuide(GuideLayerItem)
{
    run(sequence(wait(0.2), call([this] { showMainMenuLayer(MainMenuFrom::Normal); })));
}

void GameBGLayer::switchTo(std::function<void()> show, float stays)
{
    gameUser()->setFishTouchEnable(false);
    float delay = showTransitionsLayer();
    // Done directly and not as a step of the sequence, so that foreground() is null as soon as
    // this returns.
    if (stays == 0)
        removeForeground();
    auto arrive = [this, show] {
        show();
        if (!m_foreground)
            showMainMenuLayer(MainMenuFrom::Normal);
    };
    // A newer request replaces one still under way, so only the last one brings its screen. As the
    // curtain is then already there, its delay is 0 and it does not wait again.
    stopAction(SwitchAction);
    run(sequence(wait(stays * delay), call([this] { removeForeground(); }), wait((1 - stays) * delay), call(arrive))
            .tagged(SwitchAction));
}

float GameBGLayer::showTransitionsLayer()
{
    // A second curtain is never laid over the first. The 0 tells callers that there is no new
    // closing time to wait for.
    auto* curtain = childByTag(TransitionsLayer::Tag) ? nullptr : TransitionsLayer::create();
    if (!curtain)
        return 0;
    curtain->showInNode(this);
    return TransitionsLayer::Closed;
}

template <class T> void GameBGLayer::setForeground(T* screen, int z)
{
    if (!screen)
        return;
    // Must run while m_foreground still holds the old screen, for its clean-up depends on which
    // kind of screen that is.
    removeForeground();
    screen->setDelegate(this);
    // Before the screen enters, for it may ask for something then.
    m_foreground = screen;
    addChild(screen, z);
}

void GameBGLayer::removeForeground()
{
    if (auto* leaving = hub()) {
        leaving->hiddenSelectedDecorationSp();
        leaving->setDidLock(true);
        leaving->unloadResources();
        // The decorations leave with the hub, while the fish stay in the water behind the other
        // screens.
        m_decorations.hiddenAllDecorationsSprite();
    } else if (auto* level = as<GameLayer>(m_foreground.get())) {
        level->unloadResources();
    }
    // The member is emptied before the removal, so hub() and foreground() already answer null
    // while the screen leaves; the exchanged reference holds it until the call is over.
    removeChild(std::exchange(m_foreground, nullptr));
}

void GameBGLayer::showMainMenuLayer(MainMenuFrom from)
{
    auto* menu = MainMenuLayer::create(from);
    if (!menu)
        return;
    m_sceneType = GameSceneType::Hub;
    m_background->startBgSpriteUpdate();
    m_decorations.showAllDecorationsSprite(gameUser()->getInUseFishbowlData());
    setForeground(menu, HubZ);
}

void GameBGLayer::showGameLayer(GameData* deal)
{
    // Created before anything changes: if that fails, the scene type and the background stay as
    // they were, and switchTo() falls back to the hub.
    auto* level = GameLayer::create(deal);
    if (!level)
        return;
    m_sceneType = GameSceneType::Level;
    m_background->stopBgSpriteUpdate();
    setForeground(level, GameZ);
}

void GameBGLayer::showMiniGameLayer() { setForeground(MiniGameLayer::create(), GameZ); }
void GameBGLayer::showSaveFishLayer() { setForeground(SaveFishLayer::create(), RescueZ); }

void GameBGLayer::needToDisplayGamePause()
{
    if (appInfo()->getDidRemoveAd())
        return;
    // The rescue's clock is stopped even when the popup is already open.
    if (auto* rescue = as<SaveFishLayer>(m_foreground.get()))
        rescue->stopUpdateTime();
    if (childByTag<GamePauseLayer>(GamePauseLayer::Tag))
        return;
    if (auto* popup = GamePauseLayer::create()) {
        popup->showInNode(this);
        // Raised only once a popup is really there; GamePauseLayer::left() lowers it again.
        gameUser()->setDidShowGamePause(true);
    }
}

void GameBGLayer::showBowlInUse()
{
    // Light and bubbles have an animation for each bowl, named like the bowl's own rig.
    auto scenery = GameAnimationData::getAnimationTypeForAquariumID(gameUser()->getFishbowlID());
    std::string files = GameAnimationData::getAnimationFileName(scenery);
    for (auto& water : { m_light, m_bubbles }) {
        // Takes what follows the last slash: "a/b/c" gives "c". Without a slash rfind() answers
        // npos, which plus 1 wraps to 0, and the whole name is used.
        if (water && !files.empty())
            water->setAnimation(files.substr(files.rfind('/') + 1), true);
    }
    // Without this the fish of an unchanged bowl would swim on; here they are all to enter anew.
    m_fish.hiddenAllFishSprite();
    m_fish.showAllFishSprite(gameUser()->getInUseFishbowlData());
}

void GameBGLayer::didChangedAquarium()
{
    // Reads and raises the flag in one step. Until it falls, feeding and touches on the water are
    // refused as well.
    if (std::exchange(m_changingBowl, true))
        return;
    showBowlInUse();
    m_decorations.showAllDecorationsSprite(gameUser()->getInUseFishbowlData());
    run(sequence(wait(BowlSettles), call([this] { m_changingBowl = false; })));
}

void GameBGLayer::MainMenuLayerDelegate_ShowAllFishSprite()
{
    m_fish.showAllFishSprite(gameUser()->getInUseFishbowlData());
}

void GameBGLayer::MainMenuLayerDelegate_ShowNewFishAction(FishData* fish)
{
    if (!fish)
        return;
    m_fish.createBuyNewFishSpriteForData(fish);
    saveNow();
}

void GameBGLayer::MainMenuLayerDelegate_ShowNewDecorationsAction(int slot, Point place)
{
    m_decorations.creatBuyNewDecorationsSpForData(slot, place);
    saveNow();
}

void GameBGLayer::MainMenuLayerDelegate_SavedDecorations(int tag, Point shelf, DecorationOPItemType operation)
{
    bool sells = operation == DecorationOPItemType::Sell;
    bool gone = sells ? m_decorations.sell(tag) : m_decorations.store(tag, shelf);
    // The bowl and the gold have changed by now; without a hub only the animations are left out.
    if (!gone || !hub())
        return;
    if (sells)
        hub()->goldFlyChangeAction();
    hub()->subFishOrDecorationsExpStarAction();
}

void GameBGLayer::MainMenuLayerDelegate_FeedFish(Point food)
{
    if (!m_changingBowl)
        m_fish.startFeedFishAction(food);
}

void GameBGLayer::decorationSpriteDelegate_TouchedSelected(Object* decoration)
{
    if (auto* sprite = as<DecorationSprite>(decoration); sprite && hub())
        hub()->showSelectedDecorationSp(sprite);
}

// Needs the hub in front; both callers check that first.
void GameBGLayer::putHubsTipsAway()
{
    hub()->checkHiddenStarTipsSprite();
    hub()->hiddenSelectedDecorationSp();
}

void GameBGLayer::didTouchedFish(Object* touched)
{
    auto* fish = as<FishSprite>(touched);
    if (!hub() || !fish)
        return;
    putHubsTipsAway();
    auto* user = gameUser();
    if (!user->checkTouchFishBonusEnable())
        return;
    // Brings both currencies to gold: a rare fish at 10 shells counts as 730, like an ordinary one
    // at 730 gold.
    int value = fish->getPrice() * (fish->getIsRareFish() ? GoldForAShell : 1);
    user->addGoldChangeNum(user->getTouchFishGoldBonus(value));
    // The cool time starts only with a bonus that was given, so touches during the wait do not
    // prolong it.
    user->setNextTouchFishCoolTime();
    hub()->goldFlyChangeActionForPos(fish->getPosition());
}

bool GameBGLayer::onTouchBegan(Touch* touch)
{
    if (!isVisible() || childByTag(TransitionsLayer::Tag) || !hub() || hub()->getDidLock() || !hub()->isVisible())
        return false;
    // Comes before the check for a changing bowl, so a tap puts the tips away even then.
    putHubsTipsAway();
    if (m_changingBowl)
        return false;
    m_background->doTouch(touch->getLocation(), PressDepth, RippleRadius);
    return true;
}

void GameBGLayer::onTouchMoved(Touch* touch) { m_background->doTouch(touch->getLocation(), StrokeDepth, RippleRadius); }
