#pragma once

#include "data/Ends.h"
#include "kit/popups/Popup.h"

// Announces that the Ocean Pass or the Penguin has begun, and how long it lasts.
class SeasonUnlockLayer : public Popup {
protected:
    struct Season {
        const char* picture;
        // Of its frames, with the slash.
        std::string folder;
        const char* textId;
        EventEnd end;
    };
    void init(const Season& season);
};
