/*
 * Checks how the game and a real Java machine work together on ads, purchases, prices, remote
 * texts, the notch and the network's clock. The fixture starts Java once and records the
 * notifications it hears, in order, in one list of shortened names. A test calls the C++ side,
 * pumps Java and the loop together, and compares that list with what it expects. Settings travel
 * the other way, as Java system properties that steer the sandbox and are cleared when the fixture
 * ends. Answers come with later frames, so several tests first check that a call alone has brought
 * nothing.
 */
#include "ads/QVAdController.h"
#include "ads/QVAdLayer.h"
#include "ads/QVVideoAdCallback.h"
#include "cardgame/CardLayer.h"
#include "data/AppInfo.h"
#include "data/SaveNow.h"
#include "data/shop/IAPInfo.h"
#include "desktop/JavaSide.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/bridge/QVGameCommon.h"
#include "framework/core/QVDateKitHelper.h"
#include "framework/widgets/Resources.h"
#include "shell/startup/GameApplication.h"
#include "shop/IAPCallback.h"
#include "shop/IAPHelper.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/files/Files.h"
#include "stage/loop/Application.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "tests/support/Data.h"
#include "tests/support/Products.h"

#include <gmock/gmock.h>
#include <thread>
#include <unistd.h>

using namespace quorvane;
using namespace stage;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The game in a process with a real Java machine, which starts with the first test and stays. Java's answers take two
// frames.
class JavaSide : public Data, public Application {
protected:
    JavaSide()
    {
        // A static local is initialised once per process, so later fixtures reuse the running
        // machine. The delay and the ad unit lists given here therefore hold for the whole run.
        static bool started = desktop::startJava(Files::shared().writableFolder(),
            { { "windows", "false" }, { "delay", "0.03" }, { "remote.Admob_Reward_AdsIds", "A,B" },
                { "remote.Admob_Interstitial_AdsIds", "C,D" } });
        EXPECT_TRUE(started);
        Loop::shared().start();
        Loop::shared().replaceScene(Scene::create());
        QVAdController::initializeAds();
        for (const char* name : { kNotificationVideoAdsDidCache, kNotificationVideoAdsDidShow,
                 kNotificationVideoAdsCompleted, kNotificationVideoAdsDidDismiss, kNotificationDidPurchaseProduct,
                 kNotificationPurchaseProductFailed, kNotificationDidUpdateAllLocalizedPrice })
            Notifications::shared().observe(this, name, [=, this] {
                // Java may call from threads of its own, as the shop test does on purpose.
                // Whatever reaches the game has to arrive on the thread that built the fixture.
                EXPECT_EQ(std::this_thread::get_id(), stageThread);
                // Moves the pointer past the 13 characters of the common prefix, so
                // kNotificationVideoAdsDidCache is kept as VideoAdsDidCache.
                heard.push_back(name + std::string("kNotification").size());
            });
    }
    ~JavaSide() override
    {
        // Lets answers that are still on their way arrive while this fixture listens, instead of
        // in the middle of the next test. The observers hold this, so they must be gone before it
        // is.
        frames();
        Notifications::shared().removeAll(this);
        for (const auto& setting : changed)
            System.ask("clearProperty", std::string(), setting);
    }

    bool launch() override { return true; }
    void toBackground() override { heard.push_back("away"); }
    void toForeground() override
    {
        returnToGame();
        heard.push_back("back in the game");
    }

    // Puts two consumable products of 500 and 900 gold, one lasting product of 7 gold and one
    // without any fields into the configuration, then makes the game read it. In the shop,
    // getProduct(1) is driftwell.gold1 and getProduct(2) is driftwell.gold2.
    void shipProducts()
    {
        auto* sections = Dictionary::create();
        sections->set("IAPProductConfigDic",
            productTable({ { "driftwell.gold1", { { "reward_gold", "500" }, { "isconsumable", "1" } } },
                { "driftwell.gold2", { { "reward_gold", "900" }, { "isconsumable", "1" } } },
                { "driftwell.removeads", { { "reward_gold", "7" } } }, { "driftwell.new", {} } }));
        ship(sections, archives::Config);
        gameConfig()->decryptGameCfg();
    }

