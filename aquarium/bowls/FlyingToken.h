#pragma once

#include "framework/widgets/QVParticleMeteor.h"
#include "stage/nodes/Picture.h"

// Springs up where it is, flies for so many seconds in a curve that bulges by `bow`, and is removed.
void flyInBow(stage::Node* thing, stage::Point end, stage::Point bow, double seconds = 0.8);

// Something that flies into a bowl's button with a glowing trail, which lasts so many seconds.
class FlyingToken : public stage::Picture {
public:
    // Seconds.
    static constexpr float UntilArrival = 1.2f, Flight = 1.5f;

protected:
    bool build(std::string_view image, float seconds, QVParticleMeteorColor color, float trailScale);
};

class AquariumExpSprite : public FlyingToken {
public:
    static AquariumExpSprite* create(float seconds) { return stage::make<AquariumExpSprite>(seconds); }
    bool init(float seconds)
    {
        return build("CommonResources/expSmillBig.png", seconds, QVParticleMeteorColor::Blue, 1);
    }
};

class ShellFlySprite : public FlyingToken {
public:
    static ShellFlySprite* create(float seconds) { return stage::make<ShellFlySprite>(seconds); }
    bool init(float seconds)
    {
        return build("CommonResources/shellBig.png", seconds, QVParticleMeteorColor::Purple, 1.8f);
    }
};
