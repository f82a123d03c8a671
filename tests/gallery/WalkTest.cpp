#include "stage/base/Notifications.h"
#include "stage/files/Files.h"
#include "tests/support/Game.h"
#include "tools/gallery/Gallery.h"
#include "tools/gallery/Proofreader.h"

#include <cstdlib>

using namespace quorvane;
using namespace stage;

namespace {

// These show whatever has been packed, which takes long and is the packer's own business.
const std::set<std::string> Catalogues { "sheet", "font", "rig" };

// Every entry of the gallery. ENTRY=word in the environment leaves those that have the word in their names.
class Walk : public Game, public testing::WithParamInterface<int> {
protected:
    void show(const gallery::Entry& entry)
    {
        Node* node = entry.build();
        ASSERT_TRUE(node);
        scene->addChild(node);
        gallery::Proofreader proofreader;
        bool isForPlayers = entry.isScreen() && !entry.name.starts_with("Edit");
        // Long frames: what counts is what is made, not how it moves.
        for (int step = 0; step < 40; ++step) {
            frame(Loop::LongestFrame);
            if (isForPlayers)
                proofreader.look();
        }
        for (const auto& finding : proofreader.takeFindings())
            ADD_FAILURE() << finding;
        // A new one: a scene that takes its own place has left the stage, and nothing on it runs.
        scene = Scene::create();
        loop.replaceScene(scene);
        until([&] { return loop.scene() == scene && !loop.isFading(); });
        frame();
        frame();
    }

    void walk()
    {
        const char* word = std::getenv("ENTRY");
        for (const auto* entry : gallery::entries()) {
            if (Catalogues.contains(entry->name) || entry->name.find(word ? word : "") == std::string::npos)
                continue;
            SCOPED_TRACE(entry->name);
            playAs(entry->profile);
            speak(QVLanguageType(GetParam()));
            frame();
            int nodes = Node::living();
            size_t observers = Notifications::shared().observerCount();
            show(*entry);
            for (const auto& name : Files::shared().takeMissing())
                ADD_FAILURE() << "missing: " << name;
            // Timers and actions go with their nodes.
            EXPECT_LE(Node::living(), nodes);
            EXPECT_LE(Notifications::shared().observerCount(), observers);
        }
    }
};

}

TEST_P(Walk, FindsAllThatTheShortestScreenNeeds) { walk(); }

TEST_P(Walk, FindsAllThatTheTallestScreenNeeds)
{
    useScreen({ 1080, 2340 }, 80);
    walk();
}

INSTANTIATE_TEST_SUITE_P(Languages, Walk, testing::Range(int(English), Arabic + 1));
