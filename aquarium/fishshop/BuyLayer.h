#pragma once

#include "aquarium/fishshop/Ware.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// The base of the popups that buy one fish or decoration, or place a stored one. Making one marks its ware as seen.
// It takes the price and stays locked; its delegate puts the ware into the bowl and dismisses it. A refusal is
// reported, and nothing is taken.
class BuyLayer : public Popup {
public:
    enum Code { NeedsGold = Ware::Gold, NeedsRoom = Ware::Room, NeedsShells = Ware::Shells };

    // Of its buttons, in the window.
    static stage::Point buyPlace();
    static stage::Point cancelPlace();

    // The shop still shows the ware as new.
    READ_PROPERTY(bool, IsNeedRefreshNew, m_wasNew) = false;

protected:
    bool build(Ware ware);
    void addCell(stage::Node* cell);
    // Word to the delegate. `paid` is 0 for a stored one.
    virtual void deliver(int paid) = 0;

    void showStarted() override;

    Ware m_ware;
    stage::Node* m_buyButton = nullptr;

private:
    void buyItemAction();

    quorvane::Resources m_resources { "MainMenu/MainMenu.plist" };
    stage::Node* m_awning = nullptr;
};
