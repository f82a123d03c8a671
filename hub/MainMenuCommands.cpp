// What the buttons of the hub's bars open.

#include "hub/MainMenuLayer.h"

#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"
#include "data/GameUser.h"
#include "events/collection/CollectionBonusLayer.h"
#include "events/seamonster/SeaMonsterLayer.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "minigames/map/MiniMapLayer.h"

using namespace quorvane;
using namespace stage;

// --- The top bar

void MainMenuLayer::mainTopLayerDelegate_SelectedItem(MainTopItem item)
{
    using enum MainTopItem;
    // The false passed to the pass, penguin, frog, treasure and sea monster openers marks the
    // popup as the player's own choice. Their dismissal handlers read that mark and then leave the
    // entry chain where it is.
    switch (item) {
    case Gold:
        return showShopLayer();
    case Collection:
        return showCollectionLayer();
    case OceanPass:
        return showOceanPassLayer(false);
    case Penguin:
        return showPenguinLayer(false);
    case Themes:
        return showThemeLayer();
    case SpecialSale:
        return showSpecialSaleLayer();
    case EndlessTreasure:
        return showEndlessTreasureLayer(false);
    case MapEventsShop:
        return showMapEventsShopLayer();
    case Settings:
        return showSettingLayer();
    case Frog:
        return showFrogLayer(false);
    case SeaMonster:
        return showSeaMonsterLayer(false);
    case LuckyCard:
        return showLuckyCardLayer();
    }
}

void MainMenuLayer::seaMonsterLayerDelegate_DidDismiss()
{
    // The battle is still listed among the popups at this moment, so its results can be read
    // before it goes.
    auto* battle = m_popups.find<SeaMonsterLayer>();
    if (!battle)
        return;
    // A bonus fish comes first: its flow starts and the chain is not moved on here, even if the
    // chain opened the battle. Without a fish, only a battle opened with force moves the chain on.
    if (FishID fish = battle->getBonusFishID())
        m_bowl.showStoredEventsFishAction(fish);
    else if (battle->getIsForceDisplay())
        m_chain.goOn();
    m_top->refreshSeaMonsterView();
}

// The entry chain waits for each of the next three.

void MainMenuLayer::mainTopLayerDelegate_showBonusLayer(CollectionBonusType type, int amount, Point from, int multiple)
{
    // The icon goes only if the popup really opened. With the popup's tag taken, open() answers
    // null and the icon stays.
    if (open<CollectionBonusLayer>(type, amount, from, multiple))
        m_top->hiddenCollectionBonusIconSprite();
    // Reached whether or not the popup opened, so that a refused popup does not leave the chain
    // waiting for a dismissal that never comes.
    m_chain.goOnUnlessPopup();
}

void MainMenuLayer::mainTopLayerDelegate_showOceanPassLayer()
{
    // With true, closing the pass moves the chain on; see the pass's row in addPopupRows().
    showOceanPassLayer(true);
    m_chain.goOnUnlessPopup();
}

// Polls instead of waiting for a report: while a common popup is open, it calls itself again after
// 0.2 seconds and repeats the check. A popup that stays for one second costs about five tries, and
// the chain is not moved on from here until they end.
void MainMenuLayer::mainTopLayerDelegate_DisplayStarChange()
{
    // The fish of an event may complete a star while the event's screen is still open.
    if (m_popups.common())
        return after(0.2, [this] { mainTopLayerDelegate_DisplayStarChange(); });
    showNewStarLayer();
    m_chain.goOnUnlessPopup();
}

// --- The bottom bar

void MainMenuLayer::mainBottomDelegate_SelectedItemType(MainBottomItemType type)
{
    checkHiddenStarTipsSprite();
    using enum MainBottomItemType;
    switch (type) {
    case Fishbowls:
        return showAquariumLayer();
    case FishShop:
        return showFishShopLayer(true, FishShopSelectedType::Normal);
    case Play:
        return showSelectedPlayGameStatus();
    case DailyChallenge:
        return showDailyChallengeLayer();
    case MiniGames:
        return showMiniMapLayer();
    case Feed:
        return m_bowl.startFeedFishAction();
    case FeedVideo:
        return showFeedFishVideoLayer();
    case LoadingTip:
    case ChallengeLockedTip:
        // Both tips share this call. ChallengeLockedTip compares as true and gives the count of
        // games still needed; LoadingTip gives false and the loading words.
        return showTipsSprite(type == ChallengeLockedTip);
    case None:
        break;
    }
}

