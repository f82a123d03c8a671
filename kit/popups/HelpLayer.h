#pragma once

#include "framework/widgets/Resources.h"
#include "kit/TapPrompt.h"
#include "kit/popups/Popup.h"

#include <array>

// The base of the popups that explain a feature in three numbered steps. They grow in one after the other; then a tap
// closes it.
//
//     return HelpLayer::init({ .picture = "AlertLayer/HelpLayerBG_Lagoon.webp",
//         .title = "Frog_Title",
//         .steps = { { winLevels("FrogHelp_Win"), { picture("FrogHelp/fly.png"), "FrogHelp_Catch" }, ... } } });
class HelpLayer : public Popup {
public:
    void layerDismiss() override;
    bool onTouchBegan(stage::Touch*) override;

protected:
    struct Lesson {
        stage::Node* picture = nullptr;
        const char* textId = nullptr;
    };
    struct Page {
        // One of content/pictures/help.txt.
        const char* picture;
        const char* title;
        std::array<Lesson, 3> steps;
        // A line below them, with a small picture.
        Lesson tip {};
        // Seconds until it takes a tap.
        double readyAfter = 1.1;
    };
    using Popup::init;
    bool init(const Page& page);

    // The step with which all of them begin.
    static Lesson winLevels(const char* textId);

    void showStarted() override;

private:
    void addStep(const Lesson& step, int number, float y);
    void addArrow(bool toTheRight, float y);
    void addTip(const Lesson& tip);
    // Puts it on the panel, to grow in after those before it.
    quorvane::Placed<stage::Node> reveal(stage::Node* thing);

    quorvane::Resources m_sheet { "AlertLayer/HelpLayer.plist" };
    std::vector<stage::Node*> m_things;
    TapPrompt* m_prompt = nullptr;
    double m_readyAfter = 0;
};
