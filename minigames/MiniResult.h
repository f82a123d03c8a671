#pragma once

#include "kit/popups/Popup.h"

// What the dialogs at the end of a mini level share: a scene under a ribbon, and on its sand a sentence and a button.
class MiniResult : public Popup {
protected:
    struct Content {
        std::string picture;
        std::string_view titleId;
        std::string_view textId;
        std::string_view buttonId;
        stage::Callback pressed;
    };
    void init(Content content);

    // The middle of the water, in the panel.
    stage::Point scenePlace() const;
};
