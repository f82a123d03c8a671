/*
 * Opens an SDL window with an OpenGL ES 2 context and turns its events into touches on the stage.
 * The constructor leaves either a context or an error text, so a caller tests the window before
 * using it. takeEvents empties SDL's queue once a frame; mouse and fingers both end in press, move
 * and lift, with places converted from pixels to points by the View. Signals only set a flag,
 * which takeEvents reads as a closed window.
 */
#include "desktop/Window.h"

#include "stage/draw/Context.h"
#include "stage/loop/Application.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

#include <atomic>
#include <cmath>
#include <csignal>

namespace desktop {

static constexpr float PhoneRatio = 16.0f / 9;
static constexpr float ShareOfDisplay = 0.85f;
static constexpr int MouseFinger = -1;

static constexpr stage::Size Phone { 768, 1366 };

// A display with 1000 usable units gives a window 850 high and about 478 wide. If the display
// cannot be asked, the size is that of Phone.
static stage::Size comfortableSize()
{
    SDL_Rect display {};
    if (SDL_GetDisplayUsableBounds(0, &display) != 0 || display.h <= 0)
        return Phone;
    float height = float(display.h) * ShareOfDisplay;
    return { height / PhoneRatio, height };
}

// A screen of 1600 by 900 gives 506 by 900; one that is upright or square is returned as it is.
stage::Size Window::uprightPart(stage::Size screen)
{
    return screen.width > screen.height ? stage::Size { std::round(screen.height / PhoneRatio), screen.height }
                                        : screen;
}

// Any thread may be the one that gets a signal.
static std::atomic<bool> askedToClose;

void Window::closeOnSignals()
{
    struct sigaction action { };
    action.sa_handler = [](int) { askedToClose = true; };
    // System calls that a signal interrupts are resumed where possible instead of failing.
    action.sa_flags = SA_RESTART;
    // A terminal that closes says so more than once; under nohup the game plays on.
    if (std::signal(SIGHUP, SIG_IGN) != SIG_IGN)
        sigaction(SIGHUP, &action, nullptr);
    // Puts the default action back once the signal has come, so the same one ends the program the
    // second time. SIGHUP is set up before this, as it may come repeatedly.
    action.sa_flags |= int(SA_RESETHAND);
    for (int signal : { SIGINT, SIGTERM })
        sigaction(signal, &action, nullptr);
}

Window::Window(const std::string& title, stage::Size pixels, bool offscreen)
{
    if (offscreen) {
        // SDL picks its drivers while it starts, so the hints have to come before SDL_Init.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    }
    // A finger on a touch screen is reported as itself, not as a mouse as well.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // Keeps SDL from catching SIGINT and SIGTERM itself, which closeOnSignals takes care of.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) {
        m_error = SDL_GetError();
        return;
    }
    std::string_view driver = SDL_GetCurrentVideoDriver();
    // SDL may settle for a driver that shows nothing. A player would then have a game running out
    // of sight, so this counts as an error.
    if (!offscreen && (driver == "offscreen" || driver == "dummy")) {
        m_error = "there is no display; --shot FILE.png writes a picture without one";
        return;
    }
    stage::Application::ContextAttributes wanted;
    if (auto* application = stage::Application::current())
        wanted = application->contextAttributes();
    // SDL reads these attributes when it creates the window and its context; set later, they would
    // not affect them.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_RED_SIZE, wanted.red);
    SDL_GL_SetAttribute(SDL_GL_GREEN_SIZE, wanted.green);
    SDL_GL_SetAttribute(SDL_GL_BLUE_SIZE, wanted.blue);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, wanted.alpha);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, wanted.depth);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, wanted.stencil);

    // Off the screen the size is fixed, so that pictures do not depend on a display.
    if (pixels.width <= 0 || pixels.height <= 0)
        pixels = offscreen ? Phone : comfortableSize();
    m_window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(pixels.width),
        int(pixels.height), SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (m_window)
        m_context = SDL_GL_CreateContext(m_window);
    // Covers both failures: without a window no context was asked for, and it is still null.
    if (!m_context) {
        m_error = SDL_GetError();
        return;
    }
    // A swap waits for the display's refresh, which keeps `play` from running faster than the
    // screen.
    SDL_GL_SetSwapInterval(1);
    stage::context::made();
    resized();
}

