#pragma once

#include "kit/popups/Popup.h"

// The base of notices and questions: a title on a ribbon, a scene in a window of water, a few lines, and buttons.
class NoticePopup : public Popup {
protected:
    void build(std::string_view titleId, int tag = Tag);
    void addCloseButton();

    // In the window, so many authored pixels from its lower left corner; from the right one in Arabic.
    quorvane::Placed<stage::Node> inScene(stage::Node* thing, stage::Point place);
    // The same for what looks or points to the right, and in Arabic turns round.
    quorvane::Placed<stage::Node> facing(stage::Node* thing, stage::Point place);

    // Below the window stands a text alone, or a shorter one with something under it.
    void say(std::string_view textId);
    void say(std::string_view textId, stage::Node* under, stage::Node* parent);
    // In the panel: 0 is the middle, -1 and 1 are for two buttons side by side.
    stage::Point buttonPlace(int side = 0) const;
};
