#pragma once

#include "framework/core/Property.h"
#include "framework/widgets/QVProgressSprite.h"
#include "stage/skeleton/SkeletonNode.h"

class FrogProgressDelegate {
public:
    // The bar has grown to its new height.
    virtual void frogProgressDelegate_UpdateDone() = 0;

protected:
    ~FrogProgressDelegate() = default;
};

// The column of the ladder: a bar up to the cell on offer, a light on that cell, and the frog beside it.
class FrogProgress : public stage::Node {
public:
    static constexpr char FrogRig[] = "GameEffect/FrogTreasure_SWM/FrogTreasure_SWM";

    // While a dive is pending there is no frog.
    static FrogProgress* create(int level, bool divePending) { return stage::make<FrogProgress>(level, divePending); }
    void init(int level, bool divePending);

    // At the top nothing grows, and nothing is reported. Ignored while the frog climbs.
    void addCurLevel();
    // Without a report.
    void moveToTopAction();
    // From the top down to its level. Answers the seconds until it sets off, 0 when no dive is pending.
    float startFrogDiveAction();

    static float getTargetHeightForLevel(int level);
    PROPERTY(FrogProgressDelegate*, Delegate, m_delegate) = nullptr;
    // Points a second.
    PROPERTY(float, ProgressSpeed, m_speed) = 160;

private:
    void showFrogAnimation();
    void showLightSprite(bool pop);
    void hiddenLightSprite();
    void updateProgress(float seconds);
    void setBarHeight(float height);

    int m_level = 0;
    float m_height = 0;
    bool m_divePending = false;
    bool m_climbing = false;
    QVProgressSprite* m_bar = nullptr;
    stage::SkeletonNode* m_frog = nullptr;
    stage::Node* m_light = nullptr;
};
