/*
 * Runs the whole game for tests, with the Java side, the clock and the frames moved on together.
 * The constructor makes a fresh install; launch() or launchWithGuides() saves the chosen profile
 * and boots the game to its main scene, and restart() boots again from the file alone. Tests then
 * find nodes by picture or text, tap their middles and wait with until(). Sandbox settings stand
 * in for device, ads and shop, and are cleared at the end.
 */
#include "tests/support/Game.h"

#include "ads/QVAdController.h"
#include "data/GameConfig.h"
#include "data/SaveNow.h"
#include "desktop/JavaSide.h"
#include "framework/core/QVDateKitHelper.h"
#include "framework/widgets/Placing.h"
#include "kit/popups/QVAlertLayer.h"
#include "shell/root/GameBGLayer.h"
#include "shell/startup/HomeLayer.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/draw/Sheets.h"
#include "stage/files/Files.h"
#include "stage/java/JavaClass.h"
#include "stage/loop/View.h"
#include "tools/month/Profiles.h"

#include <filesystem>

using namespace quorvane;
using namespace stage;

static constexpr JavaClass System { "java/lang/System" };
static constexpr JavaClass Sandbox { "com/quorvane/sandbox/Sandbox" };
static constexpr JavaClass Ads { "com/quorvane/sandbox/Ads" };
static constexpr Size ShortestScreen { 768, 1280 };

Game::Game()
{
    auto& files = Files::shared();
    std::filesystem::remove_all(files.writableFolder());
    std::filesystem::create_directories(files.writableFolder());
    // Java is started once for the whole process; later tests find it running and just reset the
    // sandbox. If that one start failed, each later test reports it too.
    static bool started = desktop::startJava(
        files.writableFolder(), { { "windows", "false" }, { "delay", "0.1" }, { "timePort", "0" } });
    EXPECT_TRUE(started);
    Sandbox.call("reset");
    Textures::decodeLate(true);
    // The time comes with the data, in step with the frames.
    kQVDateServerTimeUrl1.clear();
    setWallTime(QVDate::createWithFields(2024, 3, 1, 12)->getSecondsSince1970());
    speak(English);
    useScreen(ShortestScreen);
    playAs("new");
    QVAdController::initializeAds();
}

Game::~Game()
{
    // System properties outlive the test, so each one set by sandbox() is removed. One that was
    // set twice is cleared twice, which does no harm.
    for (const auto& setting : m_settings)
        System.ask("clearProperty", std::string(), setting);
    Textures::decodeLate(false);
    Files::shared().nameMissing(false);
    DataSource::forget();
    emptyPool();
    speak(English);
    useScreen(ShortestScreen);
    setWallTime(std::nullopt);
}

void Game::TearDown()
{
    // The stage is cleared first, so files missed by screens as they leave are reported too.
    clearStage();
    for (const auto& name : Files::shared().takeMissing())
        ADD_FAILURE() << "missing: " << name;
}

void Game::frame(double seconds)
{
    // Java's answers come in before the frame, and the clock moves by the same time as the
    // animations.
    desktop::pumpJava();
    pass(seconds);
    Running::frame(seconds);
}

void Game::clearStage()
{
    Sandbox.call("reset");
    desktop::pumpJava();
    loop.start();
    showEmptyScene();
}

void Game::showEmptyScene()
{
    scene = Scene::create();
    loop.replaceScene(scene);
    frame();
    // The old scene may still be fading out, and its screens have to be gone before a test goes
    // on.
    until([this] { return !loop.isFading(); });
    frame();
}

void Game::playAs(std::string_view profile)
{
    // Files that a profile looks for in vain are not counted as missing; from here on they are.
    Files::shared().nameMissing(false);
    EXPECT_TRUE(month::playAs(profile));
    Files::shared().nameMissing(true);
}

void Game::restart()
{
    // What screens would save as they leave is lost with the process.
    auto& files = Files::shared();
    std::string save = files.writableFolder() + "userdata.bin";
    // Read before the stage is cleared and written back afterwards, which undoes any saving by the
    // leaving screens. Without a save, an empty file is left.
    auto bytes = files.read(save);
    clearStage();
    files.write(save, bytes.value_or(""), false);
    boot();
}

void Game::launch()
{
    month::skipGuides();
    launchWithGuides();
}

void Game::launchWithGuides()
{
    m_launched = true;
    // boot() forgets the data in memory, so what the test has set up must be in the file by then.
    DataSource::saveDataSource();
    clearStage();
    boot();
}

void Game::boot()
{
    returnToGame();
    DataSource::forget();
    GameConfig::forget();
    ASSERT_TRUE(application.launch());
    ASSERT_TRUE(until([this] { return find<HomeLayer>() && !loop.isFading(); }));
    post(kNotificationQVDateKitDidLoadServerTime, QVDate::now());
    // A test that has not launched the game stops here: the start has done its work, and the test
    // gets an empty scene for its own nodes.
    if (!m_launched) {
        // By then it has started the day.
        play(1);
        Sheets::shared().load("MainMenu/CommonResources.plist");
        return showEmptyScene();
    }
    ASSERT_TRUE(until([this] { return find<GameBGLayer>() && !loop.isFading(); }));
    scene = loop.scene();
}

