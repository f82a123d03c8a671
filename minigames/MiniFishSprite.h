#pragma once

#include "framework/widgets/Placing.h"
#include "stage/skeleton/SkeletonNode.h"

// What the fish of both games are: a rig with a number. Either may be missing.
class MiniFishSprite : public stage::Node {
public:
    quorvane::QVLabelSpriteFrame* getLifeLabel() const { return m_label; }

protected:
    void setUp(stage::Size size, stage::SkeletonNode* figure);
    void showLifeLabel(std::string_view text, std::string_view set, float scale = 1);
    void hiddenLifeLabel();
    // Above the fish, at this share of its width.
    void alignLifeLabel(float share);

    // Steps for the fish to run.
    stage::Step play(const char* animation, bool loop = false);
    stage::Step cheer();
    stage::Step mergeNumbers();
    stage::Step countTo(int life);

    // Starts at this x beside the fish's number, swells after the delay, and flies into it in NumberFlight seconds. At
    // the window's edge it keeps to the room that there is.
    void flyNumberIn(std::string_view text, std::string_view set, float x, float peak, double delay);
    static constexpr double NumberFlight = 0.45;

    stage::SkeletonNode* m_figure = nullptr;
    quorvane::QVLabelSpriteFrame* m_label = nullptr;

private:
    float m_labelScale = 1;
};

// The cloud in which two fish fight. It leaves by itself.
quorvane::Placed<stage::SkeletonNode> attackSmoke();
