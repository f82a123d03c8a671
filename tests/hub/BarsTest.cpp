/*
 * Plays the hub's two bars the way a finger does: tabs, the feeding button, the daily challenge,
 * the back key and what flies into a tab. A test first sets up the player's data, then enters the
 * hub, taps, and lets time run with play() or pass(). What the hub wants done by others is read
 * from the names in asked, and what the player sees from find() and showing().
 */
#include "ads/QVAdController.h"
#include "aquarium/FeedFishVideoLayer.h"
#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "aquarium/fishshop/CommonLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "data/AppSetting.h"
#include "data/tutorial/GuideMark.h"
#include "hub/settings/QuitLayer.h"
#include "minigames/map/MiniMapLayer.h"
#include "tests/hub/OnHub.h"

using namespace quorvane;
using namespace stage;
using enum MainBottomItemType;

namespace {

class Bars : public OnHub {
protected:
    void SetUp() override
    {
        OnHub::SetUp();
        beQuietPlayer();
        gameUser()->addNewFishToFishbowl(1);
        gameUser()->getInUseFishbowlData()->addTotalExpNum();
    }
    void useUpFeedings()
    {
        // The pause after each tap lets the food land, as a tap during its fall does not count.
        for (int i = 0; i < FeedFishItemSprite::Feedings; ++i) {
            tapOn<FeedFishItemSprite>();
            play(0.7);
        }
    }
    bool feedButtonShows(const char* text) const { return showing(text, find<FeedFishItemSprite>()); }
};

}

TEST_F(Bars, EachTabShowsItsScreenAlone)
{
    // Set before the hub is entered, the red point has to be there from the start, and to be gone
    // after the round through the tabs.
    guideMark()->setFishRedPoint(true);
    enterAtRest();
    EXPECT_TRUE(showing("CommonResources/redPoint.png", hub->bottomBar()));
    tapTab(Fishbowls);
    EXPECT_TRUE(find<AquariumLayer>() && !find<MainTopLayer>() && !find<FeedFishItemSprite>());
    tapTab(MiniGames);
    EXPECT_TRUE(find<MiniMapLayer>() && !find<AquariumLayer>());
    tapTab(FishShop);
    EXPECT_TRUE(find<FishShopLayer>() && !find<MiniMapLayer>());
    tapTab(Play);
    EXPECT_TRUE(find<MainTopLayer>() && find<FeedFishItemSprite>() && !find<Popup>());
    EXPECT_FALSE(showing("CommonResources/redPoint.png", hub->bottomBar()));
    EXPECT_TRUE(asked.empty());
    // The tabs so far have asked for nothing. Play is already open here, and a tap on its selected
    // button starts the level.
    tapOn("MainMenu/playSelected.png");
    EXPECT_EQ(asked, Names { "level" });
}

TEST_F(Bars, TheDailyChallengeSaysHowManyGamesItNeeds)
{
    // Three wins are needed: 3 - 0 leaves "3 more levels", 3 - 2 leaves "1 more level", in the
    // singular.
    for (auto [wins, tip] : { std::pair { 0, "Win 3 more levels first" }, { 2, "Win 1 more level first" } }) {
        gameUser()->setPlayGameCount(wins);
        enterAtRest();
        tapOn("MainMenu/dailyChallenged2.png");
        EXPECT_TRUE(showing(tip));
        EXPECT_EQ(openTab(), Play);
    }
}

TEST_F(Bars, TheBottomBarAndWhatFliesIntoItMakeRoomForTheBanner)
{
    sandbox("bannerHeight", "100");
    enterAtRest();
    // Without a banner the bar rests at 4, which stays as the gap above a banner: one of 50 units
    // would put the bar at 54.
    QVAdController::dismissBannerAd();
    play(2);
    EXPECT_FLOAT_EQ(hub->bottomBar()->getPosition().y, 4);
    QVAdController::initializeAds();
    QVAdController::showBannerAd(2);
    play(3);
    // With a height of 0 the next line would only repeat the check without a banner.
    ASSERT_GT(QVAdController::getBannerAdHeight(), 0);
    EXPECT_FLOAT_EQ(hub->bottomBar()->getPosition().y, QVAdController::getBannerAdHeight() + 4);

    // The target has to be asked for after the bar has moved up, to show that it follows the tab
    // and is no fixed place.
    Point target
        = static_cast<QVAlertLayerDelegate*>(hub.get())->alertLayerDelegateGetTargetPos(nullptr, int(Fishbowls), 0.5f);
    Point tab = middleOf(showing("MainMenu/fishbowlBtn.png"));
    EXPECT_NEAR(target.x, tab.x, 0.01f);
    EXPECT_NEAR(target.y, tab.y, 0.01f);
    // Just longer than the 0.5 handed over above; by then the bowls' tab has its red point.
    play(0.6);
    EXPECT_TRUE(guideMark()->getAquariumRedPoint());
}

TEST_F(Bars, TheBowlsTipStaysInTheWindowInArabic)
{
    speak(quorvane::Arabic);
    enterAtRest();
    tapOn<AquariumSprite>();
    play(0.5);
    Node* tip = showing("MainTopLayer/aquariumTipsBG.png");
    ASSERT_TRUE(tip);
    // The tip's bounds are in its own coordinates, so they are turned into the window's before the
    // left edge is compared with 0.
    EXPECT_GE(tip->toWorld()(tip->bounds()).x, 0);
}

