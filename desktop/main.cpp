#include "data/DataSource.h"
#include "desktop/Session.h"
#include "desktop/Window.h"
#include "shell/startup/GameApplication.h"

#include <cstdlib>
#include <iostream>

int main(int count, char** arguments)
{
    auto session = desktop::Session::parse(count, arguments);
    if (session.asksForHelp) {
        std::cout << "./play [OPTION VALUE]...\n" << desktop::Session::help();
        return 0;
    }
    if (!session.profile.empty())
        session.error = "--profile is the gallery's";
    if (!session.error.empty()) {
        std::cerr << session.error << '\n';
        return 2;
    }
    desktop::Window::closeOnSignals();
    // On its way to the background the game saves only now and then, and never during an ad. A display that goes away
    // ends the program from within.
    std::atexit([] { DataSource::saveDataSource(); });
    GameApplication application;
    return desktop::run(session);
}
