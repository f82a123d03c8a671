#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// Asks before the game ends. Yes saves first.
class QuitLayer : public Popup {
public:
    static QuitLayer* create() { return stage::make<QuitLayer>(); }
    void init();

private:
    quorvane::Resources m_resources { "AlertLayer/QuitLayer.plist" };
};
