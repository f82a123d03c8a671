#pragma once

#include "kit/popups/Popup.h"

// The base of the popups whose picture has a hero who looks over a ribbon. It is 720 authored pixels wide, with
// `ribbon at=360,245 size=720x150`.
class HeroPopup : public Popup {
protected:
    // On the screen, in points.
    static constexpr float TitleWidth = 300;

    bool init(Look look);
    // The title on the ribbon, and the close button at its end.
    void showHead(stage::Node* title, std::string_view close = "CommonResources/closeRed.png");
    // A title for it.
    static stage::Node* title(std::string_view textId);
};
