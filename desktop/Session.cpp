/*
 * Reads a command line into a Session and carries it through one run. `run` prepares the settings
 * and the player's folder, starts Java beside the window, launches the application and then hands
 * over to one of two loops. takePictures moves a made-up clock in fixed steps and captures the
 * moments asked for; play follows the steady clock and shows the frames. In both, a turn takes the
 * window's events, pumps Java, pokes the fingers and only then runs the frame.
 */
#include "desktop/Session.h"

#include "desktop/JavaSide.h"
#include "desktop/PictureSheets.h"
#include "desktop/Window.h"
#include "stage/base/Clock.h"
#include "stage/base/Random.h"
#include "stage/draw/Canvas.h"
#include "stage/draw/Pixels.h"
#include "stage/files/Files.h"
#include "stage/files/Http.h"
#include "stage/loop/Application.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <future>
#include <iostream>
#include <sstream>
#include <unistd.h>

namespace desktop {

static constexpr double TapLength = 0.08;
static constexpr double DragLength = 0.3;
// In frames.
static constexpr int LongestAd = 10000;
// The blanks around each code let `parse` look for a whole one: "e" is not found, though "en" is
// there.
static const std::string Languages = " en zh fr it de es ru ko ja pt ar pl vi th ";

// Every run that takes pictures is one of this day and draws the same cards: the same command gives the same picture.
static double pictureDay()
{
    // tm_year counts from 1900 and tm_mon from 0, so this is noon on 1 March 2024.
    std::tm noon {};
    noon.tm_year = 2024 - 1900;
    noon.tm_mon = 2;
    noon.tm_mday = 1;
    noon.tm_hour = 12;
    return stage::fromCalendar(noon);
}

std::string Session::help()
{
    return "  --shot FILE.png        run without a display and write a picture\n"
           "  --at SECONDS[,S...]    when to take it (1); several stand side by side\n"
           "  --sheet COLUMNSxROWS   so many pictures in a file; the next ones go to FILE-2.png and so on\n"
           "  --shrink TIMES         make them so many times smaller\n"
           "  --tap X,Y@SECONDS      put a finger down for a moment, in points from the lower left\n"
           "  --drag X,Y-X,Y@SECONDS[+LENGTH]\n"
           "  --back SECONDS         press the back key\n"
           "  --screen WxH           the screen in pixels\n"
           "  --notch PIXELS         the height of a notch\n"
           "  --language CODE       "
        + Languages + '\n';
}

Session Session::parse(int count, char** arguments)
{
    Session session;
    // Reading goes on after a word that fails, and a later error replaces an earlier one. The
    // caller has to look at `error` before it runs the session.
    auto fail = [&](const std::string& word) { session.error = "cannot read " + word; };
    for (int i = 1; i < count; ++i) {
        std::string option = arguments[i];
        if (!option.starts_with("--")) {
            session.words.push_back(option);
            continue;
        }
        if (option == "--help") {
            session.asksForHelp = true;
            continue;
        }
        // Every option but --help takes the next word as its value, whatever it looks like.
        // "--shot --at" names a file "--at".
        if (++i == count) {
            session.error = option + " wants a value";
            break;
        }
        std::string value = arguments[i];
        Gesture gesture {};
        if (option == "--shot") {
            session.shot = value;
        } else if (option == "--at") {
            std::stringstream times(value);
            for (std::string time; std::getline(times, time, ',');)
                session.at.push_back(std::atof(time.c_str()));
        } else if (option == "--sheet") {
            // Both have to be at least 1: sheetOf divides by the columns, and writeSheets would
            // never get to the end of its list with no places on a sheet.
            if (std::sscanf(value.c_str(), "%dx%d", &session.columns, &session.rows) != 2
                || std::min(session.columns, session.rows) < 1)
                fail(value);
        } else if (option == "--shrink") {
            // What is no number reads as 0 and becomes 1, since `shrunk` divides by it.
            session.shrink = std::max(std::atoi(value.c_str()), 1);
        } else if (option == "--tap") {
            if (std::sscanf(value.c_str(), "%f,%f@%lf", &gesture.from.x, &gesture.from.y, &gesture.time) != 3)
                fail(value);
            // A tap is a drag that stays in its place; `poke` sends no moves for it.
            gesture.to = gesture.from;
            gesture.length = TapLength;
            session.gestures.push_back(gesture);
        } else if (option == "--drag") {
            // Set before reading, because the length may be left out: "10,20-30,40@2" fills five
            // values and keeps 0.3, while "+1" at its end fills the sixth.
            gesture.length = DragLength;
            if (std::sscanf(value.c_str(), "%f,%f-%f,%f@%lf+%lf", &gesture.from.x, &gesture.from.y, &gesture.to.x,
                    &gesture.to.y, &gesture.time, &gesture.length)
                < 5)
                fail(value);
            session.gestures.push_back(gesture);
        } else if (option == "--back") {
            session.backKeys.push_back(std::atof(value.c_str()));
        } else if (option == "--screen") {
            if (std::sscanf(value.c_str(), "%fx%f", &session.screen.width, &session.screen.height) != 2)
                fail(value);
        } else if (option == "--notch") {
            session.notch = std::atoi(value.c_str());
        } else if (option == "--language") {
            session.language = value;
            if (Languages.find(' ' + value + ' ') == value.npos)
                session.error = "no language " + value + "; there are" + Languages;
        } else if (option == "--profile") {
            // Only stored here. main.cpp turns it down, and the help does not list it.
            session.profile = value;
        } else {
            fail(option);
        }
    }
    // takePictures goes through the moments by index and needs them in ascending order.
    std::sort(session.at.begin(), session.at.end());
    if (session.at.empty())
        session.at.push_back(1);
    return session;
}

std::string programFolder()
{
    char path[4096];
    // readlink puts no zero at the end, so the length it returns has to bound the string.
    ssize_t length = readlink("/proc/self/exe", path, sizeof path);
    std::string program(path, length > 0 ? size_t(length) : 0);
    // Without a slash, as after a failed read, rfind gives npos; adding 1 wraps it to 0 and the
    // folder is empty.
    return program.substr(0, program.rfind('/') + 1);
}

static std::string playerFolder(const Session& session)
{
    if (session.isOffscreen()) {
        // Static, because the function run at exit captures nothing and still has to reach it. It
        // is registered after the string was made, and so runs before the string is destroyed.
        static std::string scratch = "/tmp/driftwell-XXXXXX";
        if (!mkdtemp(scratch.data()))
            return "/tmp";
        std::atexit([] { std::filesystem::remove_all(scratch); });
        return scratch + '/' + session.folder;
    }
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    // An empty XDG_DATA_HOME counts as one that is not set.
    return (data && *data ? std::string(data) : std::string(home ? home : "/tmp") + "/.local/share") + "/driftwell/"
        + session.folder;
}

// Brings the fingers of the session to where they are at a moment.
static void poke(const Session& session, double before, double now)
{
    auto& touches = stage::Loop::shared().touches();
    for (int finger = 0; finger < int(session.gestures.size()); ++finger) {
        const auto& gesture = session.gestures[finger];
        double end = gesture.time + gesture.length;
        // An event belongs to the step that holds its time, after `before` and up to `now`, so
        // that none comes twice. Between press and lift a drag goes in a straight line: one of 0.3
        // seconds that starts at 2 is halfway at 2.15.
        if (gesture.time > before && gesture.time <= now)
            touches.press(finger, gesture.from);
        else if (gesture.time <= before && now < end && gesture.from != gesture.to)
            touches.move(finger, gesture.from.towards(gesture.to, float((now - gesture.time) / gesture.length)));
        // Not an "else": a gesture shorter than a step is pressed and lifted in the same call, in
        // this order.
        if (end > before && end <= now)
            touches.lift(finger, gesture.to);
    }
    for (double time : session.backKeys) {
        if (time > before && time <= now)
            touches.backKey();
    }
}

// Fixed steps, as fast as they go.
static int takePictures(Window& window, stage::Canvas& canvas, const Session& session)
{
    auto& loop = stage::Loop::shared();
    std::vector<stage::Pixels> pictures;
    double step = loop.getFrameInterval(), now = 0, start = stage::wallTime();
    for (int frame = 1; pictures.size() < session.at.size() && !loop.hasEnded(); ++frame) {
        if (!window.takeEvents())
            break;
        // The time that an ad takes does not count, but it has to end.
        int pumps = 0;
        // Pumps at least once a frame. After LongestAd pumps the frame goes ahead even if the loop
        // is still stopped.
        do
            pumpJava();
        while (loop.isStopped() && ++pumps < LongestAd);
        stage::Http::shared().awaitAnswers();
        double before = now;
        // Multiplied, not added up, so that rounding errors do not grow with the frames.
        now = frame * step;
        // The wall clock moves with the steps, not with the time the machine needs for them.
        stage::setWallTime(start + now);
        poke(session, before, now);
        // Half a step early is close enough, which picks the frame nearest to the moment. With
        // steps of 0.02, a moment of 1.005 is due from 0.995 on and gets frame 50, at 1.00. The
        // loop's condition keeps the index within the list.
        bool wanted = now >= session.at[pictures.size()] - step / 2;
        loop.frame(step, wanted ? &canvas : nullptr);
        // Moments that fall into the same frame get a picture each, so the places on the sheet
        // still match the moments.
        while (wanted && pictures.size() < session.at.size() && now >= session.at[pictures.size()] - step / 2)
            pictures.push_back(shrunk(stage::capture(), session.shrink));
    }
    // If the loop ended early, the pictures taken until then are still written and count as
    // success.
    if (pictures.empty() || !writeSheets(session.shot, pictures, session.columns, session.rows)) {
        std::cerr << "no picture written to " << session.shot << '\n';
        return 1;
    }
    return 0;
}

static void play(Window& window, stage::Canvas& canvas, const Session& session)
{
    auto& loop = stage::Loop::shared();
    double start = stage::steadyTime(), last = start;
    while (window.takeEvents() && !loop.hasEnded()) {
        pumpJava(window.isMinimised());
        double now = stage::steadyTime();
        // The exchange hands over the last turn's time and stores this one, so the spans given to
        // `poke` join without a gap. The first begins at 0.
        poke(session, std::exchange(last, now) - start, now - start);
        loop.nextFrame(canvas);
        if (!loop.isStopped())
            window.swap();
    }
}

int run(const Session& session, const std::function<void()>& ready)
{
    // A copy, in which the values set below replace entries of the same name from the session.
    auto settings = session.sandbox;
    if (session.notch)
        settings["notch"] = std::to_string(session.notch);
    if (session.isOffscreen()) {
        settings["windows"] = "false";
        // The same moment that the stage's clock is set to below, so both sides agree on the day.
        settings["fixedTime"] = std::to_string(pictureDay());
    }
    // build/<kind>/bin/program beside build/resources
    stage::Device device { .resources = programFolder() + "../../resources", .folder = playerFolder(session) };
    // Has to be there before Java starts, which gets it as the place for its crash log.
    stage::Files::shared().createFolder(device.folder);
    // Both take their time.
    auto java = std::async(std::launch::async, startJava, device.folder, settings);
    // Made on this thread, since a GL context is current only on the thread that made it so, and
    // the frames are drawn here.
    Window window("Driftwell", session.screen, session.isOffscreen());
    // The answer is not looked at: without Java the run goes on. The wait itself is needed, as
    // startJava sets the addresses of the time servers, which must be settled before the launch.
    java.wait();
    if (!window) {
        std::cerr << "no window: " << window.error() << '\n';
        return 1;
    }
    // Before the launch, so that what the application does while it starts sees the fixed clock
    // and seed too.
    if (session.isOffscreen()) {
        stage::setWallTime(pictureDay());
        stage::seedRandom(1);
    }
    // Pictures taken without a display look the same everywhere.
    if (!session.isOffscreen())
        window.describe(device);
    // After `describe`, which may have set the system's language: the command line wins.
    if (!session.language.empty())
        device.language = session.language;
    // Declared after the window, and so destroyed while the window's GL context still exists.
    stage::Canvas canvas;
    // The window has stored its drawable size in the View. The device gets only the upright part
    // of it; the View gets the whole again after the launch.
    stage::Size screen = stage::View::shared().getFrameSize();
    device.screen = Window::uprightPart(screen);
    if (!stage::launch(device))
        return 1;
    if (ready)
        ready();
    stage::View::shared().setFrameSize(screen);
    stage::emptyPool();
    int result = 0;
    if (session.isOffscreen())
        result = takePictures(window, canvas, session);
    else
        play(window, canvas, session);
    // Both loops end here, while the canvas and the window are still alive.
    stage::enterBackground();
    return result;
}

}
