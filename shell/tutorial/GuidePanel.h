#pragma once

#include "framework/widgets/Resources.h"
#include "stage/nodes/Node.h"

// A guide's note over a tab: something has gone from here to there, a few words on it, and a button. The tip of its
// tail is its anchor. It pops in, piece by piece, as it comes on the stage.
class GuidePanel : public stage::Node {
public:
    static constexpr double ShowTime = 0.9;

    static GuidePanel* create(std::string_view text, stage::Callback gotIt)
    {
        return stage::make<GuidePanel>(text, std::move(gotIt));
    }
    void init(std::string_view text, stage::Callback gotIt);
    // Each at the scale that it has; the first stands so many points lower.
    void show(stage::Node* from, stage::Node* to, float lower);

private:
    quorvane::Resources m_resources { "AlertLayer/GuideAuqariumLayer.plist" };
};