    // In the sandbox, from now on.
    void set(const std::string& setting, const std::string& value)
    {
        // The full property name is remembered for the destructor, because the Java machine
        // outlives the test and would hand the setting on to the next one.
        changed.push_back("sandbox." + setting);
        System.ask("setProperty", std::string(), changed.back(), value);
    }

    // Java goes first in each round, so that the loop can handle what it delivered in the same
    // round.
    static void frames(int count = 10)
    {
        while (count--) {
            desktop::pumpJava();
            Loop::shared().frame(1.0 / 60, nullptr);
        }
    }

    // What was heard since the last time.
    std::vector<std::string> news(int count = 10)
    {
        // The exchange leaves the list empty, so a name is reported by one call and not again by
        // the next.
        frames(count);
        return std::exchange(heard, {});
    }

    // The ad units that were asked for since the last time.
    static std::string askedUnits()
    {
        // Takes twice the usual frames, since a unit that fails is followed by further requests.
        // The fallback "?" tells a call that failed apart from an answer that lists no units.
        frames(20);
        return JavaClass("com/quorvane/sandbox/Ads").ask("takeAskedUnits", std::string("?"));
    }

    static constexpr JavaClass System { "java/lang/System" };
    std::vector<std::string> changed;
    std::thread::id stageThread = std::this_thread::get_id();
    // Holds the shortened notification names together with "away" and "back in the game", in order
    // of arrival. The order matters, because ElementsAre compares it too.
    std::vector<std::string> heard;
};

}

TEST_F(JavaSide, PlaysAVideoFromBeginningToEnd)
{
    EXPECT_FALSE(QVAdController::showVideoAd());
    QVAdController::prepareVideos();
    // Preparing merely asks for a video. That it is ready is heard some frames later.
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_THAT(news(), ElementsAre("VideoAdsDidCache"));

    EXPECT_TRUE(QVAdController::showVideoAd());
    EXPECT_THAT(heard, IsEmpty());
    // The flag is set before showVideoAd returns, although no notification has come yet.
    EXPECT_TRUE(gameUser()->getIsPlayingAds());
    EXPECT_THAT(
        news(), ElementsAre("away", "back in the game", "VideoAdsDidShow", "VideoAdsCompleted", "VideoAdsDidDismiss"));
    EXPECT_FALSE(gameUser()->getIsPlayingAds());

    // One showing uses the video up, so a second one has to be prepared first.
    EXPECT_FALSE(QVAdController::isVideoAdAvailable());
    QVAdController::prepareVideos();
    frames();
    set("watched", "false");
    EXPECT_TRUE(QVAdController::showVideoAd());
    // Drops the VideoAdsDidCache of the second loading, so that what follows is the showing alone.
    // A video that was not watched to its end lacks VideoAdsCompleted but is still shown and
    // dismissed.
    heard.clear();
    EXPECT_THAT(news(), ElementsAre("away", "back in the game", "VideoAdsDidShow", "VideoAdsDidDismiss"));
}

TEST_F(JavaSide, WakesTheGameOnlyWhenNothingIsInItsWay)
{
    QVAdController::prepareVideos();
    news();
    ASSERT_TRUE(QVAdController::showVideoAd());
    // Pumps Java without running the loop, so the checks see the step from the video back to the
    // game on its own.
    auto pump = [](int times, bool isMinimised) {
        while (times--)
            desktop::pumpJava(isMinimised);
    };
    pump(1, true);
    pump(1, false);
    EXPECT_THAT(heard, ElementsAre("away")) << "below the video";
    // Ten rounds are time enough for the video to end, yet the game stays away while the window is
    // minimised. The first round with the window restored wakes it.
    pump(10, true);
    EXPECT_THAT(heard, ElementsAre("away")) << "minimised";
    pump(1, false);
    EXPECT_THAT(heard, ElementsAre("away", "back in the game"));
}

