#include "data/GameUser.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"
#include "framework/core/QVDateKitHelper.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

static constexpr int LevelOfOldSaves = -1;
static constexpr double SecondsBetweenSaves = 30;

GameUser::GameUser()
{
    auto* first = FishbowlData::create(1);
    first->setDidOpened(true);
    first->setFishbowlStatus(FishbowlStatus::Open);
    bowls->set(1, first);

    auto* theme = CardThemeData::create(UnderseaWorld);
    theme->setCardThemeStatus(CardThemeStatus::InUse);
    themes->set(UnderseaWorld, theme);

    for (PropID id : { UndoProp, HintProp, UnusedProp, MagicStickProp })
        props.push_back(pooled(new PropData(id)));

    auto& notifications = Notifications::shared();
    notifications.observe(this, kNotificationQVDateKitDidLoadServerTime, &GameUser::didReceiveServerTime);
    notifications.observe(this, kNotificationQVDateKitLoadServerTimeFailed, &GameUser::loadServerTimeFailed);
}

GameUser::~GameUser() { Notifications::shared().removeAll(this); }

void GameUser::fields(Fields& f)
{
    f("GoldCoinsNum", gold);
    f("GoldChangeNum", pendingGold);
    f("ShellCoinsNum", shells);
    f("CrystalNum", crystals);
    f("DailyBonusTime", nextDay);
    f("DailyBonusCoolTime", bonusTime);
    f("DailyNotificationTime", notificationTime);
    f("DailyDays", bonusDay);
    f("DailyD2FishID", day2Fish);
    f("DailyD7FishID", day7Fish);
    f("DidClaimDailyD2fish", claimedDay2Fish, true);
    f("DidClaimDailyD7fish", claimedDay7Fish, true);
    f("GamePauseAdsCoolTime", pauseAdTime);
    f("FishbowlID", bowl);
    f("CardThemesID", theme);
    f("LastLevelID", lastLevelID);
    f("HighTimes", bestTime);
    f("HighScore", bestScore);
    f("HighMoves", bestMoves);
    f("PlayLevelNum", nextDrawOne);
    f("PlayLevelNum3Cards", nextDrawThree);
    f("Is3CardsEnable", drawsThree);
    f("PlaySuccessNum", level, LevelOfOldSaves);
    f("PlayCount", winsForChest);
    f("PlayGameCount", gamesWon);
    f("LuckyCardBonusNum", luckyCards);
    f("LuckySpinCount", luckySpins);
    f("LuckySpinFirstTap", firstSpin);
    f("TouchFishBonusCount", fishTouches);
    f("TouchFishCoolTime", fishTouchTime);
    f("GameData", deal);
    f("GuideMark", guideMark);
    f("DailyChallengeData", dailyChallenge);
    f("AquariumStarLevel", stars);
    f("CollectionData", collection);
    f("OceanPassData", oceanPass);
    f("PenguinData", penguin);
    f("FrogData", frog);
    f("FeedFishData", feeding);
    f("GameCollectionType", season);
    f("MiniGameData", miniGames);
    f("EndlessTreasureData", endlessTreasure);
    f("SeaMonsterData", seaMonster);
    f("MapEventsData", mapEvents);
    f("DidPurcasedOnlyOnceIAP", boughtOneTimePackage);
    f("UserPurcasedPrice", spent);
    f("DidPurcasedSpecialOne", boughtSale1);
    f("DidPurcasedSpecialTwo", boughtSale2);
    f("DidClaimSpeicalFree", claimedSaleGift);
    f("SpeicalOfferCoolTime", saleEnd);
    f("DidDisplaySpeicalSale", showedSale);
    f("LastEventsFishID", lastEventsFish);
    f("FSTopDecorationRedPoint", decorationsDot);
    f("DidSaveFish", rescued, true);
    f.records<FishbowlData>("FishBowlDic", bowls, &FishbowlData::getFishbowlID);
    f.records<FishbowlData>("FishbowlMEDic", mapEventsBowls, &FishbowlData::getFishbowlID);
    f.records<FishData>("AllFishDic", fish, &FishData::getFishID);
    f.records<FishData>("AllEventsFishDic", eventsFish, &FishData::getFishID);
    f.records<DecorationData>("DecorationsItemDic", decorations, &DecorationData::getDecorationsID);
    f.records<DecorationData>("MapEventsDecorationsItemDic", mapEventsDecorations, &DecorationData::getDecorationsID);
    f.records<CardThemeData>("CardThemeDic", themes, &CardThemeData::getCardThemesID);
    f.records<LevelIndexData>("PlayedLevelArray", playedLevels);
    f.records<LevelIndexData>("Played3CardsLevelArray", playedDrawThreeLevels);
    f.records<FishData>("MapEventsFishDic", mapEventsFish, &FishData::getFishID);
    if (f.reading())
        recoverOldSave();
}

// Saves from before levels were counted know nothing of experience either. What the fish are worth stands in the
// configuration, which is read after the save.
void GameUser::recoverOldSave()
{
    Ref<FishbowlData> first = bowls->get<FishbowlData>(1);
    if (level != LevelOfOldSaves || !first)
        return;
    level = 1;
    gameConfig()->whenLoaded([=] { first->checkRecoveOldUserExp(); });
}

void GameUser::add(EncryptValue<int>& currency, int amount)
{
    currency = std::max(currency + amount, 0);
    changed = true;
}

void GameUser::addGoldChangeNum(int amount)
{
    pendingGold = pendingGold + amount;
    changed = true;
}

bool GameUser::checkSaveDataAvailabel() const { return changed && wallTime() >= nextSave; }

void GameUser::setLastSaveTime()
{
    changed = false;
    nextSave = wallTime() + SecondsBetweenSaves;
}

void GameUser::saveFailed()
{
    changed = true;
    nextSave = 0;
}

GameData* GameUser::getGameData()
{
    if (!deal)
        deal = GameData::create();
    return deal;
}

PropData* GameUser::getPropWithID(PropID id) const
{
    return id >= 1 && id <= int(props.size()) ? props[id - 1].get() : nullptr;
}

int GameUser::getPropNumber(PropID id) const { return ask(getPropWithID(id), &PropData::getPropNumber); }

void GameUser::addPropNumber(PropID id, int count)
{
    if (auto* prop = getPropWithID(id))
        prop->addPropNumber(count);
}

void GameUser::checkClearDailyCHSelectedDay()
{
    auto* day = getSelectedDailyChItemData();
    if (day && day->getNewCrownType() == DailyChItemCrownType::None)
        setDailyChallengeLastDate(nullptr);
}
