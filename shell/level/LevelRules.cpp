/*
 * Keeps the player's, the deal's and the events' records in step when a level is dealt, replayed
 * or won. dealAgain switches the deal and then has joinCollection tie it to the collection event.
 * payWonLevel settles a win in a fixed order, as later steps read what earlier ones wrote. The two
 * functions that take news also mark it as told, so asking them changes the records.
 */
#include "shell/level/LevelRules.h"

#include "cards/GameData.h"
#include "data/AppSetting.h"
#include "data/GameUser.h"
#include "data/daily/DailyChItemData.h"
#include "data/events/CollectionData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "data/minigames/MiniGameData.h"
#include "data/tutorial/GuideMark.h"
#include "framework/bridge/QVFirebaseHelper.h"

using namespace quorvane;
using Crown = DailyChItemCrownType;

static bool shellsAreOfUse() { return gameUser()->getRareFishUnlockRemainLevel() <= 0; }

// --- Dealing

void joinCollection(GameData* deal)
{
    auto* collection = collectionData();
    if (collection->getCollectionStatus() == CollectionStatus::Running)
        deal->setCollectionID(collection->getCurCollectionID());
    else
        collection->setForceOver(false);
    // The items belong to the deal. The player's own keeps them while a daily challenge is played.
    auto* own = gameUser()->getGameData();
    // A kept multiple other than 0 means that something is stored. If the own deal had 7 items, a
    // first challenge stores 7, and a second one in a row finds the multiple set and does not
    // overwrite them.
    if (deal != own && !own->getKeptMultiple()) {
        own->setKeptItems(collection->getTempTargetAddNum());
        own->setKeptMultiple(collection->getCollectionMultipleNum());
    }
    if (deal->getGameStatus() == GameStatus::New)
        collection->startLevel();
    else if (own->getKeptMultiple())
        collection->startLevel(own->getKeptItems(), own->getKeptMultiple());
    // Cleared only after the numbers have been used above. This also drops what was kept when the
    // player's own deal is a new one.
    if (deal == own)
        own->setKeptMultiple(0);
}

void dealAgain(GameData* deal, bool isReplay, const DailyChItemData* day)
{
    if (!isReplay)
        deal->gotoPlayNextLevel();
    else if (day)
        deal->replayDailyChallengeLevel(day);
    else
        deal->retryCurrentLevel();
    // Comes after the switch, because it goes by the status of the deal as it is now.
    joinCollection(deal);
    oceanPassData()->setForceOver(false);
}

bool takeNewsOfFirstTry(GameData* deal)
{
    auto tellOnce = [](auto* record, bool isFirstTry) {
        // While shells are of no use the mark stays unset, so the news can still be told later.
        if (!shellsAreOfUse() || !isFirstTry || record->getDidDisplayFirstTry())
            return false;
        record->setDidDisplayFirstTry(true);
        return true;
    };
    if (!deal->getIsDailyChallenge())
        return tellOnce(deal, deal->getIsFirstTry());
    auto* day = challengeDay(deal);
    return day && tellOnce(day, day->getIsFirstPlay());
}

// --- The daily challenge

DailyChItemData* challengeDay(const GameData* deal)
{
    return deal->getIsDailyChallenge() ? gameUser()->getSelectedDailyChItemData() : nullptr;
}

bool isCrownedChallenge(const GameData* deal)
{
    auto* day = challengeDay(deal);
    return day && (day->getCrownType() != Crown::None || day->getNewCrownType() != Crown::None);
}

void spendFirstPlay(const GameData* deal)
{
    // Today's challenge keeps its first play however often it is left.
    if (auto* day = challengeDay(deal); day && !day->isToday())
        day->setIsFirstPlay(false);
}

static void winCrown(DailyChItemData* day)
{
    // Gold comes on the day itself, on a first play, or on top of a silver crown. A past day
    // without a crown, won on a later try, gives silver.
    bool isGold = day->getCrownType() == Crown::Silver || day->getIsFirstPlay() || day->isToday();
    day->setNewCrownType(isGold ? Crown::Gold : Crown::Silver);
    day->setDidTipsGetNewCrown(false);
}

