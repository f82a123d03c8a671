/*
 * Plays the game by weighted chance and fails when it gets stuck, lacks a file or shows something
 * other than its records. Deeds queue strokes and run frames; each frame moves the fingers, the
 * till, the clock and the loop, so a stroke may end during a later deed. The end of the process is
 * an exception that can leave a deed at any frame, and live catches it and starts the game again.
 * Durations go by tally.seconds, the time the loop has run.
 */
#include "tests/game/CarelessPlayer.h"

#include "aquarium/DecorationSprite.h"
#include "aquarium/FishSprite.h"
#include "cardgame/CardLayer.h"
#include "data/Days.h"
#include "data/GameConfig.h"
#include "framework/bridge/QVJniHelper.h"
#include "framework/core/QVDateKitHelper.h"
#include "hub/MainMenuLayer.h"
#include "hub/bottom/BtmItemSprite.h"
#include "hub/bottom/BtmSelectedItemSprite.h"
#include "hub/settings/QuitLayer.h"
#include "kit/counters/GoldSprite.h"
#include "kit/counters/ShellCoinsSprite.h"
#include "minigames/MiniFishSprite.h"
#include "minigames/rescue/SaveFishLayer.h"
#include "shell/level/GameLayer.h"
#include "shell/root/GameBGLayer.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/base/Random.h"
#include "stage/files/Files.h"
#include "stage/loop/View.h"
#include "tests/support/Winning.h"
#include "tools/month/Seasons.h"

#include <iostream>
#include <numeric>

using namespace quorvane;
using namespace stage;

static constexpr double Minute = 60, Hour = 60 * Minute;
static constexpr double Patience = 30;
static constexpr size_t DiaryLength = 25;
static constexpr int VideoPlatform = 5;

// The numbers are weights, not percentages, and are scaled anew with each mood. A deed returns
// false when it was not possible on this screen and did nothing.
const CarelessPlayer::Deed CarelessPlayer::Deeds[] {
    { "presses a button", 300, &CarelessPlayer::pressButton },
    { "presses two things", 60, &CarelessPlayer::pressTwo },
    { "presses again and again", 40, &CarelessPlayer::pressAgainAndAgain },
    { "keeps at it", 15, &CarelessPlayer::keepAtIt },
    { "plays an event", 30, &CarelessPlayer::playEvent },
    { "browses a tab", 30, &CarelessPlayer::browseTab },
    { "holds something", 30, &CarelessPlayer::holdAndGoOn },
    { "taps anywhere", 60, &CarelessPlayer::tapAnywhere },
    { "drags", 40, &CarelessPlayer::dragAnything },
    { "touches a creature", 30, &CarelessPlayer::touchCreature },
    { "scrolls", 80, &CarelessPlayer::scrollList },
    { "back key", 40, &CarelessPlayer::pressBackKey },
    { "plays cards", 150, &CarelessPlayer::playCards },
    { "plays to the end", 15, &CarelessPlayer::playToTheEnd },
    { "wins", 60, &CarelessPlayer::winLevel },
    { "follows the screen", 20, &CarelessPlayer::followScreen },
    { "plays the next level", 25, &CarelessPlayer::playNextLevel },
    { "wins level after level", 60, &CarelessPlayer::winLevelAfterLevel },
    { "looks on", 10, &CarelessPlayer::lookOn },
    { "goes home", 6, &CarelessPlayer::goHome },
    { "ads and store change their minds", 20, &CarelessPlayer::changeAnswers },
    { "a purchase comes", 5, &CarelessPlayer::hearOfPurchase },
    { "word of a video comes", 6, &CarelessPlayer::hearOfVideo },
    { "leaves the game", 10, &CarelessPlayer::leaveGame },
    { "returns to a new activity", 4, &CarelessPlayer::returnToNewActivity },
    { "midnight is near", 2, &CarelessPlayer::reachMidnight },
    { "the process will end", 4, &CarelessPlayer::endProcess },
};

// --- His life

