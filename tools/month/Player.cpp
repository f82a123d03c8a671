/*
 * Plays the game day by day without its screens, by calling the rules and data objects the screens
 * would use, and reports what each day brought. A day is a chain of wins with a visit to the hub
 * after each, where the events pay out what the wins have gathered. Money is spent at the end of
 * the day. Time is the wall clock, which is moved forward by hand. The methods share the game's
 * global data and one report, and a separate function prints the reports as a table.
 */
#include "tools/month/Player.h"

#include "aquarium/fishshop/Ware.h"
#include "cards/GameData.h"
#include "daily/bonus/DailyBonusRules.h"
#include "daily/challenge/ChallengeMonth.h"
#include "data/DataSource.h"
#include "data/Days.h"
#include "data/GameConfig.h"
#include "data/SaveNow.h"
#include "data/aquarium/FishbowlData.h"
#include "data/daily/DailyChallengeData.h"
#include "data/events/CollectionData.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "data/events/TreasureRules.h"
#include "data/minigames/MiniGameData.h"
#include "events/collection/CollectionRules.h"
#include "events/frog/FrogRules.h"
#include "events/mapevents/CrystalRules.h"
#include "events/oceanpass/OceanPassRules.h"
#include "events/penguin/PenguinRules.h"
#include "events/seamonster/SeaMonsterRules.h"
#include "framework/core/QVDateKitHelper.h"
#include "framework/core/QVRandomHelper.h"
#include "minigames/MiniGameType.h"
#include "shell/level/LevelRules.h"
#include "shell/startup/HomeLayer.h"
#include "shop/IAPCallback.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"

#include <cstring>

using namespace quorvane;
using namespace stage;

