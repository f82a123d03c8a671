/*
 * Builds a new player's record and lists the fields by which it is saved and loaded. The
 * constructor makes a state that can be played without any save, then fields() goes over it with a
 * Fields object, the same list serving both directions. After reading, saves from before levels
 * were counted are brought up to date, partly only once the configuration is loaded. The functions
 * at the end are short ways to the parts of the current player's record.
 */
#include "data/UserRecord.h"

#include "cards/GameData.h"
#include "cards/LevelIndexData.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/PropData.h"
#include "data/aquarium/FeedFishData.h"
#include "data/aquarium/FishbowlData.h"
#include "data/cards/CardThemeData.h"
#include "data/daily/DailyChallengeData.h"
#include "data/events/CollectionData.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "data/minigames/MiniGameData.h"
#include "data/tutorial/GuideMark.h"
#include "framework/core/Fields.h"

using namespace stage;

// Lies below every real level, which begin at 1, so it can only mean that the save had no level.
static constexpr int LevelOfOldSaves = -1;

UserRecord::UserRecord()
    : guideMark(GuideMark::create())
    , dailyChallenge(DailyChallengeData::create())
    , collection(CollectionData::create())
    , oceanPass(OceanPassData::create())
    , penguin(PenguinData::create())
    , frog(FrogData::create())
    , feeding(FeedFishData::create())
    , miniGames(MiniGameData::create())
    , endlessTreasure(EndlessTreasureData::create())
    , seaMonster(SeaMonsterData::create())
    , mapEvents(MapEventsData::create())
{
    // The first bowl and the first theme are there from the start, since a new player has no save
    // to bring them.
    auto* first = FishbowlData::create(1);
    first->setDidOpened(true);
    first->setFishbowlStatus(FishbowlStatus::Open);
    bowls->set(1, first);

    auto* theme = CardThemeData::create(UnderseaWorld);
    theme->setCardThemeStatus(CardThemeStatus::Owned);
    themes->set(UnderseaWorld, theme);

    // Listed in the order of their ids, and UnusedProp keeps its place, so that each lies at its
    // id less one: MagicStickProp, 4, at index 3. fields() does not name them, so their counts are
    // not saved.
    for (PropID id : { UndoProp, HintProp, UnusedProp, MagicStickProp })
        props.push_back(pooled(new PropData(id)));
}

UserRecord::~UserRecord() = default;

// The strings are the keys in existing saves. They must stay as they are, odd spellings included,
// or the value stored under the old key is no longer found. A member may be renamed freely.
void UserRecord::fields(quorvane::Fields& f)
{
    f.money("GoldCoinsNum", gold);
    f.money("GoldChangeNum", pendingGold);
    f.money("ShellCoinsNum", shells);
    f.money("CrystalNum", crystals);
    f("DailyBonusTime", nextDay);
    f("DailyBonusCoolTime", bonusTime);
    f("DailyNotificationTime", notificationTime);
    f("DailyDays", bonusDay);
    f("DailyD2FishID", day2Fish);
    f("DailyD7FishID", day7Fish);
    // The third argument is the value for a save without this key. Here it is true, so that such a
    // save counts the fish as claimed already and does not give it out again.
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
    // The key and the member differ in name: this one holds the level, while the games won stand
    // under PlayGameCount. A missing key gives -1, by which recoverOldSave knows an old save.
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
    // The last argument names the getter that tells each record's id, the key under which it
    // belongs in the collection. Bowls, fish and decorations of map events have collections of
    // their own.
    f.records<FishbowlData>("FishBowlDic", bowls, &FishbowlData::getFishbowlID);
    f.records<FishbowlData>("FishbowlMEDic", mapEventsBowls, &FishbowlData::getFishbowlID);
    f.records<FishData>("AllFishDic", fish, &FishData::getFishID);
    f.records<FishData>("AllEventsFishDic", eventsFish, &FishData::getFishID);
    f.records<DecorationData>("DecorationsItemDic", decorations, &DecorationData::getDecorationsID);
    f.records<DecorationData>("MapEventsDecorationsItemDic", mapEventsDecorations, &DecorationData::getDecorationsID);
    f.records<CardThemeData>("CardThemeDic", themes, &CardThemeData::getCardThemesID);
    // No id getter here: these are plain lists whose order matters, newest first, because
    // drawLevel drops the last one when the list is full.
    f.records("PlayedLevelArray", playedLevels);
    f.records("Played3CardsLevelArray", playedDrawThreeLevels);
    f.records<FishData>("MapEventsFishDic", mapEventsFish, &FishData::getFishID);
    // Has to come after the whole list, since it looks at the level and the first bowl just read.
    if (f.reading())
        recoverOldSave();
}

// Saves from before levels were counted know nothing of experience either. What the fish are worth stands in the
// configuration, which is read after the save.
void UserRecord::recoverOldSave()
{
    // A Ref and not a bare pointer: the lambda below copies it and so keeps the bowl alive until
    // the configuration is loaded, even if the record lets go of it before.
    Ref<FishbowlData> first = bowls->get<FishbowlData>(1);
    if (level != LevelOfOldSaves || !first)
        return;
    // Set at once and not in the callback, so that a save made in the meantime holds a real level
    // and is not taken for an old one again.
    level = 1;
    gameConfig()->whenLoaded([=] { first->checkRecoveOldUserExp(); });
}

// Each call goes through gameUser() anew and stores nothing. The objects belong to the record, so
// callers must not delete them.
GuideMark* guideMark() { return gameUser()->getGuideMark(); }
MapEventsData* mapEventsData() { return gameUser()->getMapEventsData(); }
CollectionData* collectionData() { return gameUser()->getCollectionData(); }
OceanPassData* oceanPassData() { return gameUser()->getOceanPassData(); }
PenguinData* penguinData() { return gameUser()->getPenguinData(); }
SeaMonsterData* seaMonsterData() { return gameUser()->getSeaMonsterData(); }
FrogData* frogData() { return gameUser()->getFrogData(); }
MiniGameData* miniGameData() { return gameUser()->getMiniGameData(); }
EndlessTreasureData* endlessTreasureData() { return gameUser()->getEndlessTreasureData(); }
FeedFishData* feedFishData() { return gameUser()->getFeedFishData(); }
DailyChallengeData* dailyChallengeData() { return gameUser()->getDailyChallengeData(); }