void CarelessPlayer::live(const std::string& start, unsigned seed, double seconds)
{
    // Seeded before setUpPhone, which already draws from it. The game's own chance gets the same
    // seed further down, so that a life can be repeated.
    m_random.seed(seed);
    setUpPhone(start);
    seedRandom(seed);
    // Whatever the offers wait for runs through this frame, so strokes go on and the process may
    // end there too.
    m_offers.emplace([this] { frame(); }, seed);
    m_till.emplace();
    launchWithGuides();
    // The first failure ends the life, which keeps the diary's last lines close to its cause.
    while (tally.seconds < seconds && !HasFailure()) {
        try {
            act();
        } catch (ProcessEnds) {
            startAgain();
        }
    }
    // A life that went well must still find its way to the hub.
    if (!HasFailure())
        goHome(Sight());
    tally.purchases = m_till->purchases();
}

void CarelessPlayer::TearDown()
{
    // Without this a countdown still running could throw ProcessEnds out of a frame during the
    // cleaning up.
    m_framesLeft = 0;
    if (m_till)
        m_till->processEnds();
    Game::TearDown();
}

void CarelessPlayer::setUpPhone(const std::string& start)
{
    auto [pixels, notch] = oneOf<std::pair<Size, int>>(
        { { { 768, 1280 }, 0 }, { { 1080, 1920 }, 0 }, { { 1080, 2160 }, 0 }, { { 1080, 2340 }, 80 } });
    useScreen(pixels, notch);
    sandbox("bannerHeight", oneOf({ "0", "100" }));
    speak(oneIn(2) ? English : QVLanguageType(English + below(Arabic)));
    playAs(start);
    m_frameLength = oneOf({ Sixtieth, Sixtieth, 2 * Sixtieth });
    // This caps the absences in leaveGame and startAgain alike. With an hour as the limit, a
    // running event is not lost to days away.
    m_longestAbsence = oneOf({ Hour, 9 * Day });
    m_isThrifty = oneIn(3);
    m_missesRescue = oneIn(2);
    changeAnswers(Sight());
    if (start != "new" && oneIn(2))
        bringSeasonNearAReward();
}

// A whole season is some hundred levels.
void CarelessPlayer::bringSeasonNearAReward()
{
    m_longestAbsence = Hour;
    if (oneIn(3))
        month::startOceanPass(gameConfig()->getAllOceanPassItemsCount() - 2);
    else
        month::startPenguin(PenguinData::getStandardForBoxLevel(oneOf({ 1, 3, 4, 4 })) - 8);
}

// An even mixture gets nowhere: whatever takes long, as filling an event does, is always cut short by something else.
// So for some minutes he leaves some things alone, and cannot stop doing others.
void CarelessPlayer::changeMood()
{
    m_mood.clear();
    // Two draws in six give zero, which the lower limit turns into 1, so no deed is ruled out and
    // the sum stays above zero. A weight of 300 thus becomes 1, 3000 or 24000.
    for (const auto& deed : Deeds)
        m_mood.push_back(std::max(1, deed.weight * oneOf({ 0, 0, 10, 10, 10, 80 })));
    if (oneIn(12))
        m_longestAbsence = oneOf({ Hour, 9 * Day });
    // Short at first, so that a short life has several.
    m_moodEnds = tally.seconds + between(20, float(std::clamp(tally.seconds / 2, 40.0, 10 * Minute)));
}

const CarelessPlayer::Deed& CarelessPlayer::chooseDeed()
{
    if (tally.seconds >= m_moodEnds)
        changeMood();
    size_t index = 0;
    // The lot walks down the weights. With 3, 1 and 5 it is 0 to 8; a lot of 3 uses up the first
    // weight, leaves 0 and stops at the second. Being below the sum, it cannot run past the table.
    for (int lot = int(below(std::reduce(m_mood.begin(), m_mood.end()))); lot >= m_mood[index]; ++index)
        lot -= m_mood[index];
    return Deeds[index];
}

