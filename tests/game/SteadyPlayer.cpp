/*
 * Plays like a person with a plan: levels, shop, bowls and nights, with goHome as the way back
 * after nearly every errand. goHome looks again and again and leaves each screen to takeOffer,
 * which wins tables, waits where something is still moving, and gives the rest to Offers. Time
 * passes through frame, which also gathers the screens seen, the screens on which the purse grew,
 * and the peak of texture memory. The loops end on a recorded failure or a deadline, so a dead end
 * is reported and does not hang the test.
 */
#include "tests/game/SteadyPlayer.h"

#include "aquarium/bowls/AquariumNode.h"
#include "aquarium/fishshop/BuyLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/fishshop/ShopCell.h"
#include "cardgame/CardLayer.h"
#include "data/Days.h"
#include "hub/MainMenuLayer.h"
#include "hub/bottom/BtmItemSprite.h"
#include "hub/bottom/BtmSelectedItemSprite.h"
#include "minigames/rescue/SaveFishLayer.h"
#include "minigames/towers/EatFishLayer.h"
#include "shell/level/GameLayer.h"
#include "shell/root/GameBGLayer.h"
#include "stage/base/Clock.h"
#include "stage/draw/Texture.h"
#include "tests/support/Winning.h"

#include <iostream>

using namespace stage;
using enum MainBottomItemType;

// Seconds. His phone is a slow one, which keeps the test short.
static constexpr double FrameLength = 0.075, LongestWay = 900;

SteadyPlayer::SteadyPlayer()
{
    chooseBy(1);
    video(Video::Watched);
    purchase(Purchase::Refused);
}

void SteadyPlayer::chooseBy(unsigned seed)
{
    // New Offers forget which buttons were tried, and have the back key switched on, so it must be
    // switched off again here. The frame call is virtual, so a derived test's own frame is the one
    // that runs.
    offers = Offers([this] { frame(); }, seed);
    offers.usesBackKey = false;
}

SteadyPlayer::Purse SteadyPlayer::purse()
{
    auto* user = gameUser();
    return { user->getGoldCoinsNum() + user->getGoldChangeNum(), user->getShellCoinsNum(), user->getCrystalNum() };
}

void SteadyPlayer::frame(double)
{
    // Goes on while the loop is stopped, so the caller gets a frame in which the game moved. An
    // ended loop must break this off, or it would spin for ever.
    do {
        Game::frame(FrameLength);
    } while (loop.isStopped() && !loop.hasEnded());
    // Drawn now and then, so that textures know whether they are in use.
    if (loop.frameNumber() % 10 == 0)
        loop.frame(0, &m_canvas);
    mostTextureBytes = std::max(mostTextureBytes, Texture::use().bytes);
    if (loop.frameNumber() % 3 == 0)
        Sight::noteScreens(seen);
    if (loop.scene()->children().empty() || !as<GameBGLayer>(loop.scene()->children()[0].get()))
        return;
    // True when any of the three has grown: from 100, 5, 2 to 90, 6, 2 the shells rose, so the
    // screens are noted as paying. Mere spending, as to 80, 5, 2, notes nothing.
    if (Purse now = purse(); !std::ranges::equal(now, std::exchange(m_purse, now), std::less_equal()))
        Sight::noteScreens(paying);
    // The exchange has already stored the new name when it is printed.
    if (thinksAloud && std::exchange(m_screen, Sight::className(Sight().screen)) != Sight::className(Sight().screen))
        std::cout << format("%9.1f  %s, %d gold", loop.time(), m_screen.c_str(), m_purse[0]) << std::endl;
}

// --- Days

void SteadyPlayer::begin()
{
    launchWithGuides();
    goHome();
}

void SteadyPlayer::sleep()
{
    if (HasFailure())
        return;
    Purse before = purse();
    int level = gameUser()->getPlayGameCount();
    // Going to the background saves nothing within half a minute of the last save.
    pass(31);
    enterBackground();
    // To the middle of the next day from any hour: at 20:00 it is 36 - 20 = 16 hours, which gives
    // 12:00.
    pass(1.5 * Day - std::fmod(wallTime(), Day));
    restart();
    EXPECT_EQ(gameUser()->getPlayGameCount(), level);
    // The purse may grow, as a new day can bring something, but the number of levels above must
    // stay equal.
    EXPECT_GE(purse()[0], before[0]) << "gold is lost overnight";
    EXPECT_GE(purse()[1], before[1]) << "shells are lost overnight";
    EXPECT_GE(purse()[2], before[2]) << "crystals are lost overnight";
    goHome();
}

