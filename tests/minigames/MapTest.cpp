/*
 * Drives the level map and its notice by touch and checks what they show and what they report. The
 * fixture is the delegate of both and collects their codes in one list, so a test can tell that a
 * tap reported once, or not at all. Progress is set up first and the map opened afterwards, anew
 * for each state.
 */
#include "minigames/map/MiniLevelTipsLayer.h"
#include "minigames/map/MiniMapLayer.h"
#include "stage/loop/View.h"
#include "stage/skeleton/SkeletonNode.h"
#include "tests/minigames/MiniGames.h"

using namespace stage;

namespace {

class Map : public MiniGames, public QVAlertLayerDelegate {
protected:
    void alertLayerDelegateDidPressMenuItem(QVAlertLayer*, int code) override { reports.push_back(code); }

    void openMap()
    {
        // A map left from an earlier call would otherwise be searched for points as well.
        scene->removeAllChildren();
        open(MiniMapLayer::create())->setDelegate(this);
    }
    bool isMarked(int level) const { return find<SkeletonNode>(point(level)); }

    std::vector<int> reports;
};

}

TEST_F(Map, ShowsWhatIsPassedAndTellsWhatIsMissing)
{
    passLevels(2, 1);
    openMap();
    EXPECT_TRUE(showing("MiniMapLayer/completed.png", point(2)));
    EXPECT_TRUE(showing("MiniMapLayer/levelPointGray.png", point(3)));
    EXPECT_TRUE(isMarked(3));

    tapOn(point(2));
    play(0.5);
    EXPECT_TRUE(showing("MinigGeme_LVCompleted"));
    tapOn(point(4));
    play(0.5);
    EXPECT_FALSE(showing("MinigGeme_LVCompleted"));
    EXPECT_TRUE(showing("MinigGeme_MiniUnlock"));
    play(3);
    EXPECT_FALSE(showing("MinigGeme_MiniUnlock"));

    // The list holds this one code, so the taps on the passed level 2 and on level 4 reported
    // nothing.
    tapOn(point(3));
    EXPECT_EQ(reports, std::vector { 2 });
}

TEST_F(Map, OpensAtTheOpenLevelWhichATapStartsAndADragDoesNot)
{
    passLevels(19);
    openMap();
    ASSERT_TRUE(point(20));
    EXPECT_NEAR(middleOf(point(20)).y, windowCentre().y, 0.1);
    EXPECT_TRUE(isMarked(20));
    EXPECT_FALSE(point(1));

    // The drag starts on the open level's own point, where a plain tap would start the game.
    drag(middleOf(point(20)), middleOf(point(20)) + Point { 0, 60 }, 1);
    play(2);
    EXPECT_TRUE(reports.empty());
    tapOn(point(20));
    EXPECT_EQ(reports, std::vector { MiniMapLayer::Play });
    EXPECT_EQ(progress()->getPlayingLevelID(), 20);

    // With every level passed there is no next one to mark, so the mark stays on the last.
    int last = gameConfig()->getALLMiniLevelNum();
    passLevels(last);
    openMap();
    EXPECT_TRUE(isMarked(last));
}

TEST_F(Map, TheNoticeCountsInGoodGrammarAndStartsOneGame)
{
    open(MiniLevelTipsLayer::create(1));
    EXPECT_TRUE(showing("MinigGeme_Unlock2"));
    tapOn("CommonResources/close.png");
    EXPECT_TRUE(untilGone<MiniLevelTipsLayer>());

    open(MiniLevelTipsLayer::create(-5))->setDelegate(this);
    EXPECT_TRUE(showing("5") && showing("MinigGeme_Unlocks2"));
    tapOn("SeaCollection_Play_Btn");
    // The second tap must add no second report.
    tapOn("SeaCollection_Play_Btn");
    EXPECT_EQ(reports, std::vector { int(MiniLevelTipsLayer::Play) });
}