void CarelessPlayer::act()
{
    const Deed& deed = chooseDeed();
    Sight sight;
    // Before the end of the process frees him.
    if (seemsStuck(sight)) {
        note("seems to be stuck", sight);
        goHome(sight);
        return;
    }
    // Else no process would grow old.
    if (as<QuitLayer>(sight.screen) && !oneIn(4))
        return m_offers->takeOne();
    // The flag is taken back only on the rescue screen, so it is used up by the first rescue he
    // meets and he misses no more than one in a life.
    if (as<SaveFishLayer>(sight.screen) && std::exchange(m_missesRescue, false)) {
        note("is too slow", sight);
        return missRescue();
    }
    // Noted before it is done, so that a failure or the end of the process finds the deed in the
    // diary. A deed that was not possible takes its line out again.
    note(deed.name, sight);
    if (!(this->*deed.act)(sight))
        return diary.pop_back();
    ++tally.deeds;
    // Only with no finger down, as a running stroke could change the hub during the audit.
    if (m_strokes.empty() && oneIn(10))
        auditHub();
    noteEnds();
    for (const auto& name : Files::shared().takeMissing())
        ADD_FAILURE() << "missing: " << name;
}

bool CarelessPlayer::seemsStuck(const Sight& sight)
{
    // Screens are told apart by the address of their class name, so another screen of the same
    // class does not start the clock anew.
    const auto* screen = &Sight::className(sight.screen);
    bool mayStay = sight.isFreeHub() || (as<GameLayer>(sight.screen) && !sight.buttons.empty());
    // The exchange stands first, so that m_screen is kept up to date even where he may stay as
    // long as he likes.
    if (std::exchange(m_screen, screen) != screen || mayStay)
        m_screenSince = tally.seconds;
    return tally.seconds - m_screenSince > Patience;
}

void CarelessPlayer::note(const std::string& deed, const Sight& sight)
{
    // The line goes before the new one comes, so the diary holds up to 26 lines.
    if (diary.size() > DiaryLength)
        diary.pop_front();
    diary.push_back(format("%9.2f  %s: %s", tally.seconds, Sight::className(sight.screen).c_str(), deed.c_str()));
    if (thinksAloud)
        std::cout << diary.back() << std::endl;
}

void CarelessPlayer::noteEnds()
{
    // Asked after each deed, since an end may be gone again by the next. The set keeps each of
    // them once.
    auto* user = gameUser();
    const std::pair<const char*, bool> ends[] {
        { "the collection's last step", collectionData()->getCollectionStatus() >= CollectionStatus::Done },
        { "the Ocean Pass's last card", oceanPassData()->getOceanPassStatus() == OceanPassStatus::Filled },
        { "the Penguin's last chest", penguinData()->getPenguinStatus() == PenguinStatus::BoardWalked },
        { "the Sea Monster's defeat", seaMonsterData()->getSeaMonsterStatus() == SeaMonsterStatus::Defeated },
        { "the frog's top", frogData()->getFrogStatus() == FrogStatus::Completed },
        { "the treasure's end", endlessTreasureData()->getEndlessTrStatus() == EndlessTrStatus::Over },
        { "a bowl full of fish", user->getInUseFishbowlData()->checkFishIsFull() },
        { "a bowl full of decorations", user->getInUseFishbowlData()->checkDecorationIsFull() },
    };
    for (auto [end, isReached] : ends) {
        if (isReached)
            tally.ends.insert(end);
    }
}

void CarelessPlayer::startAgain()
{
    // The launch runs frames too, and the countdown set below may run out in the middle of it.
    // Then this process ends as well and another absence follows.
    for (bool runs = false; !runs;) {
        note("the process ends", Sight());
        // His fingers belong to the old process and must not be lifted in the new one.
        m_strokes.clear();
        m_till->processEnds();
        // The time passes before the restart, so that the game finds it gone when it loads.
        pass(std::min(oneOf({ 5.0, Hour, Hour, Day, Day, 3 * Day, 9 * Day }), m_longestAbsence));
        // The phone's language, which counts until he chooses one.
        if (oneIn(4))
            speak(QVLanguageType(English + below(Arabic)));
        // One start in eight gets only 10 to 159 frames. Zero means no countdown and also clears
        // what is left of an earlier one.
        m_framesLeft = oneIn(8) ? 10 + int(below(150)) : 0;
        ++tally.starts;
        try {
            restart();
            runs = true;
        } catch (ProcessEnds) { }
    }
    if (oneIn(10))
        post(kNotificationQVDateKitLoadServerTimeFailed);
}

