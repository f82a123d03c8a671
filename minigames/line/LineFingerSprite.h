#pragma once

#include "minigames/line/DashLineSprite.h"
#include "stage/skeleton/SkeletonNode.h"

// The hint of the line game: a finger that draws a line from the role to a target, again and again. It lies at the
// origin of the space that both places are in.
class LineFingerSprite : public stage::Node {
public:
    static LineFingerSprite* create(stage::Point from, stage::Point to)
    {
        return stage::make<LineFingerSprite>(from, to);
    }
    void init(stage::Point from, stage::Point to);

    stage::Point getTarget() const { return m_to; }

private:
    void startFingerActive();
    void updateFingerPos(float progress);

    stage::Point m_from;
    stage::Point m_to;
    DashLineSprite* m_line = nullptr;
    stage::SkeletonNode* m_finger = nullptr;
    int m_frames = 0;
};