void Game::leaveFor(double seconds)
{
    enterBackground();
    pass(seconds);
    enterForeground();
    frame();
}

void Game::pass(double seconds) { setWallTime(wallTime() + seconds); }

void Game::useScreen(Size pixels, int notch)
{
    sandbox("notch", std::to_string(notch));
    View::shared().setFrameSize(pixels);
    QVResolutionHelper::sharedResolutionHelper()->fitResolution(pixels);
    GameApplication::fitResolution();
}

void Game::speak(QVLanguageType language) { QVLanguageHelper::setCurrentLanguage(language); }

void Game::sandbox(const std::string& setting, const std::string& value)
{
    m_settings.push_back("sandbox." + setting);
    System.ask("setProperty", std::string(), m_settings.back(), value);
}

void Game::video(Video how)
{
    sandbox("watched", how == Video::Watched ? "true" : "false");
    // Without a video both sides have to agree: each ad unit fails, and the sandbox has none to
    // show.
    sandbox("failingUnits", how == Video::Missing ? "*" : "");
    Ads.call("setVideo", how != Video::Missing);
}

void Game::purchase(Purchase how) { sandbox("buys", how == Purchase::Granted ? "true" : "false"); }

void Game::show(QVAlertLayer* popup, Where where)
{
    testing::ScopedTrace trace(where.file_name(), int(where.line()), "open");
    ASSERT_TRUE(popup);
    // Keeps the popup alive while frames run, as the waiting function holds a bare pointer.
    Ref<QVAlertLayer> kept(popup);
    popup->showInNode(loop.scene());
    EXPECT_TRUE(until([=] { return !popup->getIsShowing(); }));
}

bool Game::isAtRest(Node* node)
{
    // A popup rests when it is neither opening nor closing; other nodes rest at any time, and no
    // node at all does not.
    auto* popup = as<QVAlertLayer>(node);
    return node && !(popup && (popup->getIsShowing() || popup->getIsDismissing()));
}

void Game::visit(Node* below, const std::function<void(Node*)>& visitor) const
{
    // Without a node the search starts at the current scene. A hidden node also hides all that is
    // below it.
    Node* node = below ? below : loop.scene();
    if (!node->isVisible())
        return;
    visitor(node);
    for (auto& child : node->children())
        visit(child, visitor);
}

static bool isSame(const Frame* one, const Frame* other)
{
    // Compares texture and corners, as the same picture may be reached through two different
    // frames.
    return one && other && one->texture() == other->texture() && std::ranges::equal(one->corners(), other->corners());
}

// A paragraph chooses its own breaks.
static std::string inOneLine(std::string text)
{
    std::ranges::replace(text, '\n', ' ');
    return text;
}

Node* Game::showing(std::string_view what, Node* below) const
{
    // A name with a slash and a dot is looked up as a picture. It is compared as a text as well,
    // so such a text is still found.
    bool isPicture = what.find('/') != what.npos && what.find('.') != what.npos;
    Ref<Frame> frame = isPicture ? findFrame(what) : nullptr;
    std::string text = QVLocalizedString::sharedInstance()->getLocalizedStringThreadSafe(what, kGameTexts);
    // Without a translation the words themselves are searched for.
    if (text.empty())
        text = what;
    text = inOneLine(text);
    Node* found = nullptr;
    visit(below, [&](Node* node) {
        auto* picture = as<Picture>(node);
        auto* label = as<Label>(node);
        auto* digits = as<QVLabelSpriteFrame>(node);
        // Digits are compared with the words as given, not with their translation. If several
        // nodes match, the last one visited is returned.
        if ((picture && isSame(picture->getFrame(), frame)) || (label && inOneLine(label->getString()) == text)
            || (digits && digits->getString() == what))
            found = node;
    });
    return found;
}

bool Game::until(const std::function<bool()>& holds, double seconds)
{
    // Asks before the first frame, so a condition that holds already costs no time, and once more
    // after the last one. With 1 second that is about 60 frames.
    for (double passed = 0; !holds(); passed += Sixtieth) {
        if (passed >= seconds)
            return false;
        frame();
    }
    return true;
}

void Game::tapOn(std::string_view what, Node* below, Where where)
{
    SCOPED_TRACE(what);
    tapOn(showing(what, below), where);
}

void Game::tapOn(const Node* node, Where where)
{
    // Makes a failure name the line of the test that tapped, not this one.
    testing::ScopedTrace trace(where.file_name(), int(where.line()), "tapOn");
    ASSERT_TRUE(node) << "nothing to tap";
    ASSERT_TRUE(Rect({}, windowSize()).contains(middleOf(node))) << "off the window";
    tap(middleOf(node));
}

void Game::drag(Point from, Point to, double seconds)
{
    loop.touches().press(1, from);
    frame();
    // One move for each frame, since moves within a frame are joined. The extra sixtieth lets the
    // last one reach the goal: 0.04 seconds give 42%, 83% and then 125%, which is held at 100%.
    for (double passed = Sixtieth; passed < seconds + Sixtieth; passed += Sixtieth) {
        loop.touches().move(1, from.towards(to, float(std::min(passed / seconds, 1.0))));
        frame();
    }
    loop.touches().lift(1, to);
    frame();
}

void Game::backKey()
{
    loop.touches().backKey();
    frame();
}