// --- Frames

void CarelessPlayer::frame(double)
{
    // Until live has made the till, the fixture's own frame is used. After that the length a
    // caller asks for is ignored and m_frameLength holds.
    if (!m_till)
        return Game::frame();
    moveFingers();
    // No finger reaches the game while an ad or the store has the screen.
    do {
        step();
    } while (loop.isStopped() && !loop.hasEnded());
}

void CarelessPlayer::step()
{
    // The tally grows by what the loop's clock has really gained, which need not be the length
    // asked for.
    double seconds = oneIn(500) ? Loop::LongestFrame : m_frameLength, before = loop.time();
    m_till->pumpJava();
    pass(seconds);
    // Only one frame in sixteen gets a canvas, and the screens are noted from those.
    bool looks = oneIn(16);
    loop.frame(seconds, looks ? &m_canvas : nullptr);
    tally.seconds += loop.time() - before;
    if (looks)
        Sight::noteScreens(tally.screens);

    // Between two processes.
    if (loop.scene()->children().empty())
        return m_till->processStarts();
    // A count of 1 ends the process in this very frame, while 0 lets it run. Frames between two
    // processes return above and do not use up the count.
    if (loop.hasEnded() || (m_framesLeft > 0 && --m_framesLeft == 0))
        throw ProcessEnds();
}

// --- His fingers

void CarelessPlayer::stroke(Point from, Point to, int begins, int lasts)
{
    // Two fingers at most are down at once. With both in use the new stroke is dropped without a
    // word, so a deed cannot rely on its stroke.
    for (int finger : { 2, 3 }) {
        if (std::ranges::find(m_strokes, finger, &Stroke::finger) == m_strokes.end())
            return m_strokes.push_back({ finger, from, to, begins, lasts, oneIn(60) });
    }
}

void CarelessPlayer::moveFingers()
{
    auto& touches = loop.touches();
    for (auto& stroke : m_strokes) {
        // With begins 1 and lasts 2, passed runs -1, 0, 1, 2: wait, press, move half the way,
        // arrive and lift. With lasts 0 the press and the lift fall in one frame and the division
        // is not reached.
        int passed = -stroke.begins--;
        if (passed == 0)
            touches.press(stroke.finger, stroke.from);
        else if (passed > 0 && stroke.from != stroke.to)
            touches.move(stroke.finger, stroke.from.towards(stroke.to, float(passed) / float(stroke.lasts)));
        if (passed == stroke.lasts)
            stroke.isCancelled ? touches.cancel(stroke.finger) : touches.lift(stroke.finger, stroke.to);
    }
    // The step above has already counted on, so a stroke goes right after the frame that lifted
    // it.
    std::erase_if(m_strokes, [](auto& stroke) { return -stroke.begins > stroke.lasts; });
}

void CarelessPlayer::liftFingers()
{
    // The strokes run to their own ends instead of being cut off, so this may take as many frames
    // as the longest has left.
    while (!m_strokes.empty())
        frame();
}

// Often too short for what he has begun to finish.
void CarelessPlayer::linger()
{
    // The limit is drawn first and the number below it second, which makes short waits the most
    // common.
    for (int frames = 1 + int(below(oneOf({ 4, 20, 40, 90 }))); frames > 0; --frames)
        frame();
}

Point CarelessPlayer::anywhere() { return { between(0, windowSize().width), between(0, windowSize().height) }; }

Point CarelessPlayer::somethingIn(const Sight& sight)
{
    if (auto cards = sight.findAll<CardSprite>(); !cards.empty() && oneIn(2)) {
        auto* card = cards[below(cards.size())];
        // The box is measured in the space of the card's parent, so it is the parent that turns it
        // into a place on the screen.
        return card->getParent()->worldPoint(card->getTopBoudingBox().centre());
    }
    if (auto fish = sight.findAll<MiniFishSprite>(); !fish.empty() && !oneIn(4))
        return middleOf(fish[below(fish.size())]);
    // One draw in eight turns to the creatures even when there are buttons. If the chosen list is
    // empty, any place will do.
    const auto& things = sight.buttons.empty() || oneIn(8) ? sight.creatures : sight.buttons;
    return things.empty() ? anywhere() : things[below(things.size())].place;
}