// --- Finding his way

bool SteadyPlayer::press(const std::function<bool(Node*)>& wanted)
{
    Sight sight;
    // Takes the frontmost match among the buttons in view. Without one no time passes, so a caller
    // that loops must run a frame itself.
    auto button = std::ranges::find_if(sight.buttons, wanted, &Sight::Thing::node);
    if (button == sight.buttons.end())
        return false;
    tap(button->place);
    play(0.2);
    return true;
}

void SteadyPlayer::openTab(MainBottomItemType tab)
{
    auto* picture = Tabs[tabIndex(tab)].closed;
    press([=, this](Node* button) { return as<BtmItemSprite>(button) && showing(picture, button); });
}

void SteadyPlayer::takeOffer(const Sight& sight)
{
    auto* table = as<GameLayer>(sight.screen) ? sight.find<CardLayer>() : nullptr;
    // The exchange empties m_firstInLevel before the call, so a table met while the callback still
    // runs, or after it, is simply won.
    if (table && !table->getIsLock() && table->getGameData()->getGameStatus() == GameStatus::Playing)
        return m_firstInLevel ? std::exchange(m_firstInLevel, nullptr)(table) : win(table);
    // He lets a deal be dealt, the hub announce what it has, and a popup arrive.
    auto* popup = as<QVAlertLayer>(sight.screen);
    if ((table && !table->getDidShowTapSkip()) || sight.hub() || (popup && popup->getIsDismissing()))
        return frame();
    if (!makesMistake(sight))
        offers.takeOne();
}

// Once each, he is too slow for the rescue, and takes on the strongest fish of a tower.
bool SteadyPlayer::makesMistake(const Sight& sight)
{
    // frame fills seen, which serves as the memory here: until the layer of the lost game has been
    // shown, each call makes the mistake again.
    if (as<SaveFishLayer>(sight.screen) && !seen.contains("SaveFishFailLayer")) {
        offers.takeOne();
        play(5);
        return true;
    }
    auto tiles
        = seen.contains("MiniFailedLayer") ? std::vector<EatFishTileSprite*>() : sight.findAll<EatFishTileSprite>();
    std::erase_if(tiles, [](auto* tile) { return !tile->getFish(); });
    if (tiles.empty())
        return false;
    // Of lives 12, 5 and 30 it taps the 30, the opposite of what Offers does.
    tap(middleOf(std::ranges::max(tiles, {}, [](auto* tile) { return tile->getFish()->getLifeNum(); })));
    play(0.2);
    return true;
}

void SteadyPlayer::goHome()
{
    int calm = 0;
    for (double end = loop.time() + LongestWay; calm < 8 && !HasFailure();) {
        Sight sight;
        ASSERT_LT(loop.time(), end) << "a dead end at " << Sight::className(sight.screen);
        // Eight looks in a row must find the free hub with no tab open; anything that appears in
        // between starts the count again.
        calm = sight.isFreeHub() && !sight.hub()->tabScreen() ? calm + 1 : 0;
        if (sight.isFreeHub() && sight.hub()->tabScreen()) {
            openTab(Play);
            // When openTab finds nothing to press, this is what moves the clock towards the
            // deadline.
            frame();
        } else {
            // At the free hub takeOffer just lets a frame pass, so the calm looks are spread over
            // time.
            takeOffer(sight);
        }
    }
}

// --- Levels

void SteadyPlayer::playLevel(std::function<void(CardLayer*)> first)
{
    m_firstInLevel = std::move(first);
    // The rescue, or a guide on the way, wins no level.
    int level = gameUser()->getPlayGameCount();
    // A round that ends without a won level, as after a rescue, presses Play again, ten times at
    // most.
    for (int tries = 0; gameUser()->getPlayGameCount() == level && !HasFailure(); ++tries) {
        ASSERT_LT(tries, 10) << "Play does not lead to level " << level + 1;
        press<BtmSelectedItemSprite>();
        goHome();
    }
}

