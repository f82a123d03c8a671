#pragma once

#include "tests/game/Sight.h"

#include <map>
#include <random>

class CardLayer;

// Does what the screen offers, whichever it is, with one finger: follows a guide, plays a card or a mini-game, presses
// the button that it has tried least, or taps to go on. It never quits the game.
//
//     Offers offers([this] { frame(); });
//     ASSERT_TRUE(offers.leadToHub());
class Offers {
public:
    explicit Offers(std::function<void()> frame, unsigned seed = 1)
        : m_frame(std::move(frame))
        , m_random(seed)
    { }

    // One thing, and a moment's wait.
    void takeOne();
    // Until it holds; false when it has not within so many seconds of play.
    bool takeUntil(const std::function<bool(const Sight&)>& holds, double seconds);
    // To the hub with Play open and its bars unlocked, which is proved by opening another tab and Play again. False is
    // a dead end.
    bool leadToHub();
    // The classes of the last screens on that way.
    std::string way() const;

    // At the free hub. False when the tab does not open.
    bool opensTab(int index);
    // A move that brings the deal on, or else a draw.
    void playCard(CardLayer* table);
    // The move that the game's own hint or a look at the numbers suggests.
    void playMiniGame(const Sight& sight);
    // Mostly one of those that have been chosen least often on this class of screen; there must be one.
    Sight::Thing leastTried(const Sight& sight);

    // Without it a screen has to show its way out.
    bool usesBackKey = true;

private:
    void tap(stage::Point place);
    void wait(double seconds);
    bool oneIn(unsigned cases) { return m_random() % cases == 0; }

    std::function<void()> m_frame;
    std::mt19937 m_random;
    std::map<std::string, int> m_tried;
    std::string m_way;
};
