#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// The ways out of a deal. It does not leave with its report: its opener dismisses it, which then takes no time.
class PauseLayer : public Popup {
public:
    enum Code { NewDeal = 2, Replay, Home };

    static PauseLayer* create(bool showNewDeal, bool showReplay)
    {
        return stage::make<PauseLayer>(showNewDeal, showReplay);
    }
    void init(bool showNewDeal, bool showReplay);

    void onBackKey() override { close(); }

private:
    void addChoice(Code code, const char* icon, const char* textId, float y);

    quorvane::Resources m_resources { "AlertLayer/PauseLayer.plist" };
};