void SteadyPlayer::win(CardLayer* table)
{
    auto* deal = table->getGameData();
    // Just an untouched deal is played move by move; one that has moves in it already is won at
    // once.
    if (!playsEveryMove || deal->getMoves() > 0)
        return winAtOnce(table);
    EXPECT_TRUE(winByTouches(table, [this] { frame(); })) << "level " << deal->getLevelConfigID();
}

void SteadyPlayer::tryInLevel(Point button)
{
    tap(button);
    play(0.2);
    // Plays on until the level or the hub is in front. The result is not checked here, so a way
    // that takes too long shows up in the caller's next step.
    offers.takeUntil([](const Sight& sight) { return as<GameLayer>(sight.screen) || sight.hub(); }, LongestWay);
}

// --- The hub

void SteadyPlayer::lookAround()
{
    std::vector<Ref<Node>> tried;
    auto isNew = [&](Node* button) {
        // Accepting a button also enters it in the list. The search in press stops at the first
        // one accepted, so each press uses up one button.
        if (as<BtmItemSprite>(button) || as<BtmSelectedItemSprite>(button)
            || std::ranges::count(tried, button, &Ref<Node>::get))
            return false;
        tried.emplace_back(button);
        return true;
    };
    // After a level the hub has new buttons.
    for (int buttons = 0; buttons < 14 && !HasFailure() && press(isNew); ++buttons)
        goHome();
}

void SteadyPlayer::browse(MainBottomItemType tab, int count)
{
    openTab(tab);
    // Popups are dealt with on the way and do not use up the count; a tap within the tab does.
    for (double end = loop.time() + LongestWay; count > 0 && loop.time() < end && !HasFailure();) {
        Sight sight;
        if (!sight.isFreeHub()) {
            takeOffer(sight);
            continue;
        }
        if (!sight.hub()->tabScreen())
            break;
        auto isTab
            = [](auto& button) { return as<BtmItemSprite>(button.node) || as<BtmSelectedItemSprite>(button.node); };
        // Without the tab bar's buttons leastTried cannot lead out of the tab. It needs at least
        // one button, hence the test below.
        std::erase_if(sight.buttons, isTab);
        if (sight.buttons.empty())
            break;
        tap(offers.leastTried(sight).place);
        play(0.2);
        --count;
    }
    goHome();
}

void SteadyPlayer::buyWare(FishShopSelectedType page)
{
    // Of a full bowl he hears only when he tries.
    auto isForHim = [](Node* button) {
        auto* cell = as<ShopCell>(button);
        if (!cell || !cell->ware() || cell->ware().isLocked())
            return false;
        return cell->ware().lack() == Ware::Nothing || cell->ware().lack() == Ware::Room;
    };
    openShop(page);
    // The second press looks for a button that is neither the cross nor a ware. It comes only
    // after BuyLayer has opened, or it could hit something in the shop.
    if (press(isForHim) && untilShown<BuyLayer>(1))
        press([this](Node* button) { return !showing("CommonResources/close.png", button) && !as<ShopCell>(button); });
    goHome();
}

void SteadyPlayer::openShop(FishShopSelectedType page)
{
    openTab(FishShop);
    play(0.2);
    auto* pages = find<FishControlNode>();
    if (!pages)
        return;
    constexpr float Pages = 3;
    auto [width, height] = pages->storedSize();
    // The middle of the page's third: with a width of 300, pages 0, 1 and 2 are tapped at 50, 150
    // and 250.
    float x = width * (float(page) + 0.5f) / Pages;
    tap(pages->worldPoint({ x, height / 2 }));
    play(0.3);
}

void SteadyPlayer::changeBowl()
{
    if (HasFailure())
        return;
    openTab(Fishbowls);
    play(0.2);
    // Takes an open bowl with a higher number than the present one; when there is none, nothing is
    // pressed and he goes home.
    press([](Node* button) {
        auto* card = as<AquariumNode>(button);
        return card && card->isOpen() && card->getFishbowlData()->getFishbowlID() > gameUser()->getFishbowlID();
    });
    goHome();
}
