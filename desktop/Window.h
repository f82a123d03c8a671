#pragma once

#include "stage/loop/Application.h"

#include <SDL.h>
#include <string>

namespace desktop {

// The window with its GL context, in portrait and resizable; the mouse is the finger, Escape the back key. Without a
// display it is a surface off the screen, with a real GL context too.
class Window {
public:
    // Null size: as high as the display allows, in the ratio of a phone.
    Window(const std::string& title, stage::Size pixels, bool offscreen);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // From now on Ctrl-C, a request to end and a terminal that closes count as closing the window; Ctrl-C or the
    // request again ends the program at once.
    static void closeOnSignals();
    // The game is laid out for an upright phone: of a screen that lies on its side it takes a part in the middle.
    static stage::Size uprightPart(stage::Size screen);

    explicit operator bool() const { return m_context; }
    const std::string& error() const { return m_error; }

    // Hands what has happened to the stage. False when the window was closed.
    bool takeEvents();
    // The display's density, and the player's language.
    void describe(stage::Device& device) const;
    bool isMinimised() const;
    void swap();

private:
    void resized();
    void mouse(const SDL_Event& event);

    SDL_Window* m_window = nullptr;
    SDL_GLContext m_context = nullptr;
    std::string m_error;
    bool m_pressed = false;
};

}
