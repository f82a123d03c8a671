#pragma once

#include "events/Prize.h"
#include "kit/PressArea.h"

#include <optional>

// One side of a row of the Ocean Pass: its prize, and the button or the stamp that goes with its state.
class OceanPassCard : public stage::Node {
public:
    // Gold cards, of which the last is larger, pay for a video.
    enum class Kind { Free, Gold, Last };
    enum class State { Locked, Claimable, Loading, Claimed };

    static OceanPassCard* create(Kind kind, Prize prize, stage::Callback pressed)
    {
        return stage::make<OceanPassCard>(kind, prize, std::move(pressed));
    }
    bool init(Kind kind, Prize prize, stage::Callback pressed);

    void show(State state, bool animated = false);
    void setTouchEnable(bool on);

    static constexpr double Rising = 0.55, Fading = 0.65;
    // Copies of its icons rise from it, as children of a node that the list does not clip.
    void flyPrize(stage::Node* host);

private:
    struct Icon {
        stage::Node* node;
        stage::Point place;
    };
    std::vector<Icon> makeIcons() const;
    stage::Node* addStamp(const char* image);
    stage::Node* addButton(stage::Node* content);

    Kind m_kind {};
    std::optional<State> m_state;
    Prize m_prize;
    stage::Callback m_pressed;
    // The button or the stamp, and the press of a button that takes one.
    stage::Node* m_sign = nullptr;
    PressArea* m_area = nullptr;
    bool m_touchEnable = true;
};
