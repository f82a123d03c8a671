#pragma once

#include "stage/nodes/Node.h"

#include <optional>

// Makes any node a button, without a menu: PressArea::on(priceTag, [this] { buy(); });
//
// It follows one finger, and a finger that has left it presses no more. Nothing is pressed by a touch that the system
// cancels, that scrolls the list around it, or that lies outside that list's view, nor while its popup moves.
class PressArea : public stage::Node {
public:
    struct Feel {
        // Of the scale that the button has when the finger comes.
        float held = 0.92f;
        // For what else shows the press.
        std::function<void(bool held)> shown {};
        // Whether the touch ends here. Unless said, it does outside lists.
        std::optional<bool> swallows {};
    };

    // It lives as a child of the button, whose size is the area. Null without a button.
    static PressArea* on(stage::Node* button, stage::Callback pressed, Feel feel);
    static PressArea* on(stage::Node* button, stage::Callback pressed) { return on(button, std::move(pressed), {}); }
    void init(stage::Callback pressed, Feel feel);

    bool isEnabled() const { return m_enabled; }
    void setEnabled(bool on);

    void entered() override;
    void left() override;

private:
    bool isInList() const;
    bool canPress(stage::Point place) const;
    void hold(bool held);

    stage::Callback m_pressed;
    Feel m_feel;
    stage::Point m_ownScale;
    bool m_enabled = true;
    bool m_following = false;
    bool m_held = false;
    // As it was before it shrank, in its parent's space.
    stage::Rect m_area;
};
