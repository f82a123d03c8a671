/*
 * Records each new state of the save file while one action plays out, then loads the states one by
 * one and compares what the player owns after each. expectAllOrNothing switches the recording on,
 * frame collects, and sitThrough brings the game to rest both after the action and after each
 * restart. The first and the last save set the two permitted outcomes, and those between must
 * match one of them. The tests differ in how they set the game up and in the action they hand
 * over.
 */
#include "daily/bonus/DailyBonusRules.h"
#include "daily/wheel/LuckySpinLayer.h"
#include "data/GameConfig.h"
#include "events/seamonster/SeaCannonItemSprite.h"
#include "events/seamonster/SeaMonsterLayer.h"
#include "hub/MainMenuLayer.h"
#include "shell/level/GameLayer.h"
#include "stage/base/Clock.h"
#include "stage/files/Files.h"
#include "stage/loop/View.h"
#include "tests/game/SteadyPlayer.h"
#include "tests/support/Winning.h"
#include "tools/month/Seasons.h"

#include <cstdlib>
#include <gmock/gmock.h>

using namespace stage;
using Estate = std::map<std::string, int>;

namespace {

// What a player owns, and what he has used up for it.
Estate estateNow()
{
    auto* user = gameUser();
    auto* penguin = penguinData();
    int fish = 0;
    for (FishbowlID bowl = 1; bowl <= gameConfig()->getAllFishbowlConfigCount(); ++bowl)
        fish += user->getFishbowlDataForKey(bowl)->getAllFishCounts();
    // Each kind of fish has a run of numbers from its first one, which ends at the first number
    // without a configuration.
    for (FishID first : { 1, RareFish, EventsFish, MapEventsFish }) {
        for (FishID id = first; gameConfig()->getFishConfigIndex(id); ++id)
            fish += user->getFishDataInAllFishForID(id)->getSavedNum();
    }
    // Gold is counted with its change, as 100 + 20 equals 120 + 0: moving an amount from one to
    // the other makes no difference. Dice and moves are summed with their temporary parts in the
    // same way.
    return {
        { "gold", user->getGoldCoinsNum() + user->getGoldChangeNum() },
        { "shells", user->getShellCoinsNum() },
        { "crystals", user->getCrystalNum() },
        { "fish", fish },
        { "levels won", user->getPlayGameCount() },
        { "lucky spins", user->getLuckySpinCount() },
        { "lucky cards", user->getLuckyCardBonusNum() },
        { "bombs", seaMonsterData()->getBombNum() },
        { "dice", penguin->getDiceNum() + penguin->getTempDiceAddNum() },
        { "moves of the penguin", penguin->getTotalMovesCount() + penguin->getTempMoveTilesAddNum() },
        { "step of the collection", collectionData()->getCollectionStepIndex() },
    };
}

// Phones end games in the background, so every save may be the last. He does one thing, takes what comes of it, and
// then starts the game again from each save on the way: he must have all that his tap has brought, or nothing.
class Restarts : public SteadyPlayer {
protected:
    // A state of the file, with the wall time to return to when it is loaded and the screen to
    // name in a failure.
    struct Save {
        std::string file;
        double clock;
        std::string screen;
    };

    void SetUp() override
    {
        SteadyPlayer::SetUp();
        playAs("month");
        // What comes once in a life would only take its time.
        auto* marks = guideMark();
        marks->setDidDisplayRareFishUnlock(true);
        marks->setDidGameOverDouble(true);
        bookDailyBonus();
        video(Video::Missing);
        thinksAloud = std::getenv("DIARY");
        launch();
        sitThrough();
    }

    void frame(double = Sixtieth) override
    {
        SteadyPlayer::frame();
        if (!m_isWatched)
            return;
        // Before the forced save below, which would overwrite what the game itself has just
        // written.
        keepSave();
        // What the home key would save.
        if (loop.frameNumber() % 8 == 0) {
            DataSource::saveDataSource();
            keepSave();
        }
    }

    // Takes or closes what there is, and wishes for nothing, until he is at the free hub or a table.
    void sitThrough()
    {
        constexpr double LongestWay = 200;
        double end = loop.time() + LongestWay;
        Node* last = nullptr;
        for (int calm = 0, tries = 0; calm < 20;) {
            frame();
            Sight sight;
            ASSERT_LT(loop.time(), end) << "a dead end at " << Sight::className(sight.screen);
            bool isInTab = sight.isFreeHub() && sight.hub()->tabScreen();
            auto* table = as<GameLayer>(sight.screen) ? sight.find<CardLayer>() : nullptr;
            // Twenty calm frames in a row are needed, so a popup that comes after a short quiet
            // starts the count again.
            calm = (sight.isFreeHub() && !isInTab) || (table && ::isAtRest(table)) ? calm + 1 : 0;
            if (isInTab) {
                openTab(MainBottomItemType::Play);
                continue;
            }
            // Acts on every eighth frame at most. While the hub is in front but not yet free he
            // just waits.
            if (calm > 0 || sight.hub() || loop.frameNumber() % 8)
                continue;
            // Counts the actions on the same screen node; a new screen starts at 0. On a popup
            // with buttons even tries use the back key and odd ones a button: with two buttons,
            // tries 1, 3 and 5 press the first, the second and the first again.
            tries = std::exchange(last, sight.screen) == sight.screen ? tries + 1 : 0;
            if (!as<QVAlertLayer>(sight.screen) || sight.buttons.empty())
                tap(windowCentre());
            else if (tries % 2 == 0)
                backKey();
            else
                tap(sight.buttons[size_t(tries / 2) % sight.buttons.size()].place);
        }
    }

