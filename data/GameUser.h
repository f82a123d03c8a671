#pragma once

#include "cardgame/model/CardThemeData.h"
#include "cardgame/model/GameData.h"
#include "cardgame/model/LevelIndexData.h"
#include "data/PropData.h"
#include "data/aquarium/FeedFishData.h"
#include "data/aquarium/FishbowlData.h"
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

// The season's event: Ocean Pass and Penguin take turns.
enum class GameCollectionType { OceanPass = 1, Penguin };

// The player: what he owns, how far he is, and what he may do next.
class GameUser final : public quorvane::Record {
public:
    static GameUser* create() { return stage::pooled(new GameUser); }
    GameUser();
    ~GameUser() override;

    // --- Currencies. Adding a negative amount pays; only the pending gold may go below 0. Whoever changes one on
    // screen posts "GoldNumDidChanged", "ShellNumDidChanged" or "CrystalNumDidChanged".
    int getGoldCoinsNum() const { return gold; }
    void addGoldCoinsNum(int amount) { add(gold, amount); }
    int getShellCoinsNum() const { return shells; }
    void addShellCoinsNum(int amount) { add(shells, amount); }
    int getCrystalNum() const { return crystals; }
    void addCrystalNum(int amount) { add(crystals, amount); }
    // Earned, and not yet counted by the hub.
    int getGoldChangeNum() const { return pendingGold; }
    void addGoldChangeNum(int amount);
    void setGoldChangeNum(int amount) { pendingGold = amount; }

    // --- Saving in the background: only what has changed, and not within 30 seconds of the last time.
    bool checkSaveDataAvailabel() const;
    // Call it right before saving.
    void setLastSaveTime();
    void saveFailed();

    // --- Levels
    // The level to deal next; it counts as dealt with the call. A replay deals the last one again.
    LevelConfig* getNewLevelConfig(bool replay);
    LevelConfig* getNewChallengeLevelConfig(int year, int month, int day);
    // The first fifty in order, then any that was not played lately.
    int checkGetFitLevelID();
    int checkGetFit3CardsLevelID();
    void addPlayLevelNum(LevelType type);
    // A level is won.
    void addPlaySuccessNum();
    int getRareFishUnlockRemainLevel() const;

    // --- What a won level pays
    int getGoldBonusForLevel(int score, LevelType type);
    int getGoldBonusForStarNum() const { return stars * 5; }
    static int getShellBonusForLevelType(LevelType type) { return type == LevelType::DrawThree ? 3 : 2; }
    // 0 while the event does not run.
    int getOceanPassBonusForLevel(LevelType type) const;
    int getPenguinBonusForForLevel(LevelType type) const;
    int getBonusCrystalNumForPlay() const;

    // --- Gold for touching a fish, now and then
    bool checkTouchFishBonusEnable() const;
    int getTouchFishGoldBonus(int value) const;
    void setNextTouchFishCoolTime();

    // --- The network's time, in seconds since 1970; 0 while it is unknown
    double getCurrentLocalServerTime() const;

    // --- Every day
    // Starts a new day when it is due. Whether a lucky card is left today.
    bool canCollectDailyBonus();
    int getLuckyCardRemainBonusNum() const;
    void addLuckyCardBonusNum() { ++luckyCards; }
    void addLuckySpinCountNum() { ++luckySpins; }
    // The bonus of seven days in a row, with a fish on the second and the seventh.
    bool checkDailyBonusForDaysEnable();
    void checkCollectContinue();
    void checkDailyBonusFishID();
    void setNextDailyBonusCoolTimeForDays();
    void addDailyDays() { bonusDay = bonusDay % 7 + 1; }
    // The ad of the pause popup, every five minutes at most.
    bool checkCanDisplayGamePauseAds() const;
    void setNextGamePauseAdsCoolTime();