TEST_F(Bars, FourFeedingsPayAndThenTheButtonWaits)
{
    enterAtRest();
    int gold = gameUser()->getGoldCoinsNum();
    EXPECT_TRUE(feedButtonShows("4"));
    // The second tap comes while the food is still falling.
    tapOn<FeedFishItemSprite>();
    tapOn<FeedFishItemSprite>();
    play(0.7);
    EXPECT_TRUE(feedButtonShows("3"));
    // Three feedings are left, so the last tap of this loop feeds nothing. Together with the tap
    // during the fall that makes two taps without effect: asked holds four names, and the gold
    // grows by 8, not more.
    useUpFeedings();
    EXPECT_EQ(asked, Names(4, "feed"));
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold + 8);
    ASSERT_TRUE(untilShown<FeedFishVideoLayer>());
    backKey();
    EXPECT_TRUE(until([this] { return feedButtonShows("00S55"); }));

    tapTab(FishShop);
    // The wait was down to 55 seconds, so 60 are enough, though the button is not on the screen
    // meanwhile.
    pass(60);
    tapTab(Play);
    EXPECT_TRUE(feedButtonShows("4"));

    // The clock was an hour ahead.
    useUpFeedings();
    backKey();
    // The wait now seems to have begun an hour in the future. The feedings must come back at once
    // instead of after that hour.
    pass(-3600);
    play(1.1);
    EXPECT_TRUE(feedButtonShows("4"));
}

TEST_F(Bars, AVideoSkipsTheWaitOnlyWhenItIsWatched)
{
    appSetting()->setIsFeedAdLayerDisplay(false);
    video(Video::Missing);
    enterAtRest();
    useUpFeedings();
    tapOn<FeedFishItemSprite>();
    EXPECT_TRUE(showing("Loading_Btn"));
    // The order matters: a watched video fills the button up, and the next tap would then feed and
    // play no video.
    for (auto how : { Video::ClosedEarly, Video::Watched }) {
        video(how);
        tapOn<FeedFishItemSprite>();
        play(4);
        EXPECT_EQ(feedButtonShows("4"), how == Video::Watched);
        if (how == Video::ClosedEarly) {
            EXPECT_TRUE(VideoOffer::isAvailable()) << "the next one is asked for";
        }
    }
    // The button feeds again, so this tap costs one of the four and asks for no video.
    tapOn<FeedFishItemSprite>();
    EXPECT_TRUE(feedButtonShows("3"));
}

TEST_F(Bars, TheBackKeyClosesOnePopupAtATimeAndThenOffersToQuit)
{
    enterAtRest();
    tapTab(FishShop);
    hub->open<BuyFishLayer>(1, false);
    hub->open<CommonLayer>(CommonLayerType::NoRoomForFish);
    play(1);
    backKey();
    play(1);
    EXPECT_TRUE(!find<CommonLayer>() && find<BuyFishLayer>());
    backKey();
    play(1);
    EXPECT_FALSE(hub->popups().common());

    // A shown pause and a locked hub each have to swallow the back key. Each flag is taken back
    // before the next step, so that one cannot hide the failure of the other.
    gameUser()->setDidShowGamePause(true);
    backKey();
    gameUser()->setDidShowGamePause(false);
    hub->setDidLock(true);
    backKey();
    hub->setDidLock(false);
    EXPECT_FALSE(hub->popups().common());

    backKey();
    // The quit popup comes over the shop, and the tab stays as it is.
    EXPECT_TRUE(untilShown<QuitLayer>() && find<FishShopLayer>());
    backKey();
    EXPECT_TRUE(untilGone<QuitLayer>());
}

TEST_F(Bars, AHiddenTabAndAClosedScreenAreBackAtTheNextReview)
{
    enterAtRest();
    auto* bar = hub->bottomBar();
    tapTab(FishShop);
    // The bowls are not open, so this call must leave the shop alone.
    hub->hiddenAquariumLayer();
    EXPECT_TRUE(find<FishShopLayer>()) << "another class's hider";
    hub->hiddenFishShopLayer();
    bar->hiddenItem(MiniGames);
    bar->hiddenSelectedItem(FishShop);
    EXPECT_FALSE(find<FishShopLayer>() || showing("MainMenu/mini.png") || showing("Home_Fish_Btn"));
    // Both buttons return, and with them the shop's screen, since its tab was the open one when it
    // was hidden.
    bar->checkReviewItem(None);
    EXPECT_TRUE(find<FishShopLayer>() && showing("MainMenu/mini.png") && showing("Home_Fish_Btn"));
}

TEST_F(Bars, ACrownFliesIntoItsTabWithinTheTimeThatIsAnswered)
{
    enterAtRest();
    float seconds = hub->bottomBar()->showGainCrownTipsAction();
    play(0.8);
    Point crown = middleOf(showing("CommonResources/crownBig2.png")), tab = middleOf(showing("MainMenu/mini.png"));
    // After 0.8 seconds the crown may still be somewhat above or below the tab, but hardly beside
    // it.
    EXPECT_NEAR(crown.x, tab.x, 20);
    EXPECT_NEAR(crown.y, tab.y, 80);
    // The rest of the answered time: of 1.5 seconds, 0.7 would be left. By its end the crown has
    // to be gone, as callers may go on then.
    play(seconds - 0.8);
    EXPECT_FALSE(showing("CommonResources/crownBig2.png"));
}
