#pragma once

#include "data/Ids.h"
#include "stage/nodes/RipplePicture.h"

// The background of the bowl in use: its picture as water that ripples, and its own animation. It follows
// kGameBgDidChanged.
class GameBgFitSprite : public stage::Node {
public:
    static GameBgFitSprite* create() { return stage::make<GameBgFitSprite>(); }
    void init();

    // The water moves from the start, and again with every other bowl.
    void startBgSpriteUpdate() { setRippling(true); }
    void stopBgSpriteUpdate() { setRippling(false); }
    // At a point of the window.
    void doTouch(stage::Point place, float depth, float radius);

    // The bowl's picture, blurred and as large as the window, for behind a popup. Null without one.
    static stage::Picture* getBackgroundSpriteBlure(FishbowlID bowl);
    // Of the bowl in use.
    static stage::Picture* getBackgroundSpriteBlure();

    // Empty for no bowl.
    static std::string getGameBgFileName(FishbowlID bowl);
    static std::string getGameBlurBgFileName(FishbowlID bowl);

private:
    void showBackgroundSprite();
    void gameBgFitSpriteChanged();
    void setRippling(bool on);

    FishbowlID m_bowl = 0;
    stage::Ref<stage::RipplePicture> m_water;
};