// --- What he does

bool CarelessPlayer::pressButton(const Sight& sight)
{
    if (sight.buttons.empty())
        return false;
    Point place = m_offers->leastTried(sight).place;
    stroke(place, place, 0, int(below(5)));
    linger();
    return true;
}

// One of the two fingers may stay down until what the other has opened is there.
bool CarelessPlayer::pressTwo(const Sight& sight)
{
    for (int finger = 0; finger < 2; ++finger) {
        Point place = somethingIn(sight);
        int begins = int(below(2));
        // Start and length add up to at least 2 for both fingers, and both are down by frame 1, so
        // they do overlap.
        stroke(place, place, begins, 2 - begins + oneOf({ 0, 0, 1, 10, 40 }));
    }
    linger();
    return true;
}

bool CarelessPlayer::pressAgainAndAgain(const Sight& sight)
{
    // Chosen once: the later taps hit the same place, whatever has opened there by then.
    Point place = somethingIn(sight);
    int pause = oneOf({ 1, 3, 8, 20, 45 });
    for (int taps = 2 + int(below(oneOf({ 3, 3, 12 }))); taps > 0; --taps) {
        stroke(place, place, 0, int(below(2)));
        for (int frames = 0; frames < pause; ++frames)
            frame();
    }
    return true;
}

// The die, the cannon, a ware in the shop: the same button whenever it is back, and whatever it opens in between.
bool CarelessPlayer::keepAtIt(const Sight& sight)
{
    if (sight.buttons.empty() || as<GameLayer>(sight.screen))
        return false;
    // The reference keeps the screen alive after it has left the stage, so that it can still be
    // asked and compared.
    Ref<Node> screen = sight.screen;
    Point place = m_offers->leastTried(sight).place;
    for (int times = oneOf({ 10, 30, 100 }); times > 0 && screen->isOnStage(); --times) {
        // Something else lies on top, so he follows what it offers until the first screen is back.
        if (Sight().screen == screen)
            stroke(place, place, 0, 1);
        else
            m_offers->takeOne();
        linger();
    }
    return true;
}

// For a while he presses anything but the way out, and opens it again whenever he finds himself at the hub.
bool CarelessPlayer::dwellIn(const Sight& start, const std::function<bool(const Sight&)>& open)
{
    auto leadsOut = [this](const Sight::Thing& button) {
        return as<BtmItemSprite>(button.node) || as<BtmSelectedItemSprite>(button.node)
            || showing("CommonResources/close.png", button.node);
    };
    if (!start.isFreeHub() || !open(start))
        return false;
    // The waiting is the loop's step, so it also runs after a continue and the time moves on.
    for (double end = tally.seconds + between(10, 120); tally.seconds < end && !HasFailure(); linger()) {
        Sight sight;
        bool isOut = sight.isFreeHub() && !sight.hub()->tabScreen();
        std::erase_if(sight.buttons, leadsOut);
        // At the hub he opens the thing again and gives up if that fails. A level ends the stay at
        // once.
        if (as<GameLayer>(sight.screen) || (isOut && !open(sight)))
            break;
        if (isOut)
            continue;
        if (sight.buttons.empty() || oneIn(10)) {
            m_offers->takeOne();
        } else {
            Point place = sight.buttons[below(sight.buttons.size())].place;
            stroke(place, place, 0, 1);
        }
    }
    return true;
}

bool CarelessPlayer::playEvent(const Sight& start)
{
    using enum MainTopItem;
    // What stands twice in the list comes up twice as often.
    auto event = oneOf({ OceanPass, Penguin, Penguin, SeaMonster, MapEventsShop, EndlessTreasure, Frog });
    return dwellIn(start, [=, this](const Sight& sight) {
        auto icon = std::ranges::find(sight.buttons, sight.hub()->topBar()->icon(event), &Sight::Thing::node);
        // An event whose icon cannot be pressed now ends the visit, as dwellIn stops when open
        // fails.
        if (icon == sight.buttons.end())
            return false;
        tap(icon->place);
        return true;
    });
}

