/*
 * Drives the level editor by touches through its whole round: test menu, list of levels, editing,
 * test play and back. After each change of screen a test waits until the new one is there and has
 * stopped fading, since it looks up its buttons and cards. Dialogs appear on the Java side and are
 * read from there. Saved levels are files, which the tests use to tell a change on the screen from
 * one that lasts.
 */
#include "data/GameLevels.h"
#include "data/tutorial/GuideMark.h"
#include "editor/EditGameLayer.h"
#include "editor/EditLevelLayer.h"
#include "editor/EditLevelPointsLayer.h"
#include "editor/TestLayer.h"
#include "shell/startup/SplashLayer.h"
#include "stage/files/Files.h"
#include "stage/java/JavaClass.h"
#include "tests/support/Game.h"
#include "tests/support/Winning.h"

#include <gmock/gmock.h>

using namespace stage;
using testing::HasSubstr;

namespace {

class Editor : public Game {
protected:
    Editor()
    {
        TestLayer::useEditorResources();
        // Marks the guide to the game as done and saves that, so that it does not stand in the way
        // of a test play.
        guideMark()->setDidGuideHowToPlay(true);
        DataSource::saveDataSource();
    }

    template <class T> T* arrive()
    {
        // Waits up to 30 seconds. If the screen does not come, the check fails and the result is
        // null.
        EXPECT_TRUE(until([this] { return find<T>() && !loop.isFading(); }, 30));
        return find<T>();
    }
    void edit(LevelConfig* level)
    {
        loop.replaceScene(EditLevelLayer::scene(level));
        frame();
        arrive<EditLevelLayer>();
    }
    static std::string alert() { return JavaClass("com/quorvane/sandbox/Sandbox").ask("takeShown", std::string()); }

    // Piles first, then the stock.
    std::vector<int> cards() const
    {
        std::vector<int> indexes;
        for (auto* card : findAll<EditCardSprite>())
            indexes.push_back(card->getCardIndex());
        return indexes;
    }
    void touchCard(size_t number) { tapOn(findAll<EditCardSprite>().at(number)->face()); }

    // Gives the cards of one level the number of another, which makes a duplicate on purpose.
    static LevelConfig* copyOf(int source, int id)
    {
        auto* level = GameLevels::getEditLevelConfig(source);
        level->setLevelID(id);
        return level;
    }
};

}

TEST_F(Editor, ALevelIsChangedSavedPlayedAndFoundAgain)
{
    loop.replaceScene(TestLayer::scene(true, true, true));
    arrive<TestLayer>();
    tapOn("Edit levels");
    // The editor refuses to open on the usual channel. With channel 0 the same button leads to the
    // list.
    EXPECT_THAT(alert(), HasSubstr("only support iPad"));
    sandbox("channel", "0");
    tapOn("Edit levels");
    arrive<EditLevelPointsLayer>();
    tapOn("12");
    arrive<EditLevelLayer>();

    auto wanted = cards();
    ASSERT_EQ(wanted.size(), 52u);
    // One taken and put back, two of one pile, and one of a pile with one of the stock.
    for (size_t card : { 7, 7, 1, 2, 0, 51 })
        touchCard(card);
    // Repeats the touches on the expected list. Touching card 7 twice changes nothing, 1 and 2
    // trade places, and so do 0 and 51.
    std::swap(wanted[1], wanted[2]);
    std::swap(wanted[0], wanted[51]);
    EXPECT_EQ(cards(), wanted);
    // The card that came from a pile now belongs to the stock, so a trade has to update the stack
    // stored with the card as well.
    EXPECT_EQ(findAll<EditCardSprite>().back()->getCardConfig()->getStackIndex(), DeckStack);
    tapOn("保存");
    EXPECT_THAT(alert(), HasSubstr("Save Successfully"));

    tapOn("试玩");
    arrive<EditGameLayer>();
    play(4);
    backKey();
    play(1);
    tapOn("Pause_Home_Btn");
    arrive<EditLevelLayer>();
    tapOn("随机");
    play(1.1);
    // The random deal is left unsaved. Opening level 12 again must therefore show the cards as
    // they were saved before the test play.
    EXPECT_NE(cards(), wanted);
    tapOn("返回");
    arrive<EditLevelPointsLayer>();
    tapOn("12");
    arrive<EditLevelLayer>();
    EXPECT_EQ(cards(), wanted);
}

