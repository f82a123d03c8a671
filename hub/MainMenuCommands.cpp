// What the buttons of the hub's bars open.

#include "hub/MainMenuLayer.h"

#include "aquarium/FeedFishVideoLayer.h"
#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/bowls/NewStarsLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "daily/capsules/GashaponLayer.h"
#include "daily/cards/LuckyCardLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "events/collection/CollectionLayer.h"
#include "events/frog/FrogLayer.h"
#include "events/mapevents/MapEventsShopLayer.h"
#include "events/penguin/PenguinLayer.h"
#include "events/seamonster/SeaMonsterLayer.h"
#include "events/treasure/EndlessTreasureLayer.h"
#include "hub/settings/SettingLayer.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "minigames/map/MiniMapLayer.h"
#include "shop/gold/ShopLayer.h"
#include "shop/sale/SpecialSaleLayer.h"
#include "shop/themes/ThemesLayer.h"

using namespace quorvane;
using namespace stage;

// --- The top bar

void MainMenuLayer::mainTopLayerDelegate_SelectedItem(MainTopItem item)
{
    using enum MainTopItem;
    switch (item) {
    case Gold:
        m_popups.open<ShopLayer>();
        break;
    case Collection:
        open<CollectionLayer>();
        break;
    case OceanPass:
        return showOceanPassLayer(false);
    case Penguin:
        open<PenguinLayer>(false);
        break;
    case Themes:
        open<ThemesLayer>();
        break;
    case SpecialSale:
        open<SpecialSaleLayer>();
        break;
    case EndlessTreasure:
        open<EndlessTreasureLayer>();
        break;
    case MapEventsShop:
        open<MapEventsShopLayer>();
        break;
    case Settings:
        open<SettingLayer>();
        break;
    case Frog:
        open<FrogLayer>();
        break;
    case SeaMonster:
        showSeaMonsterLayer(false);
        break;
    case LuckyCard:
        open<LuckyCardLayer>();
        break;
    default:
        break;
    }
}

void MainMenuLayer::showSeaMonsterLayer(bool force)
{
    if (auto* battle = m_popups.common() ? nullptr : prepare<SeaMonsterLayer>()) {
        battle->setIsForceDisplay(force);
        battle->setSeaMonsterDelegate(this);
        m_popups.show(battle);
    }
}

void MainMenuLayer::seaMonsterLayerDelegate_DidDismiss()
{
    auto* battle = m_popups.find<SeaMonsterLayer>();
    if (!battle)
        return;
    if (FishID fish = battle->getBonusFishID())
        m_bowl.showStoredEventsFishAction(fish);
    else if (battle->getIsForceDisplay())
        m_chain.goOn();
    m_top->refreshSeaMonsterView();
}

// The entry chain waits for it.
void MainMenuLayer::mainTopLayerDelegate_DisplayStarChange()
{
    // The fish of an event may complete a star while the event's screen is still open.
    if (m_popups.common())
        return after(0.2, [this] { mainTopLayerDelegate_DisplayStarChange(); });
    open<NewStarsLayer>();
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
        return showTabScreen<DailyChallengeLayer>(DailyChallengeFrom::MainMenu);
    case MiniGames:
        return showMiniMapLayer();
    case Feed:
        return m_bowl.startFeedFishAction();
    case FeedVideo:
        open<FeedFishVideoLayer>();
        return;
    case LoadingTip:
    case ChallengeLockedTip:
        return showTipsSprite(type == ChallengeLockedTip);
    default:
        break;
    }
}

void MainMenuLayer::mainBottomDelegate_SaleDecorations(int tag, int price, int exp)
{
    open<SaleTipsLayer>(SaleTipsType::SellDecoration, price, exp, 0, 0, tag);
}

void MainMenuLayer::showAquariumLayer(std::optional<FishbowlType> type)
{
    auto inUse = isMapEventsBowl(gameUser()->getFishbowlID()) ? FishbowlType::MapEvents : FishbowlType::Normal;
    showTabScreen<AquariumLayer>(type.value_or(inUse));
}

void MainMenuLayer::showFishShopLayer(bool showClownFish, FishShopSelectedType tab)
{
    showTabScreen<FishShopLayer>(showClownFish, tab);
}

void MainMenuLayer::replaceTabScreen(QVAlertLayer* screen)
{
    Ref<QVAlertLayer> old = tabScreen();
    m_tabScreen = screen;
    if (old)
        old->dismiss();
}

void MainMenuLayer::showSelectedPlayGameStatus()
{
    showMainTopLayer();
    replaceTabScreen(nullptr);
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
        m_bottom->setIsDoNextActionDone(true);
        m_bottom->bottomLayerIsUnlock();
    }
}

void MainMenuLayer::showGashaponLayer() { open<GashaponLayer>(); }

static std::string gamesTipText()
{
    int missing = GamesForDailyChallenge - gameUser()->getPlayGameCount();
    if (missing <= 0)
        return {};
    bool one = missing == 1;
    return std::string(gameText(one ? "MinigGeme_Unlock1" : "MinigGeme_Unlocks1")) + std::to_string(missing)
        + std::string(gameText(one ? "MinigGeme_Unlock2" : "MinigGeme_Unlocks2"));
}

void MainMenuLayer::hiddenTipsSprite()
{
    if (auto tip = std::exchange(m_tip, nullptr))
        tip->removeFromParent();
}

void MainMenuLayer::showTipsSprite(bool gamesTip)
{
    hiddenTipsSprite();
    m_tip = risingTip(gamesTip ? gamesTipText() : std::string(gameText("Loading_Btn"))).on(this, 1).within(0.5f, 0.6f);
    playSound(SoundEffect::TipsShow);
}
