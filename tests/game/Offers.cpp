/*
 * Plays the running game with touches and now and then the back key, looking at the screen afresh
 * before each step. takeOne picks one thing to do by a fixed order of cases, takeUntil repeats it
 * against a deadline, and leadToHub joins that with opensTab to prove that the hub answers. Time
 * passes by the frame function that the caller hands in, so that function must move the loop's
 * clock on, or the waits here do not end. The random numbers and the counts of tried buttons carry
 * over from step to step, so the same seed and the same game give the same play.
 */
#include "tests/game/Offers.h"

#include "cardgame/CardLayer.h"
#include "hub/MainMenuLayer.h"
#include "hub/bottom/BtmItemSprite.h"
#include "hub/settings/QuitLayer.h"
#include "minigames/line/LineEatFishLayer.h"
#include "minigames/line/LineFishSprite.h"
#include "minigames/towers/EatFishLayer.h"
#include "shell/level/GameLayer.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

using namespace stage;

// Seconds. The longest way is a rescue that is stuck and waits for its clock, and a new player's guides after it.
static constexpr double LongestWay = 900, Moment = 0.3;

// The clock is a long sum, which must not decide how many frames a wait takes.
static constexpr double Rounding = 1e-4;

static Point middleOf(const Node* node) { return node->worldPoint(node->storedSize().centre()); }

void Offers::wait(double seconds)
{
    // With frames of 0.075 s a wait of 0.3 s ends after four. Were the sum to come out a hair
    // below 0.3, a fifth would run without the Rounding.
    for (double end = Loop::shared().time() + seconds - Rounding; Loop::shared().time() < end;)
        m_frame();
}

void Offers::tap(Point place)
{
    // Press and lift share the touch number 1 and the place. The frame after each lets the game
    // run once with the finger down and once with it gone.
    Loop::shared().touches().press(1, place);
    m_frame();
    Loop::shared().touches().lift(1, place);
    m_frame();
}

// There must be a button, as both the modulo and the minimum need one. The random third of the
// choices leaves the counts as they are.
Sight::Thing Offers::leastTried(const Sight& sight)
{
    // Else a button that comes and goes, as that of a video which always fails, would be the choice whenever it is
    // there.
    if (oneIn(3))
        return sight.buttons[m_random() % sight.buttons.size()];
    std::vector<std::pair<int*, Sight::Thing>> choices;
    for (const auto& button : sight.buttons) {
        // By its place in its parent, which stays while a list moves.
        Point place = button.node->getPosition() / 20;
        // Steps of 20 give a button at (130, 47) the numbers 6 and 2, and it keeps them through
        // small shifts. The window's x in steps of 60 tells apart buttons that have the same
        // position in different parents.
        std::string name = Sight::className(sight.screen) + Sight::className(button.node)
            + format(" %d %d %d", int(place.x), int(place.y), int(button.place.x / 60));
        // A new name starts at 0, so untried buttons come first. The pointers stay good while the
        // map grows, since a std::map does not move its entries.
        choices.emplace_back(&m_tried[name], button);
    }
    // min_element returns the first of equals, so without the shuffle ties would go to the
    // frontmost button each time.
    std::ranges::shuffle(choices, m_random);
    auto [tries, button] = *std::ranges::min_element(choices, {}, [](auto& choice) { return *choice.first; });
    ++*tries;
    return button;
}

void Offers::playCard(CardLayer* table)
{
    auto* deal = table->getGameData();
    std::vector<CardData*> good;
    auto fitsSuit = [=](CardData* card) {
        return std::ranges::any_of(SuitStacks, [=](int suit) { return deal->canMoveToSuitStack(card, suit); });
    };
    auto fitsTable = [=](CardData* card) { return deal->canMoveToTalbleStack(card) != NoStack; };
    for (CardStackIndex stack : TableStacks) {
        auto* pile = deal->getCardStackData(stack);
        if (auto* top = pile->getLastCard(); top && fitsSuit(top))
            good.push_back(top);
        auto* run = pile->getFirstFaceUpCard();
        // A king with no hidden cards under it would uncover nothing by moving to another stack,
        // so it is not counted as a move.
        if (run && fitsTable(run) && (pile->getBackCardsCount() > 0 || !run->isKingCard()))
            good.push_back(run);
    }
    if (auto* drawn = deal->getDiscardStackLastCard(); drawn && (fitsSuit(drawn) || fitsTable(drawn)))
        good.push_back(drawn);

    // The test for an empty list also guards the modulo below. One time in 20 he draws although a
    // move fits.
    if (good.empty() || oneIn(20))
        return tap(table->worldPoint(table->layout().getPosForIndex_Deck()));
    if (auto* sprite = table->getCardSpriteForIndex(good[m_random() % good.size()]->getCardIndex()))
        tap(table->worldPoint(sprite->getTopBoudingBox().centre()));
}

