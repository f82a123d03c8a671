#pragma once

#include "data/Ids.h"
#include "stage/nodes/Picture.h"

// The background of a fishbowl.
class GameBgFitSprite {
public:
    // The bowl's picture, blurred and as large as the window, for behind a popup. Null without one.
    static stage::Picture* getBackgroundSpriteBlure(FishbowlID bowl);
    // Of the bowl in use.
    static stage::Picture* getBackgroundSpriteBlure();

    // Empty for no bowl.
    static std::string getGameBgFileName(FishbowlID bowl);
    static std::string getGameBlurBgFileName(FishbowlID bowl);
};