namespace month {

static constexpr double Minute = 60;
static constexpr int FishOfAMapEvent = 6;
// Moves the clock without waiting, so everything that reads the wall time sees the time as gone
// by.
static void pass(double seconds) { setWallTime(wallTime() + seconds); }

DayReport Player::playDay()
{
    m_report = {};
    // Data and configuration are dropped before the day starts, so pointers into them must not be
    // kept from one day to the next. What has to carry over must be there by the save at the end.
    DataSource::forget();
    GameConfig::forget();
    start();
    takeSevenDayBonus();
    visitHub();
    for (int win = 0; win < m_habits.winsADay; ++win) {
        // Five minutes go by before each win, so cooling times and event times run on during the
        // day.
        pass(5 * Minute);
        winLevel(m_habits.drawsThree ? LevelType::DrawThree : LevelType::DrawOne);
        visitHub();
    }
    winDailyChallenge();
    visitHub();
    // The count goes up every day, even without a purchase to make, because it stands on the left
    // of the &&. The condition holds when the count was 3, 10, 17 and so on, and the purchase
    // already sees the number after it.
    if (m_days++ % 7 == 3 && !m_habits.weeklyPurchase.empty())
        buyWeeklyPackage();
    // Buying comes after all the earning, so the day's whole income can be spent.
    decorate();
    saveNow();

    auto* user = gameUser();
    m_report.level = user->getPlaySuccessNum();
    m_report.gold = user->getGoldCoinsNum();
    m_report.shells = user->getShellCoinsNum();
    m_report.crystals = user->getCrystalNum();
    m_report.stars = user->getAquariumStarLevel();
    auto count = [&](FishbowlID id) {
        auto* bowl = user->getFishbowlDataForKey(id);
        // The comparison adds one for each bowl that is not locked.
        m_report.bowls += bowl->getFishbowlStatus() != FishbowlStatus::Locked;
        m_report.fish += bowl->getAllFishCounts();
        m_report.decorations += bowl->getAllDecorationCounts();
    };
    // Ordinary bowls are numbered from 1, those of the map events from MapEventsBowl with an
    // offset from 0, so they need two loops.
    for (FishbowlID id = 1; id <= gameConfig()->getAllFishbowlConfigCount(); ++id)
        count(id);
    for (int i = 0; i < gameConfig()->getAllMapEventsFishbowlCfgCount(); ++i)
        count(MapEventsBowl + i);
    // The present time cancels out: the clock lands twelve hours after what midnight() returns,
    // however long the day's play took.
    pass(midnight(wallTime()) + 12 * 60 * Minute - wallTime());
    return m_report;
}

// The loading scene.
void Player::start()
{
    auto* user = gameUser();
    // The records are loaded before the habit is written and the day started, so both work on the
    // loaded state.
    HomeLayer::loadRecords();
    user->setIs3CardsEnable(m_habits.drawsThree);
    // Listeners get the local date as the server's time, so nothing has to wait for a network.
    post(kNotificationQVDateKitDidLoadServerTime, QVDate::now());
    HomeLayer::startDay();
    user->canCollectDailyBonus();
}

void Player::winLevel(LevelType type)
{
    static constexpr int ItemsInADeal = 22;
    auto* user = gameUser();
    auto* deal = user->getGameData();
    // The order follows a real deal: move to the level, set its type, join a collection, count the
    // play, and only then moves, score and the win.
    deal->gotoPlayNextLevel();
    deal->setCurLevelType(type);
    joinCollection(deal);
    user->addPlayLevelNum(type);
    deal->addMoves(QVRandomHelper::randomIntBetween(110, 151));
    deal->addScore(1200);
    // Depends on joinCollection above: a deal without a collection gathers no items.
    if (deal->getCollectionID())
        collectionData()->addTempTargetAddNum(ItemsInADeal);
    // The status is set before payment, so the payment works on a deal that is already won.
    deal->setGameStatus(GameStatus::Won);
    payWonLevel(deal);

    // What waits to be shown is shown.
    earn("levels", user->getGoldChangeNum());
    // earn() has just paid this amount. Left standing, it would be paid again with the next win.
    user->setGoldChangeNum(0);
    user->setTempGoldBonusNum(0);
    // These counters are cleared without being paid out here.
    seaMonsterData()->setTempBombNum(0);
    mapEventsData()->setTempCrystalNum(0);
}

void Player::winDailyChallenge()
{
    auto [year, month, day] = CalendarDate::today();
    auto* challenge = dailyChallengeData();
    // The day has to be picked before the win, because the crown is then taken for the selected
    // day.
    pickChallengeDay(challenge, DailyChItemData::create(year, month, day));
    winLevel(LevelType::DailyChallenge);
    takeNewCrown(challenge, gameUser()->getSelectedDailyChItemData());
}

// Runs at the start of the day, after each win and after the daily challenge: ten wins make twelve
// visits. Every step returns or does nothing when its event is not on. Unlocks come last, so they
// take in what the other steps have changed.
void Player::visitHub()
{
    climbCollection();
    fillOceanPass();
    rollDice();
    fightSeaMonster();
    watchForTheFrog();
    takeTreasure();
    visitCrystalShop();
    winMiniLevel();
    announceUnlocks();
}

void Player::takeSevenDayBonus()
{
    auto* user = gameUser();
    if (!user->checkDailyBonusForDaysEnable())
        return;
    prepareDailyBonus();
    // The day is read before the bonus is booked, and both the reward and the news depend on it.
    DailyBonusDay day = user->getDailyDays();
    // A day brings either a fish or money: with a fish, the gold and shells are not paid.
    if (FishID fish = takeDailyFish()) {
        user->addSaveFishNum(fish, 1);
        tell(format("fish %d for day %d", fish, day));
    } else {
        earn("seven days", dailyReward(day).gold, dailyReward(day).shells);
    }
    bookDailyBonus();
}

void Player::climbCollection()
{
    auto* collection = collectionData();
    // A collection that has just begun is news. One already running goes on quietly, and with
    // neither there is nothing to climb.
    if (gameUser()->beginCollection())
        tell(collection->getCurCollectionID() == Starfish ? "starfish to collect" : "octopuses to collect");
    else if (!gameUser()->checkCollectionEnable())
        return;
    // One win can complete several steps, so this goes on until a step is unfinished. The prize is
    // read before finishStep() moves on to the next one.
    while (collection->checkSingleCollectionDone()) {
        int multiple = collection->checkBonusMultipleNum();
        count("collection", stepPrize(collection->getBonusType(), collection->getBonusNum(), multiple).pay());
        // False means there is no further step, and the loop must not ask again.
        if (!collection->finishStep())
            return tell("collection over");
    }
}

void Player::fillOceanPass()
{
    // This local hides the function pass() within the method.
    auto* pass = oceanPassData();
    if (gameUser()->beginOceanPass())
        tell("Ocean Pass");
    else if (!gameUser()->checkOceanPassEnable())
        return;
    // The status is checked on each round, since completing the last item can end the running
    // state.
    while (pass->getOceanPassStatus() == OceanPassStatus::Running && pass->checkSingleCollectionDone()) {
        pass->setCurOceanPassItemCompleted(true);
        pass->checkDoNextCollection();
        if (pass->getOceanPassStatus() == OceanPassStatus::Filled)
            tell("Ocean Pass filled");
    }
    for (int id = 1; id <= gameConfig()->getAllOceanPassItemsCount(); ++id) {
        auto* card = pass->getOceanPassItemData(id);
        // Cards are completed in order, so the first unfinished one ends the search.
        if (!card->getDidCompletedTarget())
            break;
        // Each visit goes over the completed cards from the first again, so the claims are called
        // for cards of earlier visits too.
        count("season", claimFreePrize(card));
        if (m_habits.watchesVideos)
            count("season", claimGoldCard(card));
    }
}

void Player::rollDice()
{
    auto* penguin = penguinData();
    if (gameUser()->beginPenguin())
        tell("Penguin");
    else if (!gameUser()->checkPenguinAdventureEnable())
        return;
    // Dice won since the last visit join the stock, and the waiting number is then cleared so that
    // they are not added twice.
    penguin->addDiceNum(penguin->getTempDiceAddNum());
    penguin->resetTempDiceAddNum();
    while (penguin->getDiceNum()) {
        // The die is taken off before the turn. The loop reads the stock afresh, so dice won on
        // the way are rolled as well.
        penguin->addDiceNum(-1);
        // A turn yields a list of steps, and the prize is read from the last one.
        count("season", takeTurn(penguin).back().prize());
        penguin->addTotalMovesCount(penguin->getTempMoveTilesAddNum());
        penguin->setTempMoveTilesAddNum(0);
    }
    // Zero means no chest is waiting. The loop ends only because claiming a chest changes the
    // answer of the check.
    while (PenguinBoxType chest = penguin->checkBonusBoxType()) {
        count("season", claimChest(penguin, chest));
        tell(format("Penguin's chest %d", chest));
    }
}

void Player::fightSeaMonster()
{
    auto* monster = seaMonsterData();
    while (monster->getSeaMonsterStatus() == SeaMonsterStatus::Fighting && monster->isCannonFireAvailable()) {
        // The shot is worked out from the life and bombs of this moment, so it must be made anew
        // each round, after the last one has landed.
        Shot shot = shotAt(monster->getLifeNum(), fireLevelFor(monster->getBombNum()), false);
        Spoils spoils = landShot(shot);
        // Written straight into the report, and only when there is gold, so a day without any has
        // no entry.
        if (int gold = spoils.barGold + spoils.prizeGold)
            m_report.earned["monster"] += gold;
        if (shot.kills)
            tell(format("Sea Monster beaten: fish %d", spoils.prizeFish));
    }
}

void Player::watchForTheFrog()
{
    auto* frog = frogData();
    if (!gameUser()->checkTreasureFrogEnable())
        return;
    frog->setDidForceDisplay(true);
    // The frog's cell costs a video, so it is left alone by a player who watches none, and by all
    // until the cooling time is over.
    if (!m_habits.watchesVideos || wallTime() < frog->getVideoCoolTime())
        return;
    // There may be no cell, and only gold goes into the report.
    if (auto* cell = payFrogCell(); cell && cell->getBonusType() == FrogBonusType::Gold)
        m_report.earned["frog"] += cell->getBonusNum();
}

void Player::takeTreasure()
{
    auto* treasure = endlessTreasureData();
    while (gameUser()->checkEndlessTreasureEnable() && treasure->checkCurEndlessTrCellClaim()) {
        auto* cell = treasure->getEndlessTrCellData(treasure->getCurEndlessTrCellID());
        // Gold is noted before and after, as the cell does not say what was really paid: 500
        // before and 650 after counts as 150.
        int gold = gameUser()->getGoldCoinsNum();
        takeCell(treasure, cell);
        // A cell that was not claimed stays the current one. Going on would try it again without
        // end.
        if (cell->getCellStatus() != EndlessTrCellStatus::Claimed)
            return;
        count("treasure", { gameUser()->getGoldCoinsNum() - gold, 0 });
        if (FishID fish = cell->getEventsFishID()) {
            gameUser()->addSaveFishNum(fish, 1);
            tell(format("fish %d from the treasure", fish));
        }
    }
}

void Player::visitCrystalShop()
{
    auto* user = gameUser();
    auto* event = mapEventsData();
    if (!user->checkMapEventsAvaiable())
        return;
    // The event is new only once, so its news is told once.
    if (event->getMapEventsStatus() == MapEventsStatus::New) {
        event->setMapEventsStatus(MapEventsStatus::Running);
        tell("map event");
    }
    if (FishbowlID bowl = user->getApportionMapEventsFishbowlID()) {
        user->addMapEventsFishbowlDic(bowl);
        tell(format("bowl %d", bowl));
    }
    if (!event->getDidClaimDailyBonus()) {
        int gold = user->getGoldCoinsNum();
        event->payDailyBonus();
        count("map event", { user->getGoldCoinsNum() - gold, 0 });
    }
    // Fish go into the bowl that is current, so the event's bowl is made current for the purchases
    // and the player's own is put back afterwards.
    FishbowlID home = user->getFishbowlID();
    user->setFishbowlID(MapEventsBowl + event->getLastMapEventsIndex());
    for (int i = 0; i < FishOfAMapEvent; ++i) {
        auto* fish = user->getFishDataInAllFishForID(event->getStartMapEventsFishIndex() + i);
        // The order matters: the purchase is tried only for a fish that exists and is not yet
        // claimed.
        if (!fish || fish->getDidClaim() || buyForCrystals(fish) != CrystalDeal::Bought)
            continue;
        user->addNewFishToFishbowl(fish->getFishID());
        tell(format("fish %d", fish->getFishID()));
    }
    user->setFishbowlID(home);
}

void Player::winMiniLevel()
{
    auto* map = miniGameData();
    // When the newest open level is already passed, there is nothing left to win. Otherwise one
    // level is won per visit.
    if (map->getMiniLevelData(map->getUnlockLevel())->getLevelStatus() == MiniLevelStatus::Passed)
        return;
    map->setPlayingLevelID(map->getUnlockLevel());
    map->miniLevelSuccess();
    earn("mini-games", kMiniGameGold);
}

void Player::buyWeeklyPackage()
{
    const auto& product = m_habits.weeklyPurchase;
    int before = gameUser()->getGoldCoinsNum();
    // The day number makes the purchase's name different each week: a product p bought when the
    // count stands at 4 becomes p-4. If the payment is refused, nothing is booked.
    if (!IAPCallback::payOnce(product, format("%s-%d", product.c_str(), m_days)))
        return;
    m_report.earned["store"] += gameUser()->getGoldCoinsNum() - before;
    tell("bought " + product);
}

void Player::announceUnlocks()
{
    auto* user = gameUser();
    // Each of these loops ends only because the item is marked as listed or open, which takes it
    // out of the next check. Without the mark the same number would come back for ever.
    while (FishID id = user->checkFishUnlockForLevel()) {
        Ware(user->getFishDataInAllFishForID(id)).markListed();
        tell(format("fish %d", id));
    }
    while (DecorationsID id = user->checkDecorationsForLevel()) {
        Ware(user->getDecorationDataInAllForID(id)).markListed();
        tell(format("decoration %d", id));
    }
    while (FishbowlID id = user->getNewUnlockFishbowID()) {
        user->getFishbowlDataForKey(id)->setFishbowlStatus(FishbowlStatus::Open);
        tell(format("bowl %d", id));
    }
}

void Player::showStars()
{
    auto* user = gameUser();
    // Called after each purchase. The star level is brought up to date before the unlocks are
    // looked for, since those may depend on it.
    user->getInUseFishbowlData()->checkForceUserWaittingAction();
    user->checkAquariumStarLevelLawful();
    announceUnlocks();
}

// The dearest that he can pay, until nothing more fits or he has run out of money.
void Player::decorate()
{
    auto* user = gameUser();
    for (FishbowlID id = 1; id <= gameConfig()->getAllFishbowlConfigCount(); ++id) {
        if (user->getFishbowlDataForKey(id)->getFishbowlStatus() != FishbowlStatus::Open)
            continue;
        // Purchases are put into the current bowl, so it has to be switched before buying. A bowl
        // with a higher number that opens on the way is still reached by this loop.
        user->setFishbowlID(id);
        // Each round buys one thing at most: an ordinary fish if possible, then a rare one, then a
        // decoration. After a purchase the search starts from the top again, as prices, money and
        // unlocks may have changed.
        while (buyFish(1, gameConfig()->getAllFishConfigCount())
            || buyFish(RareFish, gameConfig()->getAllRareFishConfigCount()) || buyDecoration())
            showStars();
    }
}

bool Player::buy(const Ware& ware)
{
    if (ware.isLocked() || ware.lack() != Ware::Nothing)
        return false;
    int before = gameUser()->getGoldCoinsNum();
    ware.take();
    // Only gold is measured, so a ware paid for in another currency adds nothing here.
    m_report.spent += before - gameUser()->getGoldCoinsNum();
    return true;
}

bool Player::buyFish(FishID first, int count)
{
    // Runs from the highest number down: a first of 1 and a count of 30 tries 30 to 1. A count of
    // 0 tries nothing.
    for (FishID id = first + count - 1; id >= first; --id) {
        // True only if the fish was bought and also found a place in the bowl.
        if (buy(gameUser()->getFishDataInAllFishForID(id)))
            return gameUser()->addFishToFishbowl(id);
    }
    return false;
}

bool Player::buyDecoration()
{
    for (DecorationsID id = gameConfig()->getAllDecorationConfigCount(); id >= 1; --id) {
        if (!buy(gameUser()->getDecorationDataInAllForID(id)))
            continue;
        // He makes them small, and spreads them over the sand in three rows.
        auto* placed = gameUser()->addNewDecorationToFishbowl(id);
        int slot = placed->getRankIndex();
        // The step of 163 wraps at 380, so neighbours in rank land far apart. Slot 1 is at 213,
        // 200, slot 2 at 376, 230 and slot 3 at 159, 170; x stays between 50 and 429.
        placed->setDecorationPos({ 50.0f + slot * 163 % 380, 170.0f + slot % 3 * 30 });
        placed->addScaleLevelNum(-4);
        return true;
    }
    return false;
}

// Pays the prize and books it. Use count() for what has been paid already, or it would be paid
// twice.
void Player::earn(const std::string& source, int gold, int shells) { count(source, Prize { gold, shells }.pay()); }

void Player::count(const std::string& source, Prize paid)
{
    // Books gold only. Shells show up in the day's totals, and a source without gold stays blank
    // in the table.
    if (paid.gold)
        m_report.earned[source] += paid.gold;
}

std::string table(const std::vector<DayReport>& days)
{
    // These must match the names used when booking: gold under any other name is left out of the
    // table.
    static constexpr const char* Sources[] = { "levels", "seven days", "collection", "season", "monster", "frog",
        "treasure", "map event", "mini-games", "store" };
    std::string text = " day level | gold from:";
    for (const char* source : Sources)
        text += format("  %s", source);
    text += " |  spent   gold shells crystals | stars bowls fish decorations | new\n";
    int number = 0;
    for (const auto& day : days) {
        text += format("%4d %5d |           ", ++number, day.level);
        for (const char* source : Sources) {
            auto earned = day.earned.find(source);
            std::string gold = earned == day.earned.end() ? "" : std::to_string(earned->second);
            // The width is the length of the source's name, which keeps the numbers under their
            // headings. 40 under "frog" is padded to four places.
            text += format("  %*s", int(strlen(source)), gold.c_str());
        }
        text += format(" | %6d %6d %6d %8d | %5d %5d %4d %11d |", day.spent, day.gold, day.shells, day.crystals,
            day.stars, day.bowls, day.fish, day.decorations);
        // The first piece of news follows a space, and the exchange then sets a comma for the
        // rest.
        std::string separator = " ";
        for (const auto& news : day.news)
            text += std::exchange(separator, ", ") + news;
        text += "\n";
    }
    return text;
}

}
