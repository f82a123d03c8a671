/*
 * Checks the popup that shows rewards and the crystal dialog that leads to it. The fixture acts as
 * the delegate of both and writes their calls into one list, together with the notifications for
 * the counters, so the order between them can be compared. Payments are read from the player's
 * data, since neither popup nor dialog reports them here.
 */
#include "data/NotificationNames.h"
#include "data/events/MapEventsData.h"
#include "events/BonusLayer.h"
#include "events/mapevents/MapEventsCrystalsLayer.h"
#include "stage/base/Text.h"
#include "tests/support/Game.h"

using namespace stage;

namespace {

// Plays the screen that opens them.
struct EventRewards : Game, BonusDelegate, MapEventsCrystalsDelegate {
    void bonusDelegate_DidDismiss(BonusLayerFromType from) override { heard.push_back(format("gone %d", int(from))); }
    void mapEventsCrystalsDelegate_DidPressItem(int item) override { heard.push_back(format("item %d", item)); }
    void mapEventsCrystalsDelegate_showBonusLayer(int count) override { heard.push_back(format("show %d", count)); }

    MapEventsCrystalsLayer* openDialog()
    {
        auto* dialog = open(MapEventsCrystalsLayer::create());
        dialog->setMEDelegate(this);
        return dialog;
    }

    using Words = std::vector<std::string>;
    Words heard;
};

TEST_F(EventRewards, ThePopupTellsTheCountersOfWhatItShowedAndThenItsDelegate)
{
    // Fish have no counter to tell, and crystals that come along with bombs are not announced,
    // although crystals alone are. A popup without rewards still reports that it is gone.
    const std::pair<BonusLayer::Rewards, Words> cases[] = {
        { { .gold = 1600, .shells = 60, .fish = 2001 }, { kGoldNumDidChanged, kShellNumDidChanged, "gone 1" } },
        { { .removeAds = true, .bombs = 15, .crystals = 3 }, { kBombNumDidChanged, "gone 1" } },
        { { .crystals = 10 }, { kCrystalNumDidChanged, "gone 1" } },
        { {}, { "gone 1" } },
    };
    for (auto& [rewards, expected] : cases) {
        heard.clear();
        auto* popup = BonusLayer::create(rewards);
        popup->setBonusDelegate(this);
        popup->setFromType(BonusLayerFromType::VideoBombs);
        for (auto* name : { kGoldNumDidChanged, kShellNumDidChanged, kBombNumDidChanged, kCrystalNumDidChanged })
            popup->observe(name, [=, this] { heard.push_back(name); });
        open(popup);
        tapOn(popup);
        // A second tap while the popup leaves must not repeat the notifications or the call to the
        // delegate.
        tapOn(popup);
        EXPECT_TRUE(untilGone<BonusLayer>());
        EXPECT_EQ(heard, expected);
    }
}

TEST_F(EventRewards, ThePopupWaitsForAParentThatIsOffTheStage)
{
    Ref<Node> shop = Node::create();

    // The shop is not part of the scene yet. The popup already counts as showing, but it appears
    // on the stage only after its parent has been added.
    BonusLayer::create({ .crystals = 10 })->showInNode(shop, 1012);
    play(2);
    scene->addChild(shop);
    EXPECT_TRUE(shop->childByTag<BonusLayer>(1012)->getIsShowing());
    EXPECT_TRUE(untilShown<BonusLayer>());
    EXPECT_TRUE(showing("10"));
}

TEST_F(EventRewards, TheDaysLastVideoPaysOnceAndOnlyALevelIsOfferedAfterIt)
{
    // With two videos counted, the next one is the last of the day, and the free button is missing
    // when the dialog opens again.
    mapEventsData()->setVideoBonusCount(2);
    int before = gameUser()->getCrystalNum();
    video(Video::Watched);
    auto* dialog = openDialog();
    tapOn("Penguin_Free_Btn");
    ASSERT_TRUE(until([&] { return gameUser()->getCrystalNum() > before; }));
    dialog->onBackKey();
    // The back key is refused right after the payment. The dialog then closes by itself, and the
    // gain of exactly 10 shows that it paid once.
    EXPECT_FALSE(dialog->getIsDismissing());
    ASSERT_TRUE(untilGone<MapEventsCrystalsLayer>());
    EXPECT_EQ(gameUser()->getCrystalNum(), before + 10);

    openDialog();
    EXPECT_FALSE(showing("Penguin_Free_Btn"));
    tapOn("SeaCollection_Play_Btn");
    tapOn("SeaCollection_Play_Btn");
    // Two taps on the play button lead to one call.
    EXPECT_EQ(heard, (Words { "show 10", "item 1" }));
}

TEST_F(EventRewards, AVideoThatIsMissingOrClosedEarlyPaysNothingAndLeavesTheDialogUsable)
{
    int before = gameUser()->getCrystalNum();
    video(Video::Missing);
    openDialog();
    tapOn("Penguin_Free_Btn");
    // While no video is to be had, the button gives way to a loading sign. It returns by itself
    // and can be pressed again.
    EXPECT_TRUE(showing("Loading_Btn"));
    video(Video::ClosedEarly);
    ASSERT_TRUE(until([this] { return showing("Penguin_Free_Btn"); }));
    tapOn("Penguin_Free_Btn");
    // Gives the video time to be closed early and to answer before the dialog is left.
    play(2);
    tapOn("ActivityCommon/close.png");
    EXPECT_TRUE(untilGone<MapEventsCrystalsLayer>());
    EXPECT_EQ(gameUser()->getCrystalNum(), before);
    EXPECT_TRUE(heard.empty());
}

}
