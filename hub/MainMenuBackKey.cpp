// The back key closes one popup at most.

#include "hub/MainMenuLayer.h"

#include "aquarium/FeedFishVideoLayer.h"
#include "aquarium/bowls/ChangeAquariumLayer.h"
#include "aquarium/bowls/NewStarsLayer.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "aquarium/fishshop/CommonLayer.h"
#include "aquarium/fishshop/SeashellsHelpLayer.h"
#include "aquarium/sale/SaleFishLayer.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "aquarium/unlocks/FishUnlockLayer.h"
#include "cardgame/howtoplay/GuideGameLayer.h"
#include "daily/challenge/DailyChallengeHelpLayer.h"
#include "data/GameUser.h"
#include "events/collection/CollectionLayer.h"
#include "events/frog/FrogLayer.h"
#include "events/mapevents/MEUnlockFishbowlLayer.h"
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
#include "shop/themes/BuyThemesLayer.h"
#include "shop/themes/ThemesDiplayLayer.h"
#include "shop/themes/ThemesLayer.h"

// Those with a tag of their own lie over the others. The first that is open gets the key.
static bool closeUpperPopup(Popups& popups)
{
    return popups.back<CommonLayer, GuideGameLayer, ShopLayer, SaleTipsLayer, EventsFishUnlockLayer, SeaMonsterLayer,
        MiniLevelTipsLayer>();
}

// Of those with the common tag only these; the others close by their own buttons.
static void closeCommonPopup(Popups& popups)
{
    popups.back<SeashellsHelpLayer, CollectionLayer, OceanPassUnlockLayer, OceanPassLayer, PenguinUnlockLayer,
        PenguinLayer, QuitLayer, SettingLayer, ThemesDiplayLayer, BuyThemesLayer, ThemesLayer, BuyFishLayer,
        FishUnlockLayer, NewStarsLayer, ChangeAquariumLayer, SaleFishLayer, FeedFishVideoLayer, DailyChallengeHelpLayer,
        FrogLayer, EndlessTreasureLayer, MEUnlockFishbowlLayer, MapEventsShopLayer, MapEventsPackageLayer,
        MapEventsCrystalsLayer>();
}

void MainMenuLayer::onBackKey()
{
    if (m_didLock || m_guides.isShowing())
        return;
    // Of what the entry chain opens, only the offer of crystals may be waved away.
    if (!m_chain.isDone()) {
        m_popups.back<MapEventsPackageLayer>();
        return;
    }
    if (gameUser()->getDidShowGamePause() || closeUpperPopup(m_popups))
        return;
    if (m_popups.common())
        closeCommonPopup(m_popups);
    else
        showQuitLayer();
}
