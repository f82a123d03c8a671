#pragma once

#include "kit/popups/Popup.h"

// All hammers are in: a big one jumps from the counter into the middle, and a tap sends it onto the stone.
class SaveHummerLayer : public Popup {
public:
    enum Code { Strike };

    // Both in the window.
    static SaveHummerLayer* create(stage::Point counter, stage::Point stone)
    {
        return stage::make<SaveHummerLayer>(counter, stone);
    }
    void init(stage::Point counter, stage::Point stone);

    bool onTouchBegan(stage::Touch*) override;

private:
    void showStarted() override;
    // The strike.
    void goAway() override;
    void showTapToContinue();

    stage::Point m_stone;
    stage::Node* m_hammer = nullptr;
    stage::Node* m_text = nullptr;
    stage::Node* m_finger = nullptr;
};