    // --- Whether each event is open. Asking moves its cycle on; those of the season hand over to each other.
    bool checkCollectionEnable() { return collection->checkCollectionAvailable(gamesWon); }
    bool checkOceanPassEnable();
    bool checkPenguinAdventureEnable();
    bool checkSeaMonsterAvaiable() { return seaMonster->checkSeaMonsterAvailable(gamesWon); }
    bool checkTreasureFrogEnable() const { return frog->checkFrogTreasureAvailable(gamesWon); }
    bool checkEndlessTreasureEnable() const;
    bool checkMapEventsAvaiable() { return mapEvents->checkMapEventsAvailable(level); }
    // Start the next round of those that wait for it.
    void checkCanStartSeaMonster();
    void checkResetAllFrogData() { frog->checkResetAllData(gamesWon); }
    void checkEndlessTreasureStart();
    void checkCanStartMapEvents();

    void addSeaMonsterBomb(int count);
    void setDidBuySeaMonsterPKG(bool second);
    void resetSeaMonsterOneDayData();
    void resetMapEventsOneDayData() { mapEvents->resetOneDayData(); }
    // The bowl of the running map event when it is news, else 0.
    FishbowlID getApportionMapEventsFishbowlID();
    bool checkDisplayCrystalPkg() const;
    void setDidPayCrystalPkg(bool second);
    // The special offer never shows.
    static bool checkSpecialOfferAvailabel() { return false; }
    void addUserPurcasedPrice(float price) { spent = std::max(0.0f, spent + price); }

    // --- The aquarium. Records are made when first asked for; null for id 0 and for event items beyond the configured.
    FishData* getFishDataInAllFishForID(FishID id);
    FishbowlData* getFishbowlDataForKey(FishbowlID id);
    FishbowlData* getInUseFishbowlData() { return getFishbowlDataForKey(bowl); }
    DecorationData* getDecorationDataInAllForID(DecorationsID id);
    stage::Dictionary* getDecoratiosDic() const { return decorations; }
    CardThemeData* getCardThemeDataForID(CardThemesID id);
    int getMapEventsFishbowlCount() const { return std::max(mapEventsBowls->count(), 1); }
    void addMapEventsFishbowlDic(FishbowlID id);

    // Into the bowl in use; null when it is full.
    FishData* addFishToFishbowl(FishID id);
    DecorationData* addNewDecorationToFishbowl(DecorationsID id);
    // Whether it is full or not.
    void addNewFishToFishbowlForID(FishbowlID bowl, FishID id);
    void addNewFishToFishbowl(FishID id) { addNewFishToFishbowlForID(bowl, id); }
    // Into the store.
    void addSaveFishNum(FishID id, int count);
    void addSaveDecorationsForID(DecorationsID id, int count);

    // Fish that only events give.
    void setEventsFishDidClaim(FishID id);
    bool checkEventsFishDidClaim(FishID id);
    // The next one to promise to a reward.
    FishID getApportionEventsFishID();

    // Open what the player's level or his stars allow. Each answers the one to announce, or 0.
    FishID checkFishUnlockForLevel();
    DecorationsID checkDecorationsForLevel();
    FishbowlID getNewUnlockFishbowID();
    void setRareFishUnlockForFirstAquarium();

    // The stars of all bowls together. Counting them may open the next bowl.
    int getAquariumStarLevel() const { return stars; }
    void checkAquariumStarLevel();
    void checkAquariumStarLevelLawful();

    // Feeding.
    bool checkFeedFishVisable();
    bool checkFeedFishEnable() { return checkFeedFishVisable() && feeding->checkFeedFishEnable(); }
    void resetAllFeedFishData() { feeding->resetAllData(); }
    void feedingFishEnd() { feeding->feedingFishEnd(); }
    void addFeedFishOneTouchCount() { feeding->addOneTouchNum(); }
    int getFeedFishOneTouchCount() const { return feeding->getOneTouchNum(); }

    // --- Records of their own
    // The deal in progress, made when first asked for.
    GameData* getGameData();
    PropData* getPropWithID(PropID id) const;
    int getPropNumber(PropID id) const;
    void addPropNumber(PropID id, int count);
    GuideMark* getGuideMark() const { return guideMark; }
    DailyChallengeData* getDailyChallengeData() const { return dailyChallenge; }
    CollectionData* getCollectionData() const { return collection; }
    OceanPassData* getOceanPassData() const { return oceanPass; }
    PenguinData* getPenguinData() const { return penguin; }
    FrogData* getFrogData() const { return frog; }
    FeedFishData* getFeedFishData() const { return feeding; }
    MiniGameData* getMiniGameData() const { return miniGames; }
    EndlessTreasureData* getEndlessTreasureData() const { return endlessTreasure; }
    SeaMonsterData* getSeaMonsterData() const { return seaMonster; }
    MapEventsData* getMapEventsData() const { return mapEvents; }

