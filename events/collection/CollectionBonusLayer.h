#pragma once

#include "events/Prize.h"
#include "events/collection/CollectionBonusSprite.h"
#include "kit/TapPrompt.h"
#include "kit/popups/Popup.h"

// Pays a filled step: its reward jumps out of the hub's bar, waits for a tap, and flies to the counters.
class CollectionBonusLayer : public Popup {
public:
    // Comes together with the payment, so that no save holds a paid step that is still the present one.
    enum Code { Paid = 1 };

    // From a point of the window.
    static CollectionBonusLayer* create(CollectionBonusType type, int amount, stage::Point from, int multiple)
    {
        return stage::make<CollectionBonusLayer>(type, amount, from, multiple);
    }
    bool init(CollectionBonusType type, int amount, stage::Point from, int multiple);

    using Popup::dismiss;
    // Claims the reward.
    void dismiss(QVAlertAnimation) override;
    bool onTouchBegan(stage::Touch*) override;
    void onBackKey() override { }

    READ_PROPERTY(CollectionBonusSprite*, BonusSprite, m_reward) = nullptr;

private:
    void showStarted() override;
    void pay(stage::Point place);

    Prize m_prize;
    TapPrompt* m_prompt = nullptr;
};
