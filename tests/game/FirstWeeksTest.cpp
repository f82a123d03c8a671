/*
 * Plays the game as a steady player, day after day, until every screen class found in the source
 * tree has been opened and every listed event has paid, or 28 days are over. A day runs through
 * card levels, mini levels, spending and errands, and ends with a sleep that leads to the next.
 * The inherited sets seen and paying carry the progress: each part of a day looks at what they
 * still lack and changes its play to reach it. A failure cuts the loops short, and only a run
 * without one is judged at the end on screens, payments, the second bowl and texture memory.
 */
#include "aquarium/bowls/FishnetItemSprite.h"
#include "aquarium/fishshop/FishControlNode.h"
#include "cardgame/CardLayer.h"
#include "cardgame/GameVideoSprite.h"
#include "events/mapevents/MapEventsShopLayer.h"
#include "events/penguin/PenguinLayer.h"
#include "events/seamonster/SeaCannonItemSprite.h"
#include "events/seamonster/SeaMonsterLayer.h"
#include "hub/MainMenuLayer.h"
#include "hub/bottom/FeedFishItemSprite.h"
#include "minigames/map/MiniLevelPointSprite.h"
#include "shell/level/GameLayer.h"
#include "stage/loop/View.h"
#include "tests/game/SteadyPlayer.h"
#include "tests/support/Deals.h"

#include <cstdlib>
#include <filesystem>
#include <gmock/gmock.h>
#include <iostream>

using namespace stage;
using testing::IsEmpty;
using Names = std::set<std::string>;

namespace {

// Together the bounds allow 28 * 7 = 196 card levels in a run.
constexpr int MostDays = 28, LevelsADay = 7;
// The shift makes 268435456 bytes; the report shifts back by 20 to print MB.
constexpr size_t MostTextureBytes = 256 << 20;

// Bases and parts of other screens, and the two that no button leads to.
const Names NeverOpened { "BuyLayer", "EarnMoreLayer", "GuidedCardLayer", "HelpLayer", "QVAlertLayer",
    "SeasonHelpLayer", "SeasonUnlockLayer", "SeaMonsterTopLayer", "GashaponLayer", "SpecialSaleLayer" };

// Opening one of these is not enough: its name must also turn up in paying before the run may end
// early.
const Names Paying { "CollectionBonusLayer", "OceanPassLayer", "PenguinLayer", "SeaMonsterLayer", "FrogLayer",
    "EndlessTreasureLayer", "MapEventsPackageLayer", "DailyBonusLayer", "LuckyCardLayer", "LuckySpinLayer",
    "FreeCoinsLayer" };

// By the names of their headers, so that a new one cannot be forgotten here.
Names screensOfTheGame()
{
    // The folders are relative, so the test has to run from the directory that holds them; a
    // missing one makes the iterator throw. The stem drops folder and extension, so
    // kit/PauseLayer.h would give PauseLayer, the form in which seen is asked.
    Names screens;
    for (const char* room : { "kit", "cardgame", "aquarium", "shop", "events", "daily", "minigames", "hub", "shell" }) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(room)) {
            if (file.path().string().ends_with("Layer.h") && !NeverOpened.contains(file.path().stem()))
                screens.insert(file.path().stem());
        }
    }
    return screens;
}

Names without(Names all, const Names& some)
{
    // The set comes in as a copy, so the caller's own stays whole and can be compared again the
    // next day.
    std::erase_if(all, [&](auto& name) { return some.contains(name); });
    return all;
}

int firstMiniLevelNotPassed()
{
    // The comparison adds 0 or 1: with level 5 unlocked last, the answer is 5 until it is passed
    // and 6 afterwards.
    int id = gameUser()->getMiniUnlockLevel();
    return id + (gameUser()->getMiniLevelData(id)->getLevelStatus() == MiniLevelStatus::Passed);
}

// DIARY=1 in the environment lists the screens as they come; with SEED=7 he chooses otherwise.
class FirstWeeks : public SteadyPlayer {
protected:
    // False after a failure too, so that loops waiting for a screen stop instead of playing on to
    // their limits.
    bool lacks(const char* screen) const { return !seen.contains(screen) && !HasFailure(); }

    // Until the chest on the deck has opened.
    void takeVideo(CardLayer* table)
    {
        // Draws from the deck bring the game on until the chest shows, eight at most.
        for (int draws = 0; draws < 8 && !find<GameVideoSprite>(); ++draws) {
            tap(table->worldPoint(table->layout().getPosForIndex_Deck()));
            play(0.12);
        }
        // The chest may be there before it can be pressed, hence the wait; without it the level
        // simply goes on.
        if (!find<GameVideoSprite>() || !until([this] { return find<GameVideoSprite>()->isEnabled(); }, 2))
            return;
        tryInLevel(middleOf(find<GameVideoSprite>()));
    }