    OceanPassItemData* getOceanPassItemData(int id) const { return oceanPass->getOceanPassItemData(id); }
    MiniLevelData* getMiniLevelData(int id) const { return miniGames->getMiniLevelData(id); }
    int getMiniUnlockLevel() const { return miniGames->getUnlockLevel(); }
    DailyChItemData* getSelectedDailyChItemData() const { return dailyChallenge->getLastSelectedDailyChItemData(); }
    void setDailyChallengeLastDate(DailyChItemData* day) { dailyChallenge->setLastSelectedData(day); }
    // Forgets the day picked unless it has just won a crown.
    void checkClearDailyCHSelectedDay();

    // --- What is only kept. None of these marks the player as changed.
    // The bowl in use and the one before it.
    PROPERTY(FishbowlID, FishbowlID, bowl) = 1;
    PROPERTY(FishbowlID, LastFishbowlID, lastBowl) = 0;
    PROPERTY(CardThemesID, CardThemesID, theme) = UnderseaWorld;
    // The rescue mode has been won.
    PROPERTY(bool, DidSaveFish, rescued) = false;
    PROPERTY(int, LastLevelID, lastLevelID) = 1;
    // The next level of each kind in order.
    READ_PROPERTY(int, PlayLevelNum, nextDrawOne) = 1;
    READ_PROPERTY(int, PlayLevelNum3Cards, nextDrawThree) = 1;
    // Draw three cards at a time.
    PROPERTY(bool, Is3CardsEnable, drawsThree) = false;
    // The player's level, which most things open by. It starts at 1, counts rescues too, and stops past the cap.
    READ_PROPERTY(int, PlaySuccessNum, level) = 1;
    PROPERTY(int, UserMaxLevel, levelCap) = 0;
    // Levels won since the last chest on the card table, and all of them, which events open by.
    PROPERTY(int, PlayCount, winsForChest) = 0;
    PROPERTY(int, PlayGameCount, gamesWon) = 0;
    PROPERTY(float, HighTimes, bestTime) = 0;
    PROPERTY(int, HighScore, bestScore) = 0;
    PROPERTY(int, HighMoves, bestMoves) = 0;
    // The parts of the last level's gold, for the popup that shows them.
    READ_PROPERTY(int, GoldBonusVictoryNum, victoryGold) = 0;
    READ_PROPERTY(int, GoldBonusMovesNum, movesGold) = 0;
    PROPERTY(int, TempGoldBonusNum, shownGold) = 0;

    READ_PROPERTY(bool, IsLoadedServerTime, knowsServerTime) = false;
    // Seconds from the device's time to the server's, and from the device's time to the server's next midnight as it
    // was when the answer came.
    READ_PROPERTY(double, ServerLocalTime, toServerTime) = 0;
    READ_PROPERTY(double, ServerLocalBonusTime, toServerMidnight) = 0;

    READ_PROPERTY(double, DialyBonusTime, nextDay) = 0;
    READ_PROPERTY(double, DailyBonusCoolTime, bonusTime) = 0;
    READ_PROPERTY(double, DailyNotificationTime, notificationTime) = 0;
    READ_PROPERTY(int, DailyDays, bonusDay) = 1;
    PROPERTY(bool, DidClaimDailyBonus, claimedBonus) = false;
    READ_PROPERTY(FishID, DailyD2FishID, day2Fish) = 0;
    READ_PROPERTY(FishID, DailyD7FishID, day7Fish) = 0;
    PROPERTY(bool, DidClaimDailyD2fish, claimedDay2Fish) = false;
    PROPERTY(bool, DidClaimDailyD7fish, claimedDay7Fish) = false;
    // Used today.
    READ_PROPERTY(int, LuckyCardBonusNum, luckyCards) = 0;
    READ_PROPERTY(int, LuckySpinCount, luckySpins) = 0;
    PROPERTY(bool, LuckySpinFirstTap, firstSpin) = true;
    READ_PROPERTY(int, TouchFishBonusCount, fishTouches) = 0;
    READ_PROPERTY(double, TouchFishCoolTime, fishTouchTime) = 0;
    PROPERTY(bool, FishTouchEnable, fishReact) = false;

