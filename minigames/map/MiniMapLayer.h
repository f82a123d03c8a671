#pragma once

#include "framework/widgets/QVScrollLayer.h"
#include "framework/widgets/Resources.h"
#include "kit/TipBubble.h"
#include "kit/popups/Popup.h"

class MiniLevelData;

// The hub's page of the mini-games: a trail up through the sea with a point for each level.
class MiniMapLayer : public Popup, public quorvane::QVScrollLayerDelegate {
public:
    static constexpr int Tag = 1006;
    // Reported for a level that can be played. Any other code is how many card games must be won before.
    static constexpr int Play = 0;

    static MiniMapLayer* create() { return stage::make<MiniMapLayer>(); }
    void init();

    void scrollLayerDidScroll(quorvane::QVScrollLayer*) override;
    void scrollLayerTouchBegin() override;

private:
    void placePoints();
    void pointPressed(int id);
    void showTips(const MiniLevelData& level);

    quorvane::Resources m_resources { "MainMenu/MainMenu.plist", "MainMenu/MiniMapLayer.plist" };
    quorvane::QVScrollLayer* m_map = nullptr;
    stage::Menu* m_points = nullptr;
    TipBubble m_tips;
};
