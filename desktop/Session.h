#pragma once

#include "stage/base/Geometry.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace desktop {

// What a command line asks of a run: its surroundings, the fingers that poke at it, and the pictures taken of it.
// Places are points from the lower left, times seconds from the start.
struct Session {
    struct Gesture {
        double time;
        stage::Point from;
        stage::Point to;
        double length;
    };

    std::string shot;
    std::vector<double> at;
    int columns = 1000, rows = 1;
    int shrink = 1;
    std::vector<Gesture> gestures;
    std::vector<double> backKeys;
    stage::Size screen;
    std::string language;
    // Only the gallery has prepared players.
    std::string profile;
    // Below the player's own, for whoever leaves his save alone.
    std::string folder;
    int notch = 0;
    // In place of lines of java/sandbox.properties.
    std::map<std::string, std::string> sandbox;
    // Words that are no option, in their order.
    std::vector<std::string> words;
    std::string error;
    bool asksForHelp = false;

    static Session parse(int count, char** arguments);
    static std::string help();
    bool isOffscreen() const { return !shot.empty(); }
};

// Opens the window, launches the one application and drives the stage until the window closes or the last picture is
// taken. Several moments stand side by side in one picture. `ready` runs after the launch. The program's exit code.
int run(const Session& session, const std::function<void()>& ready = {});

// With a separator at its end.
std::string programFolder();

}
