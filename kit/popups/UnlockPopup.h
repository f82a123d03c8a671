#pragma once

#include "kit/popups/Popup.h"

// The base of the popups that present something new and end by throwing it into a tab of the hub.
class UnlockPopup : public Popup {
public:
    // As the hub counts them.
    enum Tab { BowlsTab = 1, ShopTab };

protected:
    // From now on it counts as leaving. After the delay all but the thing fades, and the thing, a child of the popup
    // itself, jumps to the tab while it shrinks to this scale; then the popup is gone. Nothing while it moves.
    void throwToTab(stage::Node* thing, int tab, float scale, double delay = 0);

    // In the popup's space. The delegate's answer, unless a popup has another one to ask.
    virtual stage::Point tabPlace(int tab, float flight);
    // Right before its dismissal is reported.
    virtual void thrown() { }
};
