/*
 * Runs a label's letter animations in a live scene and checks where the letters are, which of them
 * show and when callbacks fire. show() puts a label in the middle of the window, play() lets time
 * pass, and letters() turns a question about each letter into a row of 'x' and '.' that can be
 * compared as text. Positions are judged against a second label with the same text that is never
 * animated.
 */
#include "framework/widgets/QVLabelBMFontAnimated.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"
#include "tests/support/RunningGame.h"

using namespace stage;
using namespace quorvane;
using Animated = QVLabelBMFontAnimated;

namespace {

class AnimatedLabel : public RunningGame {
protected:
    Animated* show(const char* text)
    {
        auto* label = Animated::createWithBMFont("GameText/GameTextY62_En.fnt", text);
        label->setPosition(windowCentre());
        scene->addChild(label);
        return label;
    }
    // By their places in the text.
    static std::string letters(Animated* label, const std::function<bool(Node*)>& wanted)
    {
        std::string found;
        for (auto& letter : label->letterNodes())
            found += wanted(letter) ? 'x' : '.';
        return found;
    }
};

}

TEST_F(AnimatedLabel, EveryEntranceEndsWithTheLettersWhereTheyBelong)
{
    const std::pair<const char*, std::function<void(Animated*)>> entrances[] {
        { "typewriter", [](auto* label) { label->animateInTypewriter(1); } },
        { "from the left", [](auto* label) { label->animateInFlyInFromLeft(1); } },
        { "from the right", [](auto* label) { label->animateInFlyInFromRight(1); } },
        { "from the top", [](auto* label) { label->animateInFlyInFromTop(1); } },
        { "from the bottom", [](auto* label) { label->animateInFlyInFromBottom(1); } },
        { "drop", [](auto* label) { label->animateInDropFromTop(1); } },
        { "swell", [](auto* label) { label->animateInSwell(1); } },
        { "reveal", [](auto* label) { label->animateInRevealFromLeft(1); } },
        { "jump", [](auto* label) { label->animateJump(1, 30); } },
        { "stretch", [](auto* label) { label->animateStretchElastic(0.3, 1, 2); } },
        { "spin", [](auto* label) { label->animateInSpin(1, 2); } },
        { "vortex", [](auto* label) { label->animateInVortex(1, 2); } },
    };
    for (const auto& [name, enter] : entrances) {
        SCOPED_TRACE(name);
        auto *label = show("Level"), *still = show("Level");
        // Both labels have the same text and place, so the largest distance between letters of
        // equal index is 0 when all are home. World points are compared because an entrance may
        // move the letters or the label itself.
        auto farthest = [=] {
            float most = 0;
            for (size_t i = 0; i < still->letterNodes().size(); ++i) {
                Point way = label->letterNodes()[i]->worldPoint({}) - still->letterNodes()[i]->worldPoint({});
                most = std::max(most, std::hypot(way.x, way.y));
            }
            return most;
        };
        enter(label);
        play(0.2);
        // Early on, some letter must be away from home; otherwise an entrance that does nothing
        // would pass the check at the end.
        EXPECT_GT(farthest(), 1);
        play(4);
        EXPECT_LT(farthest(), 0.5f);
        EXPECT_EQ(letters(label, [](Node* letter) { return letter->getOpacity() == 255; }), "xxxxx");
        // The two children are label and still. Helper nodes that an entrance adds to the scene
        // must be gone by now.
        EXPECT_EQ(scene->children().size(), 2u) << "a ghost stays";
        scene->removeAllChildren();
    }
}

TEST_F(AnimatedLabel, LettersTakeTurnsFromEitherEndAndTheLastOneReports)
{
    auto *forth = show("Level"), *back = show("Level");
    int ends = 0;
    forth->runActionOnAllSpritesSequentially(hide(), 2, false, [&] { ++ends; });
    back->runActionOnAllSpritesSequentiallyReverse(hide(), 2, false, [&] { ++ends; });
    // By 0.75 s of the 2 s, two of the five letters have had their turn: the first two in one
    // label, the last two in the other.
    play(0.75);
    EXPECT_EQ(letters(forth, &Node::isVisible), "..xxx");
    EXPECT_EQ(letters(back, &Node::isVisible), "xxx..");
    EXPECT_EQ(ends, 0);

    // Stopping leaves the two hidden letters hidden and drops the callback, so only the other
    // label raises ends to 1.
    back->stopActionsOnAllSprites();
    play(1.5);
    EXPECT_EQ(letters(forth, &Node::isVisible), ".....");
    EXPECT_EQ(letters(back, &Node::isVisible), "xxx..");
    EXPECT_EQ(ends, 1);
}

TEST_F(AnimatedLabel, ATextIsTypedOut)
{
    auto* label = show("Level");
    // The result is the whole duration: 3 letters at 0.5 s each make 1.5 s.
    EXPECT_DOUBLE_EQ(label->setAnimationString("Win", 0.5), 1.5);
    for (const char* shown : { "", "W", "Wi", "Win" }) {
        EXPECT_EQ(label->getString(), shown);
        // Slightly longer than one letter's 0.5 s, so the checks at 0.55, 1.1 and 1.65 s fall just
        // after the letters due at 0.5, 1.0 and 1.5 s.
        play(0.55);
    }
}