void Offers::playMiniGame(const Sight& sight)
{
    if (auto* line = sight.find<LineEatFishLayer>()) {
        if (auto* hint = line->getBoard().hint())
            tap(middleOf(line->getFishSpriteForIndex(hint->getFishID())));
        return;
    }
    auto tiles = sight.findAll<EatFishTileSprite>();
    // The minimum below reads the fish of each tile, so tiles without one must go first. Of lives
    // 12, 5 and 30 it taps the 5.
    std::erase_if(tiles, [](auto* tile) { return !tile->getFish(); });
    if (!tiles.empty())
        tap(middleOf(std::ranges::min(tiles, {}, [](auto* tile) { return tile->getFish()->getLifeNum(); })));
}

void Offers::takeOne()
{
    Sight sight;
    if (const auto& name = Sight::className(sight.screen); !m_way.ends_with(name))
        m_way += " > " + name;
    bool isMiniGame = sight.find<LineEatFishLayer>() || sight.find<EatFishLayer>();
    // A level can be left at any time; the tutorial and the rescue want to be played.
    auto* lesson = as<GameLayer>(sight.screen) ? nullptr : sight.find<CardLayer>();
    // Stands first, so that no choice by chance gets at this layer's buttons; the leftmost is
    // taken. The odds in the later cases let a turn fall through now and then, which leads on when
    // a game or a lesson is stuck.
    if (as<QuitLayer>(sight.screen) && !sight.buttons.empty())
        tap(std::ranges::min(sight.buttons, {}, [](auto& button) { return button.place.x; }).place);
    else if (isMiniGame && !oneIn(50))
        playMiniGame(sight);
    else if (lesson && !oneIn(20))
        playCard(lesson);
    else if (usesBackKey && !sight.hub() && oneIn(4))
        Loop::shared().touches().backKey();
    else if (!sight.buttons.empty() && !oneIn(10))
        tap(leastTried(sight).place);
    else
        tap(windowCentre());
    wait(Moment);
}

std::string Offers::way() const
{
    constexpr size_t Letters = 300;
    // A way of 340 letters loses its first 40, and the cut may fall inside a name.
    return m_way.size() > Letters ? " ..." + m_way.substr(m_way.size() - Letters) : m_way;
}

bool Offers::takeUntil(const std::function<bool(const Sight&)>& holds, double seconds)
{
    // The condition is asked before the clock, so even zero or negative seconds allow one look.
    // The clock is read between steps, so the last step may run past the end.
    for (double end = Loop::shared().time() + seconds; !holds(Sight()); takeOne()) {
        if (Loop::shared().time() >= end)
            return false;
    }
    return true;
}

bool Offers::opensTab(int index)
{
    auto isOpen = [=] {
        Sight sight;
        return sight.isFreeHub() && sight.hub()->bottomBar()->getCurSelectedBottomItem() == Tabs[index].type;
    };
    Sight sight;
    if (!sight.isFreeHub() || isOpen())
        return isOpen();
    std::vector<Point> closed;
    for (const auto& button : sight.buttons) {
        if (as<BtmItemSprite>(button.node))
            closed.push_back(button.place);
    }
    // With another count the positions below would not match the tabs.
    if (closed.size() != Tabs.size() - 1)
        return false;
    std::ranges::sort(closed, {}, &Point::x);
    // The open tab is missing from the list, so tabs to its right move down by one. Of five tabs
    // with 2 open, the list holds 0, 1, 3 and 4: index 3 becomes 2, and index 1 stays.
    tap(closed[index - (tabIndex(sight.hub()->bottomBar()->getCurSelectedBottomItem()) < index)]);
    wait(2 * Moment);
    return isOpen();
}

bool Offers::leadToHub()
{
    m_way.clear();
    int play = tabIndex(MainBottomItemType::Play), shop = tabIndex(MainBottomItemType::FishShop);
    double end = Loop::shared().time() + LongestWay;
    // A tab may bring a popup or a guide of its own.
    for (int tries = 0; tries < 10; ++tries) {
        // All tries share one deadline, so each gets what the earlier ones left.
        if (!takeUntil(&Sight::isFreeHub, end - Loop::shared().time()))
            return false;
        if (opensTab(play) && opensTab(shop) && opensTab(play))
            return true;
        wait(Moment);
    }
    return false;
}
