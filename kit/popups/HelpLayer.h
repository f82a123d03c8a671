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
    // What stands on the page; null where there is nothing.
    struct Things {
        stage::Node* title = nullptr;
        std::array<stage::Node*, 3> steps {};
        std::array<stage::Node*, 2> arrows {};
        stage::Node* tip = nullptr;
    };

    void init(const Page& page);

    // The step with which all of them begin.
    static Lesson winLevels(const char* textId);

    // As the show starts. They stand at rest when it is called.
    virtual void bringIn(const Things& things);

private:
    stage::Node* addStep(const Lesson& step, int number, float y);
    stage::Node* addArrow(bool toTheRight, float y);
    stage::Node* addTip(const Lesson& tip);
    quorvane::Placed<stage::Node> add(stage::Node* thing);
    void showStarted() override;
    void goAway() override;

    quorvane::Resources m_sheet { "AlertLayer/HelpLayer.plist" };
    Things m_things;
    TapPrompt* m_prompt = nullptr;
    double m_readyAfter = 0;
};
