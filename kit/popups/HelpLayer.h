#pragma once

#include "kit/TapPrompt.h"
#include "kit/popups/Popup.h"

// The base of the popups that explain an event in a few pictures. What is given to it grows in, in the order written;
// then a tap closes it.
//
//     step("FrogHelp/win.png", "FrogHelp_Win", 310_px).at(176_px, height - 115_px);
//     arrow("FrogHelp/arrow.png", -70).at(386_px, height - 220_px);
class HelpLayer : public Popup {
public:
    void layerDismiss() override;
    bool onTouchBegan(stage::Touch*) override;

protected:
    struct Page {
        // Of the panel's middle, as a share of the window's.
        float height;
        // The prompt: where it stands in the panel, and the share of its size to which it grows.
        float promptY = 0;
        float promptReach = 1;
        // Else it follows from the number of things.
        double readyAfter = 0;
    };
    using Popup::init;
    bool init(Page page);

    // Puts it on the panel.
    template <class T> quorvane::Placed<T> reveal(quorvane::Placed<T> thing)
    {
        add(thing);
        return thing;
    }
    // A picture with its text hanging so far below it; by 4 authored pixels unless said.
    quorvane::Placed<stage::Picture> step(
        std::string_view image, std::string_view textId, float lineWidth, std::optional<float> below = {});
    quorvane::Placed<stage::Picture> arrow(std::string_view image, float degrees = 0);

    void showStarted() override;

private:
    void add(stage::Node* thing);

    Page m_page {};
    std::vector<stage::Node*> m_things;
    TapPrompt* m_prompt = nullptr;
};