TEST_F(JavaSide, SavesWhatHasChangedBeforeAnythingCoversTheGame)
{
    QVAdController::prepareVideos();
    QVAdController::prepareInterstitialAd();
    frames();
    // Returns true so that it has the same signature as the two functions that show ads. A
    // purchase covers the game as well and sets the same playing flag.
    auto buy = [] {
        auto* store = IAPHelper::sharedIAPHelper();
        store->purchaseProduct(store->getProduct(1));
        return true;
    };
    // The plus sign turns the lambda into a plain function pointer. Without it the list would have
    // no common type to deduce.
    for (bool (*cover)() : { QVAdController::showVideoAd, QVAdController::showInterstitialAd, +buy }) {
        shipProducts();
        gameUser()->addGoldCoinsNum(10);
        int gold = gameUser()->getGoldCoinsNum();
        EXPECT_TRUE(cover() && gameUser()->getIsPlayingAds());
        // The restart follows with no frame in between, so the ten coins survive only if the
        // covering call itself has saved them.
        restart();
        EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold);
        frames();
    }
}

// The unit's second chance included, and then silence until somebody asks again.
TEST_F(JavaSide, TriesTheNextAdAfterOneThatFails)
{
    // Takes away the units that earlier requests left in Java's list, which the fixture does not
    // reset.
    askedUnits();
    set("failingUnits", "*");
    QVAdController::prepareVideos();
    // With both units failing, A is asked once, B follows and gets a second try, and then the
    // requests stop.
    EXPECT_EQ(askedUnits(), "A B B ");
    QVAdController::prepareInterstitialAd();
    EXPECT_EQ(askedUnits(), "C D D ");
    set("failingUnits", "A");
    // Nothing is announced for the failures. The empty list also shows that no attempt went on in
    // the meantime and succeeded under the new setting.
    EXPECT_THAT(news(), IsEmpty());
    QVAdController::prepareVideos();
    // A fails and B loads, so B needs no second try this time.
    EXPECT_EQ(askedUnits(), "A B ");
    EXPECT_THAT(news(), ElementsAre("VideoAdsDidCache"));
}

TEST_F(JavaSide, ShowsNoInterstitialOnceAdsAreBoughtOff)
{
    QVAdController::prepareInterstitialAd();
    askedUnits();
    ASSERT_TRUE(QVAdController::isInterstitialAdAvailable());

    appInfo()->setDidRemoveAd(true);
    // The interstitial is already loaded here, but the bought removal outweighs it. Neither
    // showing nor preparing may get as far as asking for a unit.
    EXPECT_FALSE(QVAdController::isInterstitialAdAvailable());
    EXPECT_FALSE(QVAdController::showInterstitialAd());
    QVAdController::prepareInterstitialAd();
    EXPECT_EQ(askedUnits(), "");
    EXPECT_THAT(news(), IsEmpty());

    appInfo()->setDidRemoveAd(false);
    // The loaded ad was kept while ads were off and can be shown without being prepared again.
    EXPECT_TRUE(QVAdController::showInterstitialAd());
    EXPECT_THAT(news(), ElementsAre("away", "back in the game"));
}

TEST_F(JavaSide, HasANotchThatTheCardsKeepClearOf)
{
    GameApplication::fitResolution();
    set("notch", "80");
    TableLayout layout;
    // Positions count from the bottom, so subtracting them from the window height gives the
    // distance from the top edge, where the notch is.
    EXPECT_FLOAT_EQ(windowSize().height - layout.getPosForIndex_Deck().y, 178.125f);
    EXPECT_FLOAT_EQ(windowSize().height - layout.getPosForIndex_Table(0).y, 296.25f);
}

