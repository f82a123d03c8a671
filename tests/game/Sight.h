#pragma once

#include "stage/nodes/Node.h"

#include <set>
#include <string>
#include <vector>

class MainMenuLayer;

// What a player has before him in the running scene, at one moment. Looking changes nothing.
struct Sight {
    Sight();

    struct Thing {
        stage::Node* node;
        // In the window.
        stage::Point place;
    };

    // The popup, guide or screen in front, which keeps the touches from all behind it.
    stage::Node* screen = nullptr;
    // What a finger can reach, from front to back: buttons that are enabled, lists, and whatever else listens for
    // touches, as fish and decorations do.
    std::vector<Thing> buttons, lists, creatures;

    // Null unless it is in front, with nothing over it but the screen of a tab.
    MainMenuLayer* hub() const;
    // The hub, with its entry over and both bars unlocked.
    bool isFreeHub() const;

    // The frontmost of a class in the screen; null when none is seen.
    template <class T> T* find() const
    {
        auto found = findAll<T>();
        return found.empty() ? nullptr : found.back();
    }
    template <class T> std::vector<T*> findAll() const
    {
        std::vector<T*> found;
        visit(screen, [&](stage::Node* node) {
            if (auto* wanted = stage::as<T>(node))
                found.push_back(wanted);
        });
        return found;
    }

    static const std::string& className(const stage::Node* node);
    // Adds the classes of the game's layers that are shown now, in front or not.
    static void noteScreens(std::set<std::string>& classes);

private:
    static void visit(stage::Node* node, const std::function<void(stage::Node*)>& visitor);
    void lookAt(stage::Node* node);
    void note(stage::Node* node);
};
