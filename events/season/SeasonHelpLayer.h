#pragma once

#include "kit/popups/HelpLayer.h"

// Explains the Ocean Pass or the Penguin: win, collect, be rewarded.
class SeasonHelpLayer : public HelpLayer {
protected:
    struct Story {
        // Of its frames, with the slash.
        std::string folder;
        // Ids of texts.
        const char* title;
        const char* win;
        const char* collect;
        const char* bonus;
    };
    using HelpLayer::init;
    bool init(const Story& story);
};