TEST_F(JavaSide, HasAVideoThatAChestOnTheDeckOffers)
{
    struct : CardLayerDelegate {
        void cardLayerDelegate_MovedCards(CardStackIndex, CardStackIndex, Point, float, bool) override { }
        void cardLayerDelegate_StartShowGameSuccessAction() override { }
        void cardLayerDelegate_LuckySpin(GameVideoType) override { ++offers; }
        int offers = 0;
    } owner;
    GameApplication::fitResolution();
    Resources sheets { "GameLayer/GameLayer.plist", "GameLayer/BottomLayer.plist", "GameLayer/CardBack/CardBack.plist",
        "GameLayer/CardSuit.plist" };
    QVAdController::prepareVideos();
    // A press and a lift at one place make a tap. The 40 frames after it are two thirds of a
    // second in which the card can move before the next draw.
    auto tap = [](Point place) {
        Loop::shared().touches().press(1, place);
        Loop::shared().touches().lift(1, place);
        frames(40);
    };

    // Every other won level.
    for (auto [wins, offers] : { std::pair(0, 0), std::pair(1, 0), std::pair(2, 1) }) {
        gameUser()->setPlayCount(wins);
        Loop::shared().replaceScene(Scene::create());
        frames();
        // Builds the smallest useful deal: the five of spades on the first pile and the clubs from
        // two to king in the stock, which leaves enough cards for six draws.
        auto* deal = GameData::create();
        deal->setGameStatus(GameStatus::Playing);
        deal->getCardStackData(0)->CardStackData::addCard(CardData::create(Spades, 5), 0);
        for (int number = 2; number <= King; ++number)
            deal->getCardStackData(DeckStack)->addCard(CardData::create(Clubs, number));
        auto* table = CardLayer::create(deal);
        table->setPosition(windowCentre());
        table->setDelegate(&owner);
        Loop::shared().scene()->addChild(table);

        for (int draw = 0; draw < 6; ++draw)
            tap(table->layout().getPosForIndex_Deck());
        frames(180);
        // The corner where its button comes to rest.
        tap({ 46, 195 });
        // The counter runs on through the three rounds. It stays at 0 for no win and one win, and
        // two wins bring the first offer.
        EXPECT_EQ(owner.offers, offers) << wins;
        table->removeFromParent();
    }
    // The last round set the count to 2, and the offer has left it at -1.
    EXPECT_EQ(gameUser()->getPlayCount(), -1);
}

TEST_F(JavaSide, MakesRoomForTheBanner)
{
    class Screen : public QVAdLayer {
    public:
        static Screen* create() { return make<Screen>(); }
        void willChangeToAdUI() override { told += format("%.1f ", QVAdController::getBannerAdHeight()); }
        void willChangeToNormalUI() override { told += "normal "; }
        std::string told;
    };
    // The stage is scaled by the smaller of 768/480 = 1.6 and 1300/800 = 1.625, so it is 1280
    // pixels high and leaves a bar of 10 pixels above and below. A banner of 90 pixels thus covers
    // 80 pixels of the stage, which are 80/1.6 = 50 design units.
    View::shared().setFrameSize({ 768, 1300 });
    View::shared().setDesignSize({ 480, 800 });
    // The reference keeps the screen alive while it is taken out of the scene and put back further
    // down.
    Ref<Screen> screen = Screen::create();
    Loop::shared().replaceScene(Scene::create());
    frames(1);
    Loop::shared().scene()->addChild(screen);

    // The lowest ten pixels lie on the bar below the stage.
    set("bannerHeight", "90");
    QVAdController::showBannerAd(2);
    EXPECT_EQ(screen->told, "");
    frames();
    // Asking again for a banner that already stands must not tell the screen a second time.
    QVAdController::showBannerAd(2);
    frames();
    EXPECT_EQ(screen->told, "50.0 ");
    // A screen that left and came back must still hear of the dismissal exactly once.
    screen->removeFromParent();
    Loop::shared().scene()->addChild(screen);
    QVAdController::dismissBannerAd();
    // The height is 0 as soon as the dismissal returns, before another frame has run.
    EXPECT_EQ(QVAdController::getBannerAdHeight(), 0);
    frames();
    EXPECT_EQ(screen->told, "50.0 normal ");

    // A banner that is dismissed while it loads never comes.
    QVAdController::showBannerAd(2);
    QVAdController::dismissBannerAd();
    frames();
    EXPECT_EQ(screen->told, "50.0 normal ");
    Loop::shared().replaceScene(Scene::create());
}