    void tryButtonsOfLevel()
    {
        // Sight is taken anew for each press, since the last one may have changed the screen. The
        // loop ends as soon as something other than the level is in front.
        for (int buttons = 0; buttons < 6 && as<GameLayer>(Sight().screen) && !Sight().buttons.empty(); ++buttons)
            tryInLevel(offers.leastTried(Sight()).place);
    }

    // No shipped deal is sure to leave him without a move, so he takes up one that has a single move left.
    void getStuck()
    {
        // The order matters: the next level is chosen first, its deal is then overlaid, and only
        // then is it played.
        gameUser()->getGameData()->gotoPlayNextLevel();
        layOver(gameUser()->getGameData(), "0:As2s|9h 1:4c|4d 2:Jc|Ah");
        playLevel([this](CardLayer* table) {
            int ace = table->getGameData()->getCardStackData(2)->getLastCard()->getCardIndex();
            tap(table->worldPoint(table->getCardSpriteForIndex(ace)->getTopBoudingBox().centre()));
            play(1);
        });
    }

    void playLevels(int day)
    {
        for (int level = 0; level < LevelsADay && !HasFailure(); ++level) {
            // Videos are wanted until both of these have paid and the collection's screen has been
            // seen.
            bool wantsVideos = !paying.contains("LuckySpinLayer") || !paying.contains("FreeCoinsLayer")
                || lacks("CollectionMultipleLayer");
            // The first case that fits decides. On day 2, with everything still lacking, level 0
            // tries buttons, level 1 gets stuck, level 2 tries buttons again and levels 3 to 6 go
            // for videos.
            playsEveryMove = day == 1 || (level == 0 && !wantsVideos);
            if (playsEveryMove)
                playLevel();
            else if (level == 1 && lacks("NoMoreMovesLayer"))
                getStuck();
            else if (level <= 2 && (lacks("PauseLayer") || lacks("BuyThemesLayer") || lacks("ThemesDiplayLayer")))
                playLevel([this](auto*) { tryButtonsOfLevel(); });
            else if (wantsVideos)
                playLevel([this](auto* table) { takeVideo(table); });
            else
                playLevel();
            // In the first week he looks around after levels 0, 3 and 6, later only after level 0.
            if (level == 0 || (level % 3 == 0 && day <= 7))
                lookAround();
        }
    }

    void spend(int day)
    {
        using enum FishShopSelectedType;
        for (auto page : { Rare, Decorations, Normal, Normal })
            buyWare(page);
        // In the second week he goes on until the bowl is full.
        for (int fish = 0; fish < 8 && day > 7 && lacks("CommonLayer"); ++fish)
            buyWare(Normal);
        // The test demands fish in the second bowl at the end.
        if (day <= 4)
            changeBowl();
        // Purchases are refused all through the first week; from day 8 they are granted until
        // PurchasedLayer has been seen.
        purchase(day > 7 && lacks("PurchasedLayer") ? Purchase::Granted : Purchase::Refused);
    }

    void playMiniLevels()
    {
        auto isNext = [](Node* button) {
            auto* point = as<MiniLevelPointSprite>(button);
            return point && point->getLevelID() == firstMiniLevelNotPassed();
        };
        // Goes on only while the last round passed its level. If 4 was played and is still the
        // first not passed, next equals it and the loop ends; the initial 0 lets the first round
        // start.
        for (int levels = 0, next = 0; levels < 6 && next != firstMiniLevelNotPassed() && !HasFailure(); ++levels) {
            next = firstMiniLevelNotPassed();
            openTab(MainBottomItemType::MiniGames);
            play(0.3);
            press(isNext);
            goHome();
        }
    }

    bool pressShowing(const char* what)
    {
        return press([=, this](Node* button) { return showing(what, button); });
    }

    void pressIcon(MainTopItem item)
    {
        if (auto* hub = Sight().hub())
            press([=](Node* button) { return button == hub->topBar()->icon(item); });
    }

