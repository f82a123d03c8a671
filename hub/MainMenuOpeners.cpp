// How each of the hub's popups is opened.

#include "hub/MainMenuLayer.h"

#include "aquarium/FeedFishVideoLayer.h"
#include "aquarium/bowls/NewStarsLayer.h"
#include "aquarium/fishshop/BuyDecorationsLayer.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "aquarium/fishshop/CommonLayer.h"
#include "aquarium/fishshop/SeashellsHelpLayer.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "aquarium/unlocks/FishUnlockLayer.h"
#include "aquarium/unlocks/UniqueFishUnLockLayer.h"
#include "cardgame/howtoplay/GuideGameLayer.h"
#include "daily/bonus/DailyBonusLayer.h"
#include "daily/capsules/GashaponLayer.h"
#include "daily/cards/LuckyCardLayer.h"
#include "daily/challenge/DailyChallengeHelpLayer.h"
#include "events/collection/CollectionLayer.h"
#include "events/frog/FrogLayer.h"
#include "events/mapevents/MEUnlockFishbowlLayer.h"
#include "events/mapevents/MapEventsPackageLayer.h"
#include "events/mapevents/MapEventsShopLayer.h"
#include "events/oceanpass/OceanPassLayer.h"
#include "events/oceanpass/OceanPassUnlockLayer.h"
#include "events/penguin/PenguinLayer.h"
#include "events/penguin/PenguinUnlockLayer.h"
#include "events/seamonster/SeaMonsterLayer.h"
#include "events/treasure/EndlessTreasureLayer.h"
#include "hub/settings/QuitLayer.h"
#include "hub/settings/SettingLayer.h"
#include "minigames/map/MiniLevelTipsLayer.h"
#include "shop/gold/ShopLayer.h"
#include "shop/sale/SpecialSaleLayer.h"
#include "shop/themes/ThemesLayer.h"

// --- Settings and shops

void MainMenuLayer::showSettingLayer() { open<SettingLayer>(); }
void MainMenuLayer::showQuitLayer() { open<QuitLayer>(); }
// The guide opens itself in the hub through its own openIn(), not through open(), so this call
// does not close the star's tip.
void MainMenuLayer::showHowToPlayGameLayer() { GuideGameLayer::openIn(this); }
// The star's tip stays open.
void MainMenuLayer::showShopLayer() { m_popups.open<ShopLayer>(); }
void MainMenuLayer::showThemeLayer() { open<ThemesLayer>(); }
// Closing this one moves the chain on whoever opened it, so no flag for the opener is needed.
void MainMenuLayer::showSpecialSaleLayer() { open<SpecialSaleLayer>(); }

// --- The aquarium

void MainMenuLayer::showBuyFishLayer(FishID id, bool hideBuyButton) { open<BuyFishLayer>(id, hideBuyButton); }
void MainMenuLayer::showBuyDecorationLayer(DecorationsID id) { open<BuyDecorationsLayer>(id); }
void MainMenuLayer::showCommonLayer(CommonLayerType type) { open<CommonLayer>(type); }
// Created directly and handed to show(), which goes past prepare(): the star's tip is not closed
// on this way.
void MainMenuLayer::showSeaShellHelpLayer() { m_popups.show(SeashellsHelpLayer::create()); }
void MainMenuLayer::showFeedFishVideoLayer() { open<FeedFishVideoLayer>(); }
void MainMenuLayer::showUnlockFishLayer(int id, FishUnlockLayerType type) { open<FishUnlockLayer>(id, type); }
// The pointer becomes the answer: null, when the tag is taken, turns into false. The caller then
// knows that no dismissal will follow and must not wait for one.
bool MainMenuLayer::showUniqueFishUnlockLayer() { return open<UniqueFishUnLockLayer>(); }
// mainTopLayerDelegate_DisplayStarChange() calls this only once no common popup is open.
void MainMenuLayer::showNewStarLayer() { open<NewStarsLayer>(); }

void MainMenuLayer::showSaleTipsLayer(SaleTipsType type, int gold, int exp, int fish, int shells, int decorationTag)
{
    // One popup serves several kinds of sale, so callers pass 0 for what does not apply. Selling a
    // decoration, for example, gives a price, experience and a tag, with 0 fish and 0 shells.
    open<SaleTipsLayer>(type, gold, exp, fish, shells, decorationTag);
}

// --- Events

void MainMenuLayer::showCollectionLayer() { open<CollectionLayer>(); }
void MainMenuLayer::showOceanPassUnlockLayer() { open<OceanPassUnlockLayer>(); }
void MainMenuLayer::showPenguinUnlockLayer() { open<PenguinUnlockLayer>(); }
// The flag goes in when the popup is made, while the pass, the frog and the treasure get theirs
// from a setter after opening.
void MainMenuLayer::showPenguinLayer(bool byChain) { open<PenguinLayer>(byChain); }
void MainMenuLayer::showUnlockMEAquariumLayer(FishbowlID id) { open<MEUnlockFishbowlLayer>(id); }
void MainMenuLayer::showMapEventsShopLayer() { open<MapEventsShopLayer>(); }
void MainMenuLayer::showMapEventsPackageLayer() { open<MapEventsPackageLayer>(true); }

void MainMenuLayer::showOceanPassLayer(bool byChain)
{
    // The flag is set right after opening because the dismissal handler reads it to decide whether
    // the chain goes on. If the tag was taken, the popup already there keeps its own flag.
    if (auto* pass = open<OceanPassLayer>())
        pass->setIsAutoForceDisplay(byChain);
}

void MainMenuLayer::showSeaMonsterLayer(bool force)
{
    // Stricter than the other openers: any common popup keeps the battle from opening, whatever
    // its tag. open() is not even called then, so the star's tip stays too.
    if (auto* battle = m_popups.common() ? nullptr : open<SeaMonsterLayer>()) {
        battle->setIsForceDisplay(force);
        // Through this delegate the battle asks for a level and reports its end.
        // seaMonsterLayerDelegate_DidDismiss() depends on it to move the chain on.
        battle->setSeaMonsterDelegate(this);
    }
}

void MainMenuLayer::showFrogLayer(bool force)
{
    // Forced means opened by the chain, which then runs again after the dismissal. From the button
    // the flag is false and the chain stays still.
    if (auto* ladder = open<FrogLayer>())
        ladder->setIsForceDisplay(force);
}

void MainMenuLayer::showEndlessTreasureLayer(bool force)
{
    if (auto* treasure = open<EndlessTreasureLayer>())
        treasure->setIsForceDisplay(force);
}

// --- The daily features and the mini-games

void MainMenuLayer::showLuckyCardLayer() { open<LuckyCardLayer>(); }
// Its dismissal moves the chain on without asking who opened it.
void MainMenuLayer::showDailyBonueLayer() { open<DailyBonusLayer>(); }
void MainMenuLayer::showDailyChallengeHelpLayer() { open<DailyChallengeHelpLayer>(); }
void MainMenuLayer::showGashaponLayer() { open<GashaponLayer>(); }
// The number comes from the map's press code: any code other than MiniMapLayer::Play is passed on
// here as wins.
void MainMenuLayer::showMiniLevelTipsLayer(int wins) { open<MiniLevelTipsLayer>(wins); }