// The fish shop most of all, until the bowl is full or the purse empty.
bool CarelessPlayer::browseTab(const Sight& start)
{
    using enum MainBottomItemType;
    int tab = tabIndex(oneOf({ FishShop, FishShop, FishShop, Fishbowls, MiniGames, DailyChallenge }));
    return dwellIn(start, [=, this](const Sight&) { return m_offers->opensTab(tab); });
}

// The finger is lifted in the middle of his next deeds.
bool CarelessPlayer::holdAndGoOn(const Sight& sight)
{
    Point place = somethingIn(sight);
    stroke(place, oneIn(3) ? somethingIn(sight) : place, 0, 10 + int(below(150)));
    frame();
    return true;
}

bool CarelessPlayer::tapAnywhere(const Sight&)
{
    Point place = anywhere();
    stroke(place, place, 0, int(below(5)));
    linger();
    return true;
}

bool CarelessPlayer::dragAnything(const Sight& sight)
{
    Point from = oneIn(3) ? anywhere() : somethingIn(sight);
    stroke(from, oneIn(2) ? anywhere() : somethingIn(sight), 0, 1 + int(below(30)));
    linger();
    return true;
}

bool CarelessPlayer::touchCreature(const Sight& sight)
{
    if (sight.creatures.empty())
        return false;
    Point place = sight.creatures[below(sight.creatures.size())].place;
    stroke(place, oneIn(3) ? anywhere() : place, 0, 1 + int(below(oneOf({ 4, 60 }))));
    linger();
    return true;
}

bool CarelessPlayer::scrollList(const Sight& sight)
{
    if (sight.lists.empty())
        return false;
    Point middle = sight.lists[below(sight.lists.size())].place;
    float way = between(-150, 200);
    // The finger crosses the middle of the list and covers twice this way. One stroke in three
    // goes sideways.
    Point half = oneIn(3) ? Point { way, 0 } : Point { 0, way };
    stroke(middle - half, middle + half, 0, 2 + int(below(20)));
    linger();
    return true;
}

bool CarelessPlayer::pressBackKey(const Sight&)
{
    for (int presses = oneOf({ 1, 1, 1, 2, 3 }); presses > 0; --presses) {
        loop.touches().backKey();
        linger();
    }
    return true;
}

bool CarelessPlayer::playCards(const Sight& sight)
{
    if (!sight.find<CardLayer>())
        return false;
    for (int moves = 1 + int(below(12)); moves > 0; --moves) {
        // Looked up again for each move, since the last one may have ended the level.
        if (auto* table = Sight().find<CardLayer>())
            m_offers->playCard(table);
        linger();
    }
    return true;
}

// Won or stuck. A table that stays locked is a fault, although the pause button would lead away from it.
bool CarelessPlayer::playToTheEnd(const Sight& sight)
{
    // Both are held by references, because the loop below goes on asking them after the level may
    // have closed.
    Ref<Node> level = as<GameLayer>(sight.screen);
    Ref<CardLayer> table = level ? sight.find<CardLayer>() : nullptr;
    if (!table)
        return false;
    liftFingers();
    auto isOver = [&] { return Sight().screen != level || !table->isOnStage(); };
    for (int moves = 0; moves < 150 && !isOver(); ++moves) {
        m_offers->playCard(table);
        // Each move waits for the table to unlock or the level to end. If neither comes within
        // Patience, that is a failure.
        if (!until([&] { return !table->getIsLock() || isOver(); }, Patience)) {
            ADD_FAILURE() << "the table stays locked";
            break;
        }
    }
    return true;
}

bool CarelessPlayer::winLevel(const Sight& sight)
{
    auto* table = as<GameLayer>(sight.screen) ? sight.find<CardLayer>() : nullptr;
    // Only an untouched level will do, and no other finger may be down to mix with the touches
    // that win it.
    if (!table || table->getGameData()->getMoves() > 0 || !m_strokes.empty())
        return false;
    tally.wins += winByTouches(table, [this] { frame(); });
    return true;
}

bool CarelessPlayer::followScreen(const Sight&)
{
    for (int offers = 1 + int(below(12)); offers > 0; --offers)
        m_offers->takeOne();
    return true;
}

