#pragma once

#include "cards/CardTypes.h"
#include "data/UserRecord.h"

#include <algorithm>

class CardThemeData;
class DailyChItemData;
class DecorationData;
class FishData;
class FishbowlData;
class LevelConfig;
class MiniLevelData;
class OceanPassItemData;
enum PropID : int;

// The player: the rules by which he earns, gets on, and finds what is new.
class GameUser final : public UserRecord {
public:
    static GameUser* create() { return stage::pooled(new GameUser); }
    GameUser();
    ~GameUser() override;

    // Money. A negative amount pays, and only the pending gold may fall below 0; none passes Fields::MostMoney.
    // Whoever changes an amount on screen posts so (NotificationNames.h).
    void addGoldCoinsNum(int amount) { add(gold, amount); }
    void addShellCoinsNum(int amount) { add(shells, amount); }
    void addCrystalNum(int amount) { add(crystals, amount); }
    void addGoldChangeNum(int amount);
    void addUserPurcasedPrice(float price) { spent = std::max(0.0f, spent + price); }

    // Saving in the background: only what has changed, and not within 30 seconds of the last time. Whoever saves calls
    // setLastSaveTime() right before.
    bool checkSaveDataAvailabel() const;
    void setLastSaveTime();
    void saveFailed();

    // The level to deal next; it counts as dealt with the call. A replay deals the last one again.
    LevelConfig* getNewLevelConfig(bool replay);
    LevelConfig* getNewChallengeLevelConfig(int year, int month, int day);
    // The first fifty in order, then any that was not played lately.
    int checkGetFitLevelID();
    int checkGetFit3CardsLevelID();
    // Whether a level is among those drawn lately.
    bool checkCardDidPlayed(int id) const { return isAmong(playedLevels, id); }
    bool check3CardDidPlayed(int id) const { return isAmong(playedDrawThreeLevels, id); }
    void addPlayLevelNum(LevelType type);
    // A level is won.
    void addPlaySuccessNum();

    // What a won level pays; for an event, 0 while it does not run.
    int getGoldBonusForLevel(int score, LevelType type);
    static constexpr int getGoldBonusForVictory(LevelType type) { return type == LevelType::DrawThree ? 250 : 150; }
    // Give or take a tenth.
    static constexpr int getGoldBonusForScore(int score) { return score / 50; }
    static constexpr int GoldPerStar = 5;
    int getGoldBonusForStarNum() const { return stars * GoldPerStar; }
    static int getShellBonusForLevelType(LevelType type) { return type == LevelType::DrawThree ? 3 : 2; }
    int getOceanPassBonusForLevel(LevelType type) const;
    int getPenguinBonusForForLevel(LevelType type) const;
    int getBonusCrystalNumForPlay() const;

    // Every day. The first call of a new day starts it; the answer is whether a lucky card is left.
    bool canCollectDailyBonus();
    void setNextDailyBonusTime() { nextDay = nextServerMidnight(); }
    int getLuckyCardRemainBonusNum() const;
    void addLuckyCardBonusNum() { ++luckyCards; }
    void addLuckySpinCountNum() { ++luckySpins; }
    // The network's time in seconds since 1970, 0 while it is unknown.
    double getCurrentLocalServerTime() const;

    // The bonus of seven days in a row, with a fish on the second and the seventh.
    bool checkDailyBonusForDaysEnable();
    void checkCollectContinue();
    void checkDailyBonusFishID();
    void setNextDailyBonusCoolTimeForDays();
    void addDailyDays() { bonusDay = bonusDay % 7 + 1; }

    // The ad of the pause popup, every five minutes at most.
    bool checkCanDisplayGamePauseAds() const;
    void setNextGamePauseAdsCoolTime();

    // Whether each event is open. Asking moves its cycle on, and the two of the season hand over to each other.
    bool checkCollectionEnable();
    bool checkOceanPassEnable();
    bool checkPenguinAdventureEnable();
    bool checkSeaMonsterAvaiable();
    bool checkTreasureFrogEnable() const;
    bool checkEndlessTreasureEnable() const;
    bool checkMapEventsAvaiable();
    // Whether a new one begins now, for the hub to present it.
    bool beginCollection();
    bool beginOceanPass();
    bool beginPenguin();
    // Start the next round of those that wait for it.
    void checkCanStartSeaMonster();
    void checkResetAllFrogData();
    void checkEndlessTreasureStart();
    void checkCanStartMapEvents();

