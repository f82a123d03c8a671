#pragma once

#include "data/Ids.h"
#include "framework/core/EncryptValue.h"
#include "framework/core/Property.h"
#include "framework/core/Record.h"
#include "stage/base/Dictionary.h"

#include <vector>

class CollectionData;
class DailyChallengeData;
class EndlessTreasureData;
class FeedFishData;
class FrogData;
class GameData;
class GuideMark;
class LevelIndexData;
class MapEventsData;
class MiniGameData;
class OceanPassData;
class PenguinData;
class PropData;
class SeaMonsterData;

// The season's event: Ocean Pass and Penguin take turns.
enum class GameCollectionType { OceanPass = 1, Penguin };

// Everything that is kept about the player. GameUser has the rules by which it changes; the setters here mark nothing
// as changed.
class UserRecord : public quorvane::Record {
    friend class GameUser;
    template <class T> using Ref = stage::Ref<T>;
    using Records = stage::Ref<stage::Dictionary>;
    using Levels = std::vector<Ref<LevelIndexData>>;

public:
    UserRecord();
    ~UserRecord() override;

    static constexpr int FirstGold = 1500;

    // Money, and gold that is earned and not yet counted by the hub.
    READ_PROPERTY(EncryptValue<int>, GoldCoinsNum, gold) = FirstGold;
    PROPERTY(EncryptValue<int>, GoldChangeNum, pendingGold) = 0;
    READ_PROPERTY(EncryptValue<int>, ShellCoinsNum, shells) = 50;
    READ_PROPERTY(EncryptValue<int>, CrystalNum, crystals) = 75;

    // The next level of each kind in order, and the one dealt last.
    READ_PROPERTY(int, PlayLevelNum, nextDrawOne) = 1;
    READ_PROPERTY(int, PlayLevelNum3Cards, nextDrawThree) = 1;
    PROPERTY(int, LastLevelID, lastLevelID) = 1;
    // Draw three cards at a time.
    PROPERTY(bool, Is3CardsEnable, drawsThree) = false;
    // The player's level, by which most things open. It begins at 1, counts rescues too, and stops past the cap.
    READ_PROPERTY(int, PlaySuccessNum, level) = 1;
    PROPERTY(int, UserMaxLevel, levelCap) = 0;
    // Levels won since the last chest on the card table, and all of them, by which events open.
    PROPERTY(int, PlayCount, winsForChest) = 0;
    PROPERTY(int, PlayGameCount, gamesWon) = 0;
    PROPERTY(float, HighTimes, bestTime) = 0;
    PROPERTY(int, HighScore, bestScore) = 0;
    PROPERTY(int, HighMoves, bestMoves) = 0;
    // The rescue mode has been won.
    PROPERTY(bool, DidSaveFish, rescued) = false;
    // The parts of the last level's gold, for the popup that shows them.
    READ_PROPERTY(int, GoldBonusVictoryNum, victoryGold) = 0;
    READ_PROPERTY(int, GoldBonusMovesNum, movesGold) = 0;
    PROPERTY(int, TempGoldBonusNum, shownGold) = 0;

    // The bowl in use and the one before it.
    PROPERTY(FishbowlID, FishbowlID, bowl) = 1;
    PROPERTY(FishbowlID, LastFishbowlID, lastBowl) = 0;
    PROPERTY(CardThemesID, CardThemesID, theme) = UnderseaWorld;
    // The stars of all bowls together.
    READ_PROPERTY(EncryptValue<int>, AquariumStarLevel, stars) = 0;
    PROPERTY(FishID, LastEventsFishID, lastEventsFish) = 0;
    // A red dot in the fish shop.
    PROPERTY(bool, FSTopDecorationRedPoint, decorationsDot) = false;
    PROPERTY(bool, FishTouchEnable, fishReact) = false;

