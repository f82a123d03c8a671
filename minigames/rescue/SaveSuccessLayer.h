#pragma once

#include "kit/TapPrompt.h"
#include "kit/popups/Popup.h"

// The fish is free, and jumps out of where the stone was. A tap leads home; the popup goes with its screen.
class SaveSuccessLayer : public Popup {
public:
    enum Code { Home };

    static SaveSuccessLayer* create(stage::Point stone) { return stage::make<SaveSuccessLayer>(stone); }
    void init(stage::Point stone);

    bool onTouchBegan(stage::Touch*) override;

private:
    void showStarted() override;
    void goAway() override;
    void showFish();
    void showIslet();
    void showFriends();
    void showBanner();
    void showFireFlower();

    stage::Point m_stone;
    TapPrompt* m_prompt = nullptr;
};