static Node* playButton(const Sight& sight)
{
    // The selected item at the bottom starts a level only while no tab is open, so elsewhere there
    // is no button.
    return sight.isFreeHub() && !sight.hub()->tabScreen() ? sight.find<BtmSelectedItemSprite>() : nullptr;
}

// In earnest, so that he gets on in the game.
bool CarelessPlayer::playNextLevel(const Sight& sight)
{
    auto* play = playButton(sight);
    if (!play)
        return false;
    // Read before the fingers are lifted, as the frames this takes may remove the button.
    Point place = middleOf(play);
    liftFingers();
    tap(place);
    if (until([] { return as<GameLayer>(Sight().screen); }, 3))
        winLevel(Sight());
    return true;
}

// By the shortcut, which feeds the events to their last steps. He stops anywhere on the way to the next level.
bool CarelessPlayer::winLevelAfterLevel(const Sight& start)
{
    if (!start.isFreeHub() && !as<GameLayer>(start.screen))
        return false;
    liftFingers();
    for (double end = tally.seconds + between(3, 90); tally.seconds < end && !HasFailure();) {
        Sight sight;
        auto* table = as<GameLayer>(sight.screen) ? sight.find<CardLayer>() : nullptr;
        // Wins a table at rest, presses play at the hub, or leaves a tab for it. Other screens are
        // followed, and so is a table that offers to skip. In any other case he just waits.
        if (table && ::isAtRest(table)) {
            winAtOnce(table);
            ++tally.wins;
        } else if (auto* play = playButton(sight)) {
            tap(middleOf(play));
        } else if (sight.isFreeHub()) {
            m_offers->opensTab(tabIndex(MainBottomItemType::Play));
        } else if (!sight.hub() && (!table || table->getDidShowTapSkip())) {
            m_offers->takeOne();
        }
        // One frame in each round, whatever was done, so that the time limit is reached even when
        // nothing applies.
        frame();
    }
    return true;
}

bool CarelessPlayer::lookOn(const Sight&)
{
    play(oneOf({ 2, 3, 5, 20 }));
    return true;
}

// Seconds that its clock has run.
static int rescueTime(const Sight& sight)
{
    // Zero also when there is no rescue on the screen, so takeUntil goes on until the clock has
    // started.
    auto* table = as<SaveFishLayer>(sight.screen) ? sight.find<CardLayer>() : nullptr;
    return table ? table->getGameData()->getSavePlayTime() : 0;
}

// Its clock starts with the first move, and runs out during his next deeds.
void CarelessPlayer::missRescue()
{
    if (m_offers->takeUntil(rescueTime, Patience))
        play(float(GameData::RescueSeconds - rescueTime(Sight())) - between(0, 5));
    // The long wait was meant, so seemsStuck must not count it.
    m_screenSince = tally.seconds;
}

// What it shows otherwise than the records have it.
std::string CarelessPlayer::wrongInHub() const
{
    auto* user = gameUser();
    auto* bowl = user->getInUseFishbowlData();
    auto counts = [](Counter* counter, int amount) {
        // A counter that is not shown cannot be wrong.
        return !counter || counter->number()->getString() == std::to_string(amount);
    };
    if (!counts(find<GoldSprite>(), user->getGoldCoinsNum()))
        return "the gold";
    if (!counts(find<ShellCoinsSprite>(), user->getShellCoinsNum()))
        return "the shells";

    auto* water = find<GameBGLayer>();
    std::set<FishData*> swimming;
    int decorations = 0;
    for (auto& child : water->children()) {
        decorations += as<DecorationSprite>(child.get()) != nullptr;
        FishData* fish = as<FishSprite>(child.get()) ? as<FishSprite>(child.get())->getFishData() : nullptr;
        // The fish must hold the very record that the bowl has under its number, and the set
        // refuses a record that swims twice.
        if (fish && (bowl->getFishDataForKey(fish->getFishRankIndex()) != fish || !swimming.insert(fish).second))
            return "a fish that does not live here, or one twice";
    }
    if (decorations != bowl->getAllDecorationCounts())
        return "the decorations";
    // Some fish may be out of the water, but not all of them.
    if (swimming.empty() && bowl->getAllFishCounts() > 0)
        return "no fish";
    return user->getFishTouchEnable() || Sight().hub()->tabScreen() ? "" : "fish that cannot be touched";
}

