#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// How many card games must still be won before a mini level opens, and a button to play the next one.
class MiniLevelTipsLayer : public Popup {
public:
    static constexpr int Tag = 1012;
    enum Code { Play = 1 };

    static MiniLevelTipsLayer* create(int wins) { return stage::make<MiniLevelTipsLayer>(wins); }
    void init(int wins);

private:
    quorvane::Resources m_resources { "AlertLayer/MiniLevelTipsLayer.plist" };
};