TEST_F(Editor, AWonTestPlayPaysAndReturns)
{
    edit(GameLevels::getEditLevelConfig(1));
    // Adds the gold that is still waiting to be booked, so the comparison holds whether or not the
    // winnings have reached the purse.
    int gold = gameUser()->getGoldCoinsNum() + gameUser()->getGoldChangeNum();
    tapOn("试玩");
    arrive<EditGameLayer>();
    ASSERT_TRUE(winByTouches(find<CardLayer>(), [this] { frame(); }));
    arrive<EditLevelLayer>();
    EXPECT_GT(gameUser()->getGoldCoinsNum() + gameUser()->getGoldChangeNum(), gold);
}

TEST_F(Editor, AfterANewDealTestPlayReturnsToTheLevelThatWasDealt)
{
    edit(GameLevels::getEditLevelConfig(650));
    tapOn("试玩");
    auto* play = arrive<EditGameLayer>();
    play->gotoPlayNextLevel(false, nullptr);
    int dealt = play->getGameData()->getLevelConfigID();
    // The test proves something only if the new deal is a different level from the one that was
    // opened.
    ASSERT_NE(dealt, 650);
    play->backHomeAction();
    arrive<EditLevelLayer>();
    EXPECT_TRUE(showing("Level:" + std::to_string(dealt)));
}

TEST_F(Editor, TheLaunchAsksOnlyWhatItsSwitchesSay)
{
    struct {
        DeveloperSwitches on;
        bool language, artwork, editor;
    } cases[] = {
        { { true, false, true }, true, false, true },
        { { true, true, false }, true, true, false },
        { { false, false, true }, false, false, false },
    };
    // The first switch decides about the language row and, with it, whether the menu or the splash
    // screen comes first. The editor switch alone, as in the third case, does not open the menu.
    for (auto [on, language, artwork, editor] : cases) {
        Ref<Scene> first = GameApplication::firstScene(on);
        EXPECT_EQ(bool(showing("Language: English", first)), language);
        EXPECT_EQ(bool(showing("Artwork: automatic", first)), artwork);
        EXPECT_EQ(bool(showing("Edit levels", first)), editor);
        EXPECT_EQ(bool(find<SplashLayer>(first)), !language);
    }
    // The artwork switch is enough to bring up the menu, even without the language switch.
    EXPECT_TRUE(find<TestLayer>(GameApplication::firstScene({ false, true, false })));
}

TEST_F(Editor, AMissingCardIsNamedAndNothingSaved)
{
    auto* level = GameLevels::getEditLevelConfig(1);
    // Its first pile is the six of clubs.
    level->getCardStackConfig(0)->replaceCardConfigForIndex(0, CardConfig::create(Hearts, Ace));
    edit(level);
    for (const char* button : { "保存", "试玩" }) {
        tapOn(button);
        // The ace of hearts has taken the place of the six of clubs, so that six is what the
        // dialog names. Saving and test play both check the deal first.
        EXPECT_THAT(alert(), HasSubstr("Suit=1  num=6"));
    }
    EXPECT_FALSE(Files::shared().exists(GameLevels::getEditLevelConfigStr(1)));
}

TEST_F(Editor, DuplicatesAreFoundAmongTheirKind)
{
    // The first three pairs stay within one range of level numbers, while the last finds level 9
    // from a level numbered 20006.
    for (auto [source, id] : { std::pair { 1565, 3 }, { 10760, 10002 }, { 20371, 20005 }, { 9, 20006 } }) {
        edit(copyOf(source, id));
        tapOn("检重");
        // The search works on saved levels, so the copy has no match until it has been saved.
        EXPECT_THAT(alert(), HasSubstr("没有发现")) << "not saved yet";
        tapOn("保存");
        tapOn("检重");
        EXPECT_THAT(alert(), HasSubstr(format("LevelID=%d , LevelID=%d", id, source)));
    }
}

TEST_F(Editor, ASaveThatFailsSaysSo)
{
    // A file stands where the folder belongs.
    Files::shared().write(Files::shared().writableFolder() + "EditLevels", "", false);
    edit(GameLevels::getEditLevelConfig(1));
    tapOn("保存");
    // The folder cannot be made where a file of that name stands, and the dialog has to admit that
    // nothing was written.
    EXPECT_THAT(alert(), HasSubstr("not written"));
}

TEST_F(Editor, TheListOpensNearTheLevelThatWasEdited)
{
    for (auto [edited, near] : { std::pair { 650, "671" }, { 10400, "10400" }, { 20200, "20200" } }) {
        loop.replaceScene(EditLevelPointsLayer::scene(edited));
        frame();
        // The second frame gives the list time to settle at its place after the scene has changed.
        frame();
        EXPECT_TRUE(showing(near)) << edited;
    }
}
