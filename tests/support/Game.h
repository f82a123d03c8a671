#pragma once

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "framework/core/QVLanguageType.h"
#include "shell/startup/GameApplication.h"
#include "tests/support/Running.h"

#include <functional>
#include <source_location>

class QVAlertLayer;

// For tests of screens: an empty scene in the game as it ships, with its configuration, its artwork and the real Java
// side. It is a fresh install at noon of 1 March 2024; the clock goes on with the frames. Whatever a screen misses, a
// picture, an animation, a sound, a text or a letter, fails the test.
//
//     playAs("month");
//     video(Video::Watched);
//     open(GiftLayer::create());
//     tapOn("Gift_Watch_Btn");
//     EXPECT_TRUE(untilGone<GiftLayer>());
//     restart();
class Game : public stage::Running {
protected:
    using Where = std::source_location;

    Game();
    ~Game() override;
    void TearDown() override;
    void frame(double seconds = Sixtieth) override;

    // --- The player and his phone. These come before a screen is opened.

    // new, week, month or rich.
    void playAs(std::string_view profile);
    // The game's real start, through splash and loading, with the player as he is now. It ends in the root scene, where
    // the hub has just begun. He is spared all guides, and the rescue.
    void launch();
    // He is not.
    void launchWithGuides();
    // The process is ended without a word, and launched again from the last save. In a test that has not called
    // launch(), an empty scene takes over from the loading screen.
    void restart();
    // The home key, and back after so many seconds.
    void leaveFor(double seconds);
    // The clock jumps, without frames.
    void pass(double seconds);
    void useScreen(stage::Size pixels, int notch = 0);
    void speak(quorvane::QVLanguageType language);

    // How the next video goes. Any but a missing one is at hand at once, and so is the next after it when it is asked
    // for.
    enum class Video { Watched, ClosedEarly, Missing };
    void video(Video how);
    enum class Purchase { Granted, Refused };
    void purchase(Purchase how);
    // Any other line of desktop/java/sandbox.properties, for this test.
    void sandbox(const std::string& setting, const std::string& value);

    // --- What is on the stage

    // Shows it on the scene, and waits until it has arrived.
    template <class T> T* open(T* popup, Where where = Where::current())
    {
        show(popup, where);
        return popup;
    }
    // Those that can be seen, in drawing order, below a node or in the running scene.
    template <class T> std::vector<T*> findAll(stage::Node* below = nullptr) const
    {
        std::vector<T*> found;
        visit(below, [&](stage::Node* node) {
            if (auto* wanted = stage::as<T>(node))
                found.push_back(wanted);
        });
        return found;
    }
    // The topmost of them, or null.
    template <class T> T* find(stage::Node* below = nullptr) const
    {
        auto found = findAll<T>(below);
        return found.empty() ? nullptr : found.back();
    }
    // The topmost that shows a picture or frame of this name, the text of this id, or just this text or these digits.
    stage::Node* showing(std::string_view what, stage::Node* below = nullptr) const;

    // Frames until it holds; false when it has not within the time.
    bool until(const std::function<bool()>& holds, double seconds = 10);
    // Until one is there and, if it is a popup, at rest. Null when none came.
    template <class T> T* untilShown(double seconds = 10)
    {
        return until([this] { return isAtRest(find<T>()); }, seconds) ? find<T>() : nullptr;
    }
    template <class T> bool untilGone(double seconds = 10)
    {
        return until([this] { return !find<T>(); }, seconds);
    }

    // --- Real touches, in the middle of a thing: one that is covered or locked does nothing. One that is not there, or
    // off the window, fails the test.

    void tapOn(std::string_view what, stage::Node* below = nullptr, Where where = Where::current());
    void tapOn(const stage::Node* node, Where where = Where::current());
    template <class T> void tapOn(Where where = Where::current()) { tapOn(find<T>(), where); }
    void drag(stage::Point from, stage::Point to, double seconds = 0.3);
    void backKey();
    static stage::Point middleOf(const stage::Node* node) { return node->worldPoint(node->storedSize().centre()); }

    GameApplication application;

private:
    void show(QVAlertLayer* popup, Where where);
    void visit(stage::Node* below, const std::function<void(stage::Node*)>& visitor) const;
    static bool isAtRest(stage::Node* node);
    void clearStage();
    void showEmptyScene();
    void boot();

    bool m_launched = false;
    std::vector<std::string> m_settings;
};