TEST_F(JavaSide, SellsAProductOnce)
{
    shipProducts();
    auto* store = IAPHelper::sharedIAPHelper();
    store->purchaseProduct(store->getProduct(1));
    // More taps, while the store still opens: on a video, and on the price again.
    coverGame(Cover::Video, [] { return true; });
    // This tap falls into the purchase that is still opening and must not start another. One
    // DidPurchaseProduct and 500 gold on top of the initial 1500 show that a single sale went
    // through.
    store->purchaseProduct(store->getProduct(1));
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_TRUE(gameUser()->getIsPlayingAds());
    EXPECT_THAT(news(), ElementsAre("away", "back in the game", "DidPurchaseProduct"));
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 2000);

    // The store repeats itself, also on threads of its own and after the game has been closed. What it calls a
    // transaction is its own affair.
    const std::string transaction("\x01<\0]]> \xF0\x9F\x90\xA0", 11);
    // The transaction has a zero byte, a control character, markup signs and a four-byte UTF-8
    // character among its eleven bytes. They must survive the save, or the repeat after the
    // restart would look like a new purchase.
    auto repeat = [=] { JavaHelper.call("didPurchaseProduct", "driftwell.gold2", transaction); };
    std::thread one(repeat), another(repeat);
    repeat();
    one.join();
    another.join();
    // Deliveries wait for a frame, also the one made on this thread. Of the three, one pays: 2000
    // + 900 = 2900.
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_THAT(news(), ElementsAre("DidPurchaseProduct"));
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 2900);
    restart();
    shipProducts();
    repeat();
    EXPECT_THAT(news(), IsEmpty());

    // What is bought for good stays the same purchase.
    for (int times = 0; times < 2; ++times) {
        // The lasting product pays its 7 gold the first time, and the second purchase adds
        // nothing: 2900 + 7 = 2907.
        store->purchaseProduct(store->getProductRemoveAd());
        frames();
    }
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 2907);
}

TEST_F(JavaSide, KeepsAPurchaseUntilTheGameKnowsWhatItPays)
{
    auto deliver = [](const char* id) { JavaHelper.call("didPurchaseProduct", id, "open since yesterday"); };
    deliver("driftwell.gold1");
    // Without a product table the delivery brings neither success nor failure. It is held back and
    // paid once the table has been read.
    EXPECT_THAT(news(), IsEmpty());
    shipProducts();
    EXPECT_THAT(news(), ElementsAre("DidPurchaseProduct"));
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 2000);

    // Whether it may be bought again is asked at any time.
    GameConfig::forget();
    // Each fallback is the opposite of the expected answer, so a call that does not get through
    // cannot pass for a right one.
    EXPECT_TRUE(JavaHelper.ask("isConsumableProduct", false, "driftwell.gold1"));
    EXPECT_FALSE(JavaHelper.ask("isConsumableProduct", true, "driftwell.removeads"));
}

TEST_F(JavaSide, LeavesAnUnknownPurchaseForLater)
{
    auto deliver = [] { JavaHelper.call("didPurchaseProduct", "driftwell.new", "A"); };
    // Here a configuration has been read, but it does not know the product. The purchase is
    // reported as failed instead of being held back silently.
    gameConfig()->decryptGameCfg();
    deliver();
    EXPECT_THAT(news(), ElementsAre("PurchaseProductFailed"));
    shipProducts();
    // The same transaction comes again and succeeds, so the failure before must not have marked it
    // as settled.
    deliver();
    EXPECT_THAT(news(), ElementsAre("DidPurchaseProduct"));
}