// Coins may still be flying.
void CarelessPlayer::auditHub()
{
    // Leaving the free hub ends the audit without a finding, as there is nothing left to compare.
    if (!until([this] { return !Sight().isFreeHub() || wrongInHub().empty(); }, Patience))
        ADD_FAILURE() << "wrong in the hub: " << wrongInHub();
}

bool CarelessPlayer::goHome(const Sight&)
{
    // A finger that is still down may quit the game.
    loop.touches().cancelAll();
    // The touches are cancelled already, so the strokes must go too, or the next frame would move
    // fingers that are not down.
    m_strokes.clear();
    // The process may not end on the way, or a dead end could go unnoticed.
    m_framesLeft = 0;
    m_screen = nullptr;
    // Without the back key the buttons alone must lead out, which shows screens that lack one.
    m_offers->usesBackKey = oneIn(2);
    if (m_offers->leadToHub()) {
        m_till->audit();
        auditHub();
        ++tally.waysHome;
    } else {
        ADD_FAILURE() << "a dead end at " << Sight::className(Sight().screen)
                      << (m_offers->usesBackKey ? "" : ", without the back key") << ", after" << m_offers->way();
    }
    return true;
}

// --- What happens to him

bool CarelessPlayer::changeAnswers(const Sight&)
{
    using enum Video;
    video(oneOf({ Watched, Watched, Watched, ClosedEarly, Missing }));
    sandbox("videoBreaks", oneIn(8) ? "true" : "false");
    // A thrifty player is refused in each case, so that some lives pass without a purchase.
    purchase(!m_isThrifty && oneIn(2) ? Purchase::Granted : Purchase::Refused);
    sandbox("delay", oneOf({ "0", "0.1", "0.5", "3" }));
    return true;
}

bool CarelessPlayer::hearOfPurchase(const Sight&)
{
    // The thrifty one hears only of purchases delivered again, which must not give him anything
    // new.
    if (!m_isThrifty && oneIn(3))
        m_till->deliverLate(m_random());
    else
        m_till->deliverAgain(m_random());
    return true;
}

// Late, or for the second time.
bool CarelessPlayer::hearOfVideo(const Sight&)
{
    JavaHelper.call(oneOf({ "videoAdsCompleted", "videoAdsDidDismiss", "videoAdsDidCache" }), VideoPlatform);
    return true;
}

bool CarelessPlayer::leaveGame(const Sight&)
{
    double away = oneOf({ 1.0, 40.0, 40.0, 10 * Minute, 10 * Minute, 5 * Hour, Day, 4 * Day });
    // The cap keeps a life with short absences within its hour.
    leaveFor(std::min(away, m_longestAbsence));
    return true;
}

// The phone has thrown the old one away, and kept the process.
bool CarelessPlayer::returnToNewActivity(const Sight& sight)
{
    leaveGame(sight);
    EXPECT_TRUE(application.launch());
    frame();
    EXPECT_TRUE(until([this] { return find<GameBGLayer>() && !loop.isFading(); }, Patience)) << "no hub";
    // The launch has built a new scene, and the fixture's pointer would still show the old one.
    scene = loop.scene();
    m_screen = nullptr;
    return true;
}

// Midnight comes during his next deeds.
bool CarelessPlayer::reachMidnight(const Sight&)
{
    // Where absences are short, he mostly stays away from midnight as well.
    if (m_longestAbsence < Day && !oneIn(4))
        return false;
    // With 7200 seconds left of the day, 7192 to 7200 of them pass. Less than eight seconds before
    // midnight the difference may turn negative, and then no time passes.
    pass(std::max(0.0, Day - std::fmod(wallTime(), Day) - between(0, 8)));
    return true;
}

bool CarelessPlayer::endProcess(const Sight&)
{
    // At least 1, since 0 would mean no end at all. The frames are counted down in step, so the
    // end falls into some later deed.
    m_framesLeft = 1 + int(below(oneOf({ 60, 600, 6000 })));
    return true;
}
