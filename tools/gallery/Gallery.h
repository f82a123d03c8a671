#pragma once

#include "stage/nodes/Node.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

class QVAlertLayer;

namespace gallery {

// One screen, popup or widget that can be opened alone. An entry is a few lines in the file of its room:
//   static Entry shop("ShopLayer", "gold and packages", "month", [] { return opened(ShopLayer::create()); });
// What it answers is put on an empty scene of window size, at its own position. The player is a new one unless the
// entry or the command line names another profile.
struct Entry {
    // Lines in place of those in desktop/java/sandbox.properties.
    using Sandbox = std::map<std::string, std::string>;

    Entry(std::string name, std::string about, std::function<stage::Node*()> build)
        : Entry(std::move(name), std::move(about), "new", std::move(build))
    { }
    Entry(std::string name, std::string about, std::string profile, std::function<stage::Node*()> build,
        Sandbox sandbox = {});

    // It carries the name of one of the game's classes; the others show what the stage and the widgets can do.
    bool isScreen() const { return name[0] >= 'A' && name[0] <= 'Z'; }

    std::string name;
    std::string about;
    std::string profile;
    std::function<stage::Node*()> build;
    Sandbox sandbox;
};

const std::vector<Entry*>& entries();

// The player's bowl, with a screen or widget over it, or with a popup that opens there.
stage::Node* overBowl(stage::Node* screen = nullptr);
stage::Node* opened(QVAlertLayer* popup);

// Takes the player to the bowl with the most in it, tidies that, and puts off the popups that would cover the hub.
void showOffBowl();

// The word behind the entry's name, as in `./gallery rig GameEffect/BoxOpen/BoxOpen`; empty without one.
std::string subject();
void setSubject(std::string word);
// The subject as a number.
int number(int otherwise);

}