Window::~Window()
{
    // A constructor that gave up early still leads here, so each handle is tested. The stage hears
    // of the loss while the context still exists.
    if (m_context) {
        stage::context::lost();
        SDL_GL_DeleteContext(m_context);
    }
    if (m_window)
        SDL_DestroyWindow(m_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::describe(stage::Device& device) const
{
    float dots = 0;
    // If the display gives no density, the device keeps the value it had.
    if (SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(m_window), &dots, nullptr, nullptr) == 0 && dots > 0)
        device.dotsPerInch = dots;
    // The list is a single block with the preferred language first, ended by an entry without a
    // language. It is freed once, as a whole.
    if (SDL_Locale* preferred = SDL_GetPreferredLocales()) {
        if (preferred->language)
            device.language = preferred->language;
        SDL_free(preferred);
    }
}

void Window::resized()
{
    int width = 0, height = 0;
    // In pixels, not in the window units that SDL_GetWindowSize gives.
    SDL_GL_GetDrawableSize(m_window, &width, &height);
    stage::View::shared().setFrameSize({ float(width), float(height) });
}

bool Window::isMinimised() const { return SDL_GetWindowFlags(m_window) & SDL_WINDOW_MINIMIZED; }
void Window::swap() { SDL_GL_SwapWindow(m_window); }

void Window::mouse(const SDL_Event& event)
{
    // The mouse counts in window units, which are larger than pixels on a dense display.
    int units = 1;
    SDL_GetWindowSize(m_window, &units, nullptr);
    // A window 800 units wide with 1600 pixels has a density of 2, so the mouse at 100, 50 is at
    // pixel 200, 100. The lower bound avoids a division by zero.
    float density = stage::View::shared().getFrameSize().width / float(std::max(units, 1));
    bool moving = event.type == SDL_MOUSEMOTION;
    stage::Point pixel { float(moving ? event.motion.x : event.button.x),
        float(moving ? event.motion.y : event.button.y) };
    stage::Point place = stage::View::shared().toPoints(pixel * density);
    auto& touches = stage::Loop::shared().touches();
    if (moving) {
        // A mouse that moves without its button held has no finger down, so nothing is sent.
        if (m_pressed)
            touches.move(MouseFinger, place);
    } else if (event.button.button == SDL_BUTTON_LEFT) {
        m_pressed = event.type == SDL_MOUSEBUTTONDOWN;
        if (m_pressed)
            touches.press(MouseFinger, place);
        else
            touches.lift(MouseFinger, place);
    }
}

bool Window::takeEvents()
{
    auto& touches = stage::Loop::shared().touches();
    // SDL gives a finger's place as a share of the window: 0.5 across a frame of 768 pixels is
    // 384.
    auto place = [](const SDL_Event& event) {
        stage::Size frame = stage::View::shared().getFrameSize();
        return stage::View::shared().toPoints({ event.tfinger.x * frame.width, event.tfinger.y * frame.height });
    };
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
        case SDL_QUIT:
            return false;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
                resized();
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
        case SDL_MOUSEMOTION:
            mouse(event);
            break;
        case SDL_FINGERDOWN:
            touches.press(int(event.tfinger.fingerId), place(event));
            break;
        case SDL_FINGERMOTION:
            touches.move(int(event.tfinger.fingerId), place(event));
            break;
        case SDL_FINGERUP:
            touches.lift(int(event.tfinger.fingerId), place(event));
            break;
        // On release, because a key held down repeats its press but is let go only once.
        case SDL_KEYUP:
            if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK)
                touches.backKey();
            break;
        default:
            break;
        }
    }
    // The flag is not cleared, so after a signal each later call returns false too.
    return !askedToClose;
}

}