    READ_PROPERTY(double, GamePauseAdsCoolTime, pauseAdTime) = 0;
    PROPERTY(bool, DidShowGamePause, pausePopupOpen) = false;
    // Nothing is saved in the background meanwhile.
    PROPERTY(bool, IsPlayingAds, playingAd) = false;
    READ_PROPERTY(double, LastSaveTime, nextSave) = 0;
    PROPERTY(bool, UserDataChanged, changed) = false;

    PROPERTY(bool, DidPurcasedOnlyOnceIAP, boughtOneTimePackage) = false;
    READ_PROPERTY(float, UserPurcasedPrice, spent) = 0;
    PROPERTY(bool, DidPurcasedSpecialOne, boughtSale1) = false;
    PROPERTY(bool, DidPurcasedSpecialTwo, boughtSale2) = false;
    PROPERTY(bool, DidClaimSpeicalFree, claimedSaleGift) = false;
    PROPERTY(double, SpeicalOfferCoolTime, saleEnd) = 0;
    PROPERTY(bool, DidDisplaySpeicalSale, showedSale) = false;

    PROPERTY(FishID, LastEventsFishID, lastEventsFish) = 0;
    PROPERTY(bool, FSTopDecorationRedPoint, decorationsDot) = false;

    using Records = stage::Ref<stage::Dictionary>;
    using Levels = stage::Ref<stage::Array>;

    void fields(quorvane::Fields& f) override;
    void recoverOldSave();
    void add(EncryptValue<int>& currency, int amount);

    int drawLevel(const Levels& played, int from, int to, int tries);
    void didReceiveServerTime(stage::Object* date);
    void loadServerTimeFailed() { knowsServerTime = false; }
    bool askForServerTime();
    bool opensWithItsBowl(const FishData* fish);

    EncryptValue<int> gold = 1500;
    EncryptValue<int> pendingGold;
    EncryptValue<int> stars;
    EncryptValue<int> shells = 50;
    EncryptValue<int> crystals = 75;

    // By id.
    Records bowls = stage::Dictionary::create();
    Records mapEventsBowls = stage::Dictionary::create();
    Records fish = stage::Dictionary::create();
    Records eventsFish = stage::Dictionary::create();
    Records mapEventsFish = stage::Dictionary::create();
    Records decorations = stage::Dictionary::create();
    Records mapEventsDecorations = stage::Dictionary::create();
    Records themes = stage::Dictionary::create();
    // Those dealt at random, the last one first.
    Levels playedLevels = stage::Array::create();
    Levels playedDrawThreeLevels = stage::Array::create();

    stage::Ref<GameData> deal;
    std::vector<stage::Ref<PropData>> props;
    stage::Ref<GuideMark> guideMark = GuideMark::create();
    stage::Ref<DailyChallengeData> dailyChallenge = DailyChallengeData::create();
    stage::Ref<CollectionData> collection = CollectionData::create();
    stage::Ref<OceanPassData> oceanPass = OceanPassData::create();
    stage::Ref<PenguinData> penguin = PenguinData::create();
    stage::Ref<FrogData> frog = FrogData::create();
    stage::Ref<FeedFishData> feeding = FeedFishData::create();
    stage::Ref<MiniGameData> miniGames = MiniGameData::create();
    stage::Ref<EndlessTreasureData> endlessTreasure = EndlessTreasureData::create();
    stage::Ref<SeaMonsterData> seaMonster = SeaMonsterData::create();
    stage::Ref<MapEventsData> mapEvents = MapEventsData::create();
    GameCollectionType season = GameCollectionType::OceanPass;

    int serverTimeRequests = 0;
};
