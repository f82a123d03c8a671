/*
 * Brings a test's player into the hub and past whatever opens there. The player's data is prepared
 * first, since enter() builds a new hub on it; sitThrough() then closes popups until the bars
 * work. enterAtRest() joins the two and leaves the Play tab open with no requests noted.
 */
#include "tests/hub/OnHub.h"

#include "aquarium/unlocks/EventsFishUnlockLayer.h"
#include "data/events/MapEventsData.h"
#include "data/minigames/MiniGameData.h"
#include "data/tutorial/GuideMark.h"

#include <cxxabi.h>

using namespace stage;

void OnHub::skipGuides()
{
    auto* marks = guideMark();
    // Pointers to the setters let one loop set the marks; they need the same signature, as the
    // list has a single type.
    for (auto done : { &GuideMark::setDidGuideWelcome, &GuideMark::setDidGuideHowToPlay, &GuideMark::setDidGuideBuyFish,
             &GuideMark::setDidGuideBuySecondFish, &GuideMark::setDidGuideHomePlayGame,
             &GuideMark::setDidGuideBuyDecorations, &GuideMark::setDidGuideAquariumShop,
             &GuideMark::setDidGuideMEAquariumShop, &GuideMark::setDidGuideMEShop, &GuideMark::setDidGuideStartMiniGame,
             &GuideMark::setDidGuideDailyChHelp })
        (marks->*done)(true);
    gameUser()->getFishDataInAllFishForID(1)->setFishStatus(FishStatus::Listed);
    // The guide of the mini-games comes again until their second level is open.
    miniGameData()->miniLevelSuccess();
}

void OnHub::winLevels(int count)
{
    for (int i = 0; i < count; ++i)
        gameUser()->addPlaySuccessNum();
}

void OnHub::beQuietPlayer()
{
    gameUser()->setPlayGameCount(GamesForDailyChallenge);
    skipGuides();
    mapEventsData()->setMapEventsStatus(MapEventsStatus::Closed);
}

void OnHub::enter(MainMenuFrom from)
{
    // The old hub must go first, or searches in the scene could find the controls of both.
    if (hub)
        hub->removeFromParent();
    hub = MainMenuLayer::create(from);
    hub->setDelegate(this);
    scene->addChild(hub);
    frame();
}

void OnHub::TearDown()
{
    hub = nullptr;
    Game::TearDown();
}

static std::string className(const Node& node)
{
    // __cxa_demangle returns memory from malloc, so it is released with free.
    std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(node).name(), nullptr, nullptr, nullptr), std::free);
    return name.get();
}

OnHub::Names OnHub::sitThrough()
{
    Names seen;
    Ref<Node> last;
    // The limit turns a chain that stays locked into a failure with a list of its popups instead
    // of an endless loop.
    for (int second = 0; second < 300; ++second) {
        play(1);
        // The fish of the daily bonus lies over whatever the chain opens next.
        Popup* popup = hub->popups().find<EventsFishUnlockLayer>();
        if (!popup)
            popup = as<Popup>(hub->popups().common());
        if (!popup && barsWork())
            return seen;
        if (!popup)
            continue;
        // A popup can last several rounds and is noted once. The reference in last keeps it alive,
        // so a new popup cannot have its address.
        if (popup != last.get())
            seen.push_back(className(*popup));
        last = popup;
        popup->onBackKey();
        if (popup->isMoving() || !popup->getParent())
            continue;
        auto buttons = findAll<MenuItem>(popup);
        // Reached when the back key did not close the popup. The remainder changes the button each
        // round: with three buttons, seconds 4, 5 and 6 tap numbers 1, 2 and 0.
        tap(buttons.empty() ? middleOf(popup) : middleOf(buttons[second % buttons.size()]));
    }
    ADD_FAILURE() << "The hub stays locked after " << testing::PrintToString(seen);
    return seen;
}

void OnHub::enterAtRest()
{
    enter();
    sitThrough();
    if (openTab() != MainBottomItemType::Play)
        tapTab(MainBottomItemType::Play);
    // Requests made on the way in must not count among those a test checks.
    asked.clear();
}

void OnHub::tapTab(MainBottomItemType tab)
{
    tapOn(Tabs[tabIndex(tab)].closed, hub->bottomBar());
    play(0.6);
}
