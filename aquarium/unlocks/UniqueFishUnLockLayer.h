#pragma once

#include "kit/popups/UnlockPopup.h"

class UniqueFishLockNode;

// Announces, once, that the shop sells fish for shells. Making it unlocks the first of them.
class UniqueFishUnLockLayer : public UnlockPopup {
public:
    // When the fish have flown off, shortly before it is dismissed.
    enum Code { OpenShop };

    static UniqueFishUnLockLayer* create() { return stage::make<UniqueFishUnLockLayer>(); }
    void init();

    // Only its button closes it.
    void onBackKey() override { }

private:
    void showStarted() override;
    void panelArrived() override;
    void goAway() override;

    UniqueFishLockNode* m_fish = nullptr;
    stage::MenuItem* m_button = nullptr;
    bool m_leaving = false;
};
