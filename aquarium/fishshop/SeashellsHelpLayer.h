#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

class TapPrompt;

// What shells are for, in three pictures that come one after the other. Then a tap closes it.
class SeashellsHelpLayer : public Popup {
public:
    static SeashellsHelpLayer* create() { return stage::make<SeashellsHelpLayer>(); }
    bool init() override;
    bool onTouchBegan(stage::Touch*) override;

private:
    quorvane::Placed<stage::Picture> addPicture(std::string_view name, float x, float below);
    void addArrow(float x, float below, float degrees, double delay);
    void showStarted() override;

    quorvane::Resources m_resources { "AlertLayer/SeashellHelpLayer.plist" };
    TapPrompt* m_prompt = nullptr;
};
