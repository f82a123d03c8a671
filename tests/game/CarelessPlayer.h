#pragma once

#include "stage/draw/Canvas.h"
#include "tests/game/Offers.h"
#include "tests/game/Till.h"
#include "tests/support/Game.h"

#include <deque>

// Somebody who touches anything at any time with two fingers, on a phone on which everything goes wrong now and then.
// The seed decides all that he and the phone do, provided that nothing else has run in the process.
//
// He fails the test on whatever is missing, at a dead end (Offers::leadToHub), on wrong money (Till), and on a hub
// that shows something else than his records.
class CarelessPlayer : public Game {
protected:
    // From the launch as one of playAs()'s players, for so many seconds of play or until the first failure.
    void live(const std::string& start, unsigned seed, double seconds);

    struct Tally {
        double seconds = 0;
        int deeds = 0, wins = 0, starts = 0, purchases = 0, waysHome = 0;
        // Classes of screens, and what takes long to reach.
        std::set<std::string> screens, ends;
    };
    Tally tally;
    // His last deeds, each with its time and screen.
    std::deque<std::string> diary;
    bool thinksAloud = false;

    void frame(double = Sixtieth) override;
    void TearDown() override;

private:
    struct Deed {
        const char* name;
        // Its usual share among all; one that is not possible at the moment answers false.
        int weight;
        bool (CarelessPlayer::*act)(const Sight&);
    };
    struct Stroke {
        int finger;
        stage::Point from, to;
        // Counted in frames from now.
        int begins, lasts;
        bool isCancelled;
    };
    struct ProcessEnds { };
    static const Deed Deeds[];

    void setUpPhone(const std::string& start);
    void bringSeasonNearAReward();
    void changeMood();
    const Deed& chooseDeed();
    void act();
    bool seemsStuck(const Sight& sight);
    void startAgain();
    void note(const std::string& deed, const Sight& sight);
    void noteEnds();
    void auditHub();
    std::string wrongInHub() const;
    void moveFingers();
    void step();

    unsigned below(size_t count) { return unsigned(m_random() % count); }
    bool oneIn(unsigned cases) { return below(cases) == 0; }
    float between(float least, float most) { return least + (most - least) * float(below(1001)) / 1000; }
    template <class T> T oneOf(std::initializer_list<T> choices) { return choices.begin()[below(choices.size())]; }
    stage::Point anywhere();
    stage::Point somethingIn(const Sight& sight);
    void stroke(stage::Point from, stage::Point to, int begins, int lasts);
    void linger();
    void liftFingers();
    void missRescue();
    bool dwellIn(const Sight& start, const std::function<bool(const Sight&)>& open);

    bool pressButton(const Sight&);
    bool pressTwo(const Sight&);
    bool pressAgainAndAgain(const Sight&);
    bool keepAtIt(const Sight&);
    bool playEvent(const Sight&);
    bool browseTab(const Sight&);
    bool holdAndGoOn(const Sight&);
    bool tapAnywhere(const Sight&);
    bool dragAnything(const Sight&);
    bool touchCreature(const Sight&);
    bool scrollList(const Sight&);
    bool pressBackKey(const Sight&);
    bool playCards(const Sight&);
    bool playToTheEnd(const Sight&);
    bool winLevel(const Sight&);
    bool followScreen(const Sight&);
    bool playNextLevel(const Sight&);
    bool winLevelAfterLevel(const Sight&);
    bool lookOn(const Sight&);
    bool goHome(const Sight&);

    bool changeAnswers(const Sight&);
    bool hearOfPurchase(const Sight&);
    bool hearOfVideo(const Sight&);
    bool leaveGame(const Sight&);
    bool returnToNewActivity(const Sight&);
    bool reachMidnight(const Sight&);
    bool endProcess(const Sight&);

    std::mt19937 m_random;
    std::optional<Offers> m_offers;
    std::optional<Till> m_till;
    // The weights of his deeds for now, and until when.
    std::vector<int> m_mood;
    double m_moodEnds = 0;
    std::vector<Stroke> m_strokes;
    stage::Canvas m_canvas;
    double m_frameLength = Sixtieth;
    // For an hour or so he either sees events run out, or has the time to play them to their ends.
    double m_longestAbsence = 0;
    // Whoever buys gold is never short of it.
    bool m_isThrifty = false;
    bool m_missesRescue = false;
    // Frames until the process is ended; 0 lets it live.
    int m_framesLeft = 0;
    // The class in front, and since when.
    const std::string* m_screen = nullptr;
    double m_screenSince = 0;
};