    void addSeaMonsterBomb(int count);
    void setDidBuySeaMonsterPKG(bool second);
    void resetSeaMonsterOneDayData();
    void resetMapEventsOneDayData();
    // The bowl of the running map event when it is news, else 0.
    FishbowlID getApportionMapEventsFishbowlID();
    bool checkDisplayCrystalPkg() const;
    void setDidPayCrystalPkg(bool second);
    // The special offer never shows.
    static bool checkSpecialOfferAvailabel() { return false; }

    // The aquarium. Records are made when first asked for; null for id 0 and for event items beyond the configured.
    FishData* getFishDataInAllFishForID(FishID id);
    FishbowlData* getFishbowlDataForKey(FishbowlID id);
    FishbowlData* getInUseFishbowlData() { return getFishbowlDataForKey(bowl); }
    DecorationData* getDecorationDataInAllForID(DecorationsID id);
    stage::Dictionary* getDecoratiosDic() const { return decorations; }
    CardThemeData* getCardThemeDataForID(CardThemesID id);
    int getMapEventsFishbowlCount() const { return std::max(mapEventsBowls->count(), 1); }
    void addMapEventsFishbowlDic(FishbowlID id);

    // Into the bowl in use; null when it is full or has no free slot.
    FishData* addFishToFishbowl(FishID id);
    DecorationData* addNewDecorationToFishbowl(DecorationsID id);
    // Beyond the bowl's capacity too, while it has a free slot.
    void addNewFishToFishbowl(FishID id) { addNewFishToFishbowlForID(bowl, id); }
    void addNewFishToFishbowlForID(FishbowlID into, FishID id);
    // Into the store.
    void addSaveFishNum(FishID id, int count);
    void addSaveDecorationsForID(DecorationsID id, int count);

    // Fish that only events give, and the next one to promise to a reward.
    void setEventsFishDidClaim(FishID id);
    bool checkEventsFishDidClaim(FishID id);
    FishID getApportionEventsFishID();

    // Open what the player's level or his stars allow. Each answers the one to announce, or 0.
    FishID checkFishUnlockForLevel();
    DecorationsID checkDecorationsForLevel();
    FishbowlID getNewUnlockFishbowID();
    void setRareFishUnlockForFirstAquarium();
    int getRareFishUnlockRemainLevel() const { return 15 - level; }

    // Counts the stars of all bowls, which may open the next one.
    void checkAquariumStarLevel();
    // Counts them only when the bowl in use has a new star that has not been shown yet.
    void checkAquariumStarLevelLawful();

    // Gold for touching a fish, now and then.
    bool checkTouchFishBonusEnable() const;
    int getTouchFishGoldBonus(int value) const;
    void setNextTouchFishCoolTime();

    bool checkFeedFishVisable();
    bool checkFeedFishEnable();
    void resetAllFeedFishData();
    void feedingFishEnd();
    void addFeedFishOneTouchCount();
    int getFeedFishOneTouchCount() const;

    // The deal in progress, made when first asked for.
    GameData* getGameData();
    PropData* getPropWithID(PropID id) const;
    int getPropNumber(PropID id) const;
    void addPropNumber(PropID id, int count);
    OceanPassItemData* getOceanPassItemData(int id) const;
    MiniLevelData* getMiniLevelData(int id) const;
    int getMiniUnlockLevel() const;
    DailyChItemData* getSelectedDailyChItemData() const;
    void setDailyChallengeLastDate(DailyChItemData* day);
    // Forgets the day picked unless it has just won a crown.
    void checkClearDailyCHSelectedDay();

private:
    void add(EncryptValue<int>& currency, int amount);
    FishData* placeFish(FishbowlData* target, FishID id);
    static bool isAmong(const Levels& played, int id);
    bool drawLevel(Levels& played, int from, int to, int tries, int& id);
    void didReceiveServerTime(stage::Object* date);
    void loadServerTimeFailed() { knowsServerTime = false; }
    bool askForServerTime();
    double nextServerMidnight() const;
    bool opensWithItsBowl(const FishData* fish);

    int serverTimeRequests = 0;
};

GameUser* gameUser();