    // When the next day begins, and what was used of it.
    READ_PROPERTY(double, DialyBonusTime, nextDay) = 0;
    READ_PROPERTY(int, LuckyCardBonusNum, luckyCards) = 0;
    READ_PROPERTY(int, LuckySpinCount, luckySpins) = 0;
    PROPERTY(bool, LuckySpinFirstTap, firstSpin) = true;
    READ_PROPERTY(int, TouchFishBonusCount, fishTouches) = 0;
    READ_PROPERTY(double, TouchFishCoolTime, fishTouchTime) = 0;
    // The bonus of seven days: when it is due, for which day, and the fish that it promises.
    READ_PROPERTY(double, DailyBonusCoolTime, bonusTime) = 0;
    READ_PROPERTY(int, DailyDays, bonusDay) = 1;
    PROPERTY(bool, DidClaimDailyBonus, claimedBonus) = false;
    READ_PROPERTY(FishID, DailyD2FishID, day2Fish) = 0;
    READ_PROPERTY(FishID, DailyD7FishID, day7Fish) = 0;
    PROPERTY(bool, DidClaimDailyD2fish, claimedDay2Fish) = false;
    PROPERTY(bool, DidClaimDailyD7fish, claimedDay7Fish) = false;
    READ_PROPERTY(double, DailyNotificationTime, notificationTime) = 0;

    // Whether the network's time is known, and how many seconds it is ahead of the device's.
    READ_PROPERTY(bool, IsLoadedServerTime, knowsServerTime) = false;
    READ_PROPERTY(double, ServerLocalTime, toServerTime) = 0;

    READ_PROPERTY(double, GamePauseAdsCoolTime, pauseAdTime) = 0;
    PROPERTY(bool, DidShowGamePause, pausePopupOpen) = false;
    // Nothing is saved in the background meanwhile.
    PROPERTY(bool, IsPlayingAds, playingAd) = false;
    READ_PROPERTY(double, LastSaveTime, nextSave) = 0;
    PROPERTY(bool, UserDataChanged, changed) = false;

    // What was spent in the store, and on which offers.
    READ_PROPERTY(float, UserPurcasedPrice, spent) = 0;
    PROPERTY(bool, DidPurcasedOnlyOnceIAP, boughtOneTimePackage) = false;
    PROPERTY(bool, DidPurcasedSpecialOne, boughtSale1) = false;
    PROPERTY(bool, DidPurcasedSpecialTwo, boughtSale2) = false;
    PROPERTY(bool, DidClaimSpeicalFree, claimedSaleGift) = false;
    PROPERTY(double, SpeicalOfferCoolTime, saleEnd) = 0;
    PROPERTY(bool, DidDisplaySpeicalSale, showedSale) = false;

    // Records of their own.
    READ_PROPERTY(Ref<GuideMark>, GuideMark, guideMark);
    READ_PROPERTY(Ref<DailyChallengeData>, DailyChallengeData, dailyChallenge);
    READ_PROPERTY(Ref<CollectionData>, CollectionData, collection);
    READ_PROPERTY(Ref<OceanPassData>, OceanPassData, oceanPass);
    READ_PROPERTY(Ref<PenguinData>, PenguinData, penguin);
    READ_PROPERTY(Ref<FrogData>, FrogData, frog);
    READ_PROPERTY(Ref<FeedFishData>, FeedFishData, feeding);
    READ_PROPERTY(Ref<MiniGameData>, MiniGameData, miniGames);
    READ_PROPERTY(Ref<EndlessTreasureData>, EndlessTreasureData, endlessTreasure);
    READ_PROPERTY(Ref<SeaMonsterData>, SeaMonsterData, seaMonster);
    READ_PROPERTY(Ref<MapEventsData>, MapEventsData, mapEvents);

private:
    void fields(quorvane::Fields& f) override;
    void recoverOldSave();

    GameCollectionType season = GameCollectionType::OceanPass;
    Ref<GameData> deal;
    std::vector<Ref<PropData>> props;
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
    Levels playedLevels;
    Levels playedDrawThreeLevels;
};