bool takeNewsOfCrown(const GameData* deal)
{
    auto* day = challengeDay(deal);
    if (!day || day->getNewCrownType() == Crown::None || day->getDidTipsGetNewCrown())
        return false;
    day->setDidTipsGetNewCrown(true);
    return true;
}

// --- Winning

static void feedCollection()
{
    auto* collection = collectionData();
    // Moves the items of this deal into the total; without the reset the next win would count them
    // again.
    collection->addTargetAddNum(collection->getTempTargetAddNum());
    collection->resetTempTargetAddNum();
}

static void keepBestResults(GameUser* user, const GameData* deal)
{
    auto time = float(deal->getPlayTime());
    // A best time or best number of moves of 0 or less stands for no record yet. Otherwise 0 would
    // beat every result, since lower is better for both.
    if (time < user->getHighTimes() || user->getHighTimes() <= 0)
        user->setHighTimes(time);
    if (deal->getScore() > user->getHighScore())
        user->setHighScore(deal->getScore());
    if (deal->getMoves() < user->getHighMoves() || user->getHighMoves() <= 0)
        user->setHighMoves(deal->getMoves());
}

static void feedSeaMonster(GameUser* user, LevelType type)
{
    auto* monster = seaMonsterData();
    monster->setForceOver(false);
    // A win that finds the event closed may open it but earns no bombs.
    if (!user->checkSeaMonsterAvaiable())
        return user->checkCanStartSeaMonster();
    int bombs = SeaMonsterData::getBonusBombNum(type);
    monster->addTempBombNum(bombs);
    user->addSeaMonsterBomb(bombs);
}

static void feedMapEvent(GameUser* user)
{
    auto* event = mapEventsData();
    event->setForceOver(false);
    // Asking whether it is open may begin its next round.
    bool hasBegun = event->getMapEventsStatus() != MapEventsStatus::New;
    if (!user->checkMapEventsAvaiable())
        return user->checkCanStartMapEvents();
    // A round that was still New before the check gets no crystals from this win, even if the
    // check has just opened it.
    if (!hasBegun)
        return;
    int crystals = user->getBonusCrystalNumForPlay();
    event->addTempCrystalNum(crystals);
    user->addCrystalNum(crystals);
}

int firstTryShells(const GameData* deal)
{
    return deal->getIsFirstTry() && shellsAreOfUse() ? GameUser::getShellBonusForLevelType(deal->getCurLevelType()) : 0;
}

void payWonLevel(GameData* deal)
{
    auto* user = gameUser();
    LevelType type = deal->getCurLevelType();
    if (auto* day = challengeDay(deal))
        winCrown(day);
    if (guideMark()->getDidBuyCardThemes())
        QVFirebaseHelper::firebaseEvents(stage::format("CardThemesUse_%d", user->getCardThemesID()).c_str());
    feedCollection();
    oceanPassData()->addTargetAddNum(user->getOceanPassBonusForLevel(type));
    penguinData()->addTempDiceAddNum(user->getPenguinBonusForForLevel(type));

    // Must come before the best results and the gold, which both read the score with this extra in
    // it.
    deal->addScore(deal->getExtraScoreForMoves());
    QVFirebaseHelper::levelEnd(deal->getLevelConfigID(), 1, deal->getDidUseMagicStick());
    keepBestResults(user, deal);

    // All from here on goes by the new level and number of wins.
    user->addPlaySuccessNum();
    miniGameData()->checkUnlockNextLevel();
    user->checkResetAllFrogData();
    user->checkEndlessTreasureStart();
    feedSeaMonster(user, type);
    int gold = user->getGoldBonusForLevel(deal->getScore(), type);
    user->addGoldChangeNum(gold);
    // Remembers the amount just credited, so that GameOverLayer can show it and, for a doubling,
    // credit it once more.
    user->setTempGoldBonusNum(gold);
    user->addShellCoinsNum(firstTryShells(deal));
    feedMapEvent(user);

    // A deal that finished by itself is taken up again after a restart as long as it has something to undo.
    deal->clearAllRegertCardStackData();
    deal->clearAllHintsData();
    appSetting()->setIsReturnGameAdsEnable(true);
}