void MainMenuLayer::mainBottomDelegate_SaleDecorations(int tag, int price, int exp)
{
    // The tag moves from first place to last, and the price goes in as gold. Fish and shells are 0
    // because only a decoration is being sold.
    showSaleTipsLayer(SaleTipsType::SellDecoration, price, exp, 0, 0, tag);
}

void MainMenuLayer::showAquariumLayer(std::optional<FishbowlType> type)
{
    auto inUse = isMapEventsBowl(gameUser()->getFishbowlID()) ? FishbowlType::MapEvents : FishbowlType::Normal;
    // The type counts only when a new screen is made. If an AquariumLayer is already the tab
    // screen, showTabScreen() keeps it and drops the arguments.
    showTabScreen<AquariumLayer>(type.value_or(inUse));
}

void MainMenuLayer::showFishShopLayer(bool showClownFish, FishShopSelectedType tab)
{
    showTabScreen<FishShopLayer>(showClownFish, tab);
}

void MainMenuLayer::showDailyChallengeLayer() { showTabScreen<DailyChallengeLayer>(DailyChallengeFrom::MainMenu); }

void MainMenuLayer::replaceTabScreen(QVAlertLayer* screen)
{
    // The Ref keeps the old screen alive after m_tabScreen lets go of it. A screen that has
    // already left its parent comes back as null here and is not dismissed again.
    Ref<QVAlertLayer> old = tabScreen();
    // Set before the old screen is dismissed, so that code reacting to the dismissal already finds
    // the new screen, or none, as the current one.
    m_tabScreen = screen;
    if (old)
        old->dismiss();
}

void MainMenuLayer::showSelectedPlayGameStatus()
{
    showMainTopLayer();
    replaceTabScreen(nullptr);
    // Reads and resets m_from in one step, so the chain is released once per stay: after a
    // mini-game the first Play finds MiniGame and starts it, the second finds Normal and only
    // closes the tab screen.
    if (std::exchange(m_from, MainMenuFrom::Normal) != MainMenuFrom::Normal) {
        m_chain.reopen();
        m_chain.goOn();
    }
}

void MainMenuLayer::showMiniMapLayer()
{
    showTabScreen<MiniMapLayer>();
    // While the chain is held back the tabs work.
    if (m_from == MainMenuFrom::MiniGame) {
        // init() left the bottom bar locked. Without this, a player coming from a mini-game could
        // not leave the map, since the chain starts only when Play is chosen.
        m_bottom->setIsDoNextActionDone(true);
        m_bottom->bottomLayerIsUnlock();
    }
}

void MainMenuLayer::hiddenAquariumLayer() { hiddenTabScreen<AquariumLayer>(); }
void MainMenuLayer::hiddenFishShopLayer() { hiddenTabScreen<FishShopLayer>(); }
void MainMenuLayer::hiddenDailyChallengeLayer() { hiddenTabScreen<DailyChallengeLayer>(); }
void MainMenuLayer::hiddenMiniMapLayer() { hiddenTabScreen<MiniMapLayer>(); }

static std::string gamesTipText()
{
    int missing = GamesForDailyChallenge - gameUser()->getPlayGameCount();
    if (missing <= 0)
        return {};
    // One game short takes the singular pair of texts around "1"; three short takes the plural
    // pair around "3". With the number reached, the text is empty.
    return missing == 1 ? gameText("MinigGeme_Unlock1") + "1" + gameText("MinigGeme_Unlock2")
                        : gameText("MinigGeme_Unlocks1") + std::to_string(missing) + gameText("MinigGeme_Unlocks2");
}

void MainMenuLayer::showTipsSprite(bool gamesTip)
{
    // Takes away an earlier tip first, because m_tip can hold only one and the older would be left
    // without an owner to remove it.
    hiddenTipsSprite();
    m_tip = risingTip(gamesTip ? gamesTipText() : gameText("Loading_Btn")).on(this, 1).within(0.5f, 0.6f);
    playSound(SoundEffect::TipsShow);
}