    void expectAllOrNothing(const std::function<void()>& act)
    {
        // Brings the file up to date, so that the frame below records the state just before the
        // action as the first save.
        DataSource::saveDataSource();
        m_isWatched = true;
        frame();
        act();
        sitThrough();
        // Off before the replays, whose frames would otherwise record saves of their own.
        m_isWatched = false;
        auto saves = std::exchange(m_saves, {});
        // With fewer than three there is no save between the first and the last to compare.
        if (saves.size() < 3)
            return;
        Estate nothing = estateAfter(saves.front()), all = estateAfter(saves.back());
        // Five saves give 1, 2 and 3 here. Each estateAfter restarts the game, so it is left at
        // the last save but one, and the caller goes on from there.
        for (size_t i = 1; i + 1 < saves.size(); ++i) {
            EXPECT_THAT(estateAfter(saves[i]), testing::AnyOf(nothing, all))
                << saves[i].clock - saves[0].clock << " s after the tap, at " << saves[i].screen;
        }
    }

private:
    static std::string savePath() { return Files::shared().writableFolder() + "userdata.bin"; }

    void keepSave()
    {
        // A file that cannot be read counts as empty. Equal contents in a row are kept once, with
        // the time and screen at which they were first seen.
        std::string file = Files::shared().read(savePath()).value_or("");
        if (m_saves.empty() || m_saves.back().file != file)
            m_saves.push_back({ file, wallTime(), Sight::className(Sight().screen) });
    }

    Estate estateAfter(const Save& save)
    {
        // Clock and file must both be in place before the restart, or the game would start with
        // the time that earlier replays have reached.
        setWallTime(save.clock);
        Files::shared().write(savePath(), save.file, false);
        restart();
        // Takes what the start still hands out, so a reward that was saved as pending counts as
        // owned.
        sitThrough();
        return estateNow();
    }

    bool m_isWatched = false;
    std::vector<Save> m_saves;
};

}

TEST_F(Restarts, OfAWonLevelThatFillsAStepOfTheCollection)
{
    auto* collection = month::startCollection(6);
    // Leaves just ItemsToCollect open. If the target were 50, the number displayed 10 and
    // ItemsToCollect 5, this would add 35, and the 5 of the won level would fill the step.
    collection->addTargetAddNum(collection->getTargetNum() - collection->getDisplayNum() - ItemsToCollect);
    collection->checkSingleCollectionDone();
    // The callback is used for one table. Should the replays end on a save from before the win,
    // playLevel goes on and wins in the ordinary way.
    playLevel([this](CardLayer* table) { expectAllOrNothing([=] { winAtOnce(table); }); });
}

TEST_F(Restarts, OfTheLastShotAtTheSeaMonster)
{
    auto* monster = seaMonsterData();
    monster->forceStartSeaMonster();
    monster->setForceOver(false);
    ASSERT_TRUE(gameUser()->checkSeaMonsterAvaiable());
    monster->setDidDisplayHelp(true);
    monster->setDidGuideTap(true);
    monster->setDidDisplayBigPrize(true);
    monster->setLifeNum(30);
    auto* hub = Sight().hub();
    // The hub is already on screen when the data changes, so its icon must be refreshed before
    // press looks for it.
    hub->topBar()->refreshSeaMonsterView();
    press([=](Node* button) { return button == hub->topBar()->icon(MainTopItem::SeaMonster); });
    ASSERT_TRUE(untilShown<SeaMonsterLayer>());
    expectAllOrNothing([this] { EXPECT_TRUE(press<SeaCannonItemSprite>()); });
}

TEST_F(Restarts, OfTheLuckyWheel)
{
    gameUser()->setLuckySpinFirstTap(true);
    auto* wheel = open(LuckySpinLayer::create());
    // Stop, wait and claim are one action, so saves made between the spin and the claim are tested
    // too.
    expectAllOrNothing([=, this] {
        tapOn("LuckySpin_Stop_Btn");
        EXPECT_TRUE(until([=, this] { return showing("LuckyCard_Claim", wheel); }, 20));
        tapOn("LuckyCard_Claim", wheel);
    });
}

// SEED=7 MINUTES=600 in the environment makes it another life, of so many minutes of play; DIARY=1 lists its screens.
TEST_F(Restarts, OfWhateverHeTries)
{
    // A variable that is not set counts as 1.
    auto setting = [](const char* name) { return std::atoi(std::getenv(name) ? std::getenv(name) : "1"); };
    chooseBy(unsigned(setting("SEED")));
    auto trySomething = [this] {
        if (Sight sight; !sight.buttons.empty())
            tap(offers.leastTried(sight).place);
        play(0.3);
    };
    double end = loop.time() + 60 * setting("MINUTES");
    for (int deeds = 0; loop.time() < end && !HasFailure(); ++deeds) {
        // Zero to three unwatched tries come first, in turn, so that the watched one also starts
        // from screens deeper in the game.
        for (int taps = deeds % 4; taps > 0; --taps)
            trySomething();
        expectAllOrNothing(trySomething);
    }
}