    // The screens that nothing leads him to.
    void runErrands()
    {
        // An errand is repeated each day until its screen has been seen, and ends at home so that
        // the next one starts from the hub.
        auto errand = [this](const char* screen, const std::function<void()>& run) {
            if (!lacks(screen))
                return;
            run();
            goHome();
        };
        errand("DailyChallengeHelpLayer", [this] { browse(MainBottomItemType::DailyChallenge, 6); });
        errand("SeashellsHelpLayer", [this] {
            openShop(FishShopSelectedType::Rare);
            pressShowing("CommonResources/help.png");
        });
        errand("SaleTipsLayer", [this] {
            openTab(MainBottomItemType::Fishbowls);
            play(0.2);
            press<FishnetItemSprite>();
        });
        errand("FeedFishVideoLayer", [this] {
            press<FeedFishItemSprite>();
            play(3);
            press<FeedFishItemSprite>();
        });
        errand("SeaMonsterBombLayer", [this] {
            pressIcon(MainTopItem::SeaMonster);
            for (int shots = 0; shots < 40 && find<SeaMonsterLayer>() && lacks("SeaMonsterBombLayer"); ++shots) {
                // When the cannon cannot be pressed, he takes an offer instead, to get on with
                // whatever is in front.
                if (!press<SeaCannonItemSprite>())
                    offers.takeOne();
                play(0.4);
            }
        });
        errand("MapEventsCrystalsLayer", [this] {
            pressIcon(MainTopItem::MapEventsShop);
            // They are offered for a ware that is too dear, from the second time on.
            for (int tries = 0; tries < 40 && find<MapEventsShopLayer>() && lacks("MapEventsCrystalsLayer"); ++tries) {
                Sight sight;
                // Without its close button the shop cannot be left by a tap chosen here, so the
                // taps go to the wares.
                std::erase_if(
                    sight.buttons, [this](auto& one) { return showing("MapEventsShop/close.png", one.node); });
                if (as<MapEventsShopLayer>(sight.screen) && !sight.buttons.empty())
                    tap(offers.leastTried(sight).place);
                else
                    offers.takeOne();
                play(0.2);
            }
        });
        errand("PenguinBonusLayer", [this] {
            pressIcon(MainTopItem::Penguin);
            auto* penguin = penguinData();
            // Ends when the dice run out, as no further roll is possible then.
            for (int rolls = 0; rolls < 400 && find<PenguinLayer>() && penguin->getDiceNum() > 0; ++rolls) {
                if (!as<PenguinLayer>(Sight().screen))
                    offers.takeOne();
                else if (auto buttons = Sight().buttons; !buttons.empty())
                    tap(std::ranges::min(buttons, {}, [](auto& button) { return button.place.y; }).place);
                play(0.2);
            }
        });
        // The rescue has taken its place among the first steps.
        errand("GuideGameLayer", [this] {
            pressShowing("CommonResources/setting.png");
            // The entry may lie further down the list, so he drags between attempts and stops once
            // a press succeeds.
            for (int strokes = 0; strokes < 4 && !pressShowing("Setting_HowToPlay"); ++strokes)
                drag(windowCentre() - Point { 0, 80 }, windowCentre() + Point { 0, 80 });
        });
        errand("QuitLayer", [this] { backKey(); });
        errand("GamePauseLayer", [this] { leaveFor(600); });
    }
};

}

TEST_F(FirstWeeks, OpenEveryScreenAndEveryEventPays)
{
    // Only the presence of the variable counts, so DIARY=0 turns the diary on as well.
    thinksAloud = std::getenv("DIARY");
    if (const char* seed = std::getenv("SEED"))
        chooseBy(unsigned(std::atoi(seed)));
    Names screens = screensOfTheGame();
    begin();
    int day = 1;
    for (;; ++day) {
        SCOPED_TRACE(format("day %d", day));
        playLevels(day);
        playMiniLevels();
        spend(day);
        runErrands();
        // Tested before sleep, so that day still names the last day played when it is printed.
        if (HasFailure() || day == MostDays || (without(screens, seen).empty() && without(Paying, paying).empty()))
            break;
        sleep();
    }
    // The count of screens is of those expected, not of those opened.
    std::cout << format("%d days, %d levels, %zu classes of screens, at most %zu MB of textures\n", day,
        gameUser()->getPlayGameCount(), screens.size(), mostTextureBytes >> 20);

    // After a failure the run was cut short, and lists of what it missed would only hide the
    // cause.
    if (HasFailure())
        return;
    // These failures are not fatal, so one run names every missing screen.
    for (const auto& screen : without(screens, seen))
        ADD_FAILURE() << screen << " has not been opened";
    EXPECT_THAT(without(Paying, paying), IsEmpty()) << "these have not paid";
    EXPECT_GT(gameUser()->getFishbowlDataForKey(2)->getAllFishCounts(), 0) << "the second bowl is not in use";
    EXPECT_LE(mostTextureBytes, MostTextureBytes);
}