TEST_F(JavaSide, TellsLocalPrices)
{
    shipProducts();
    set("price.driftwell.gold1", "1,79 €");
    auto* store = IAPHelper::sharedIAPHelper();
    store->requestAllLocalizedPrice();
    // The second request comes before the first is answered, and both together lead to one
    // announcement.
    store->requestAllLocalizedPrice();
    EXPECT_THAT(news(), ElementsAre("DidUpdateAllLocalizedPrice"));
    EXPECT_EQ(store->getProduct(1)->getPrice(), "1,79 €");
    EXPECT_EQ(store->getProduct(2)->getPrice(), "$0.00");

    // Whatever does not fit together is left out.
    using Texts = std::vector<std::string>;
    // Four ids meet three prices. The first price has no text and leaves 1,79 € in place, the
    // second belongs to an unknown product, the third fits, and the last id has no price at all.
    JavaHelper.call("didUpdateAllLocalizedPrice",
        Texts { "driftwell.gold1", "driftwell.gold99", "driftwell.gold2", "driftwell.removeads" },
        Texts { "", "9 €", "2 €" });
    EXPECT_THAT(news(), ElementsAre("DidUpdateAllLocalizedPrice"));
    EXPECT_EQ(store->getProduct(1)->getPrice(), "1,79 €");
    EXPECT_EQ(store->getProduct(2)->getPrice(), "2 €");
    EXPECT_EQ(store->getProductRemoveAd()->getPrice(), "$0.00");
}

TEST_F(JavaSide, MayLackWhatTheGameAsksFor)
{
    set("channel", "0");
    EXPECT_EQ(QVGameCommon::getChannel(), 0);
    EXPECT_FALSE(QVGameCommon::isGDPRCountry());
    // The second argument is the fallback that comes back when the method, or below even the
    // class, does not exist.
    EXPECT_EQ(JavaHelper.ask("noSuchMethod", 5), 5);
    EXPECT_EQ(JavaClass("no/such/Type").ask("getChannel", 5), 5);
    // Another signature is another method.
    EXPECT_EQ(JavaHelper.ask("getChannel", std::string("?")), "?");
    // A method that throws.
    set("channel", "not a number");
    // Java cannot read the setting as a number and throws, and getChannel answers with its
    // fallback, 21.
    EXPECT_EQ(QVGameCommon::getChannel(), 21);
    set("channel", "21");
    EXPECT_EQ(QVGameCommon::getChannel(), 21);
}

TEST_F(JavaSide, CarriesEveryText)
{
    // Mixes accented letters, a four-byte character, an Arabic letter and zero bytes, which Java's
    // native interface encodes differently from plain UTF-8. The final dot would be missing if the
    // text were cut at a zero byte.
    const std::string text = "Zażółć \xF0\x9F\x90\xA0 \u0639" + std::string(100000, '\0') + '.';
    set("remote.text", text);
    EXPECT_EQ(QVFirebaseHelper::firebaseGetStringRemoteCfgForKey("text"), text);
}

TEST_F(JavaSide, TellsTheTimeOfTheNetwork)
{
    set("daysAhead", "2");
    // Makes both server addresses the same, so it does not matter which of them is asked.
    kQVDateServerTimeUrl1 = kQVDateServerTimeUrl2;
    double ahead = 0;
    Notifications::shared().observe(this, kNotificationQVDateKitDidLoadServerTime,
        [&](Object* date) { ahead = as<QVDate>(date)->getSecondsSince1970() - double(std::time(nullptr)); });
    QVDateKitHelper::sharedDateKitHelper()->requestServerTime();
    // The answer comes in real time and not after a number of frames, hence the limit of 20
    // seconds by the steady clock and the short sleep between frames.
    for (double end = steadyTime() + 20; !ahead && steadyTime() < end; usleep(1000))
        frames(1);
    // Two days are 172800 seconds. The minute of tolerance absorbs the time the request takes.
    EXPECT_NEAR(ahead, 2 * 86400, 60);
}
