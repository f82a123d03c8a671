#pragma once

#include "data/events/EndlessTreasureData.h"
#include "events/treasure/EndlessCell.h"
#include "framework/widgets/QVScrollLayer.h"
#include "framework/widgets/Resources.h"
#include "kit/TipBubble.h"
#include "kit/popups/Popup.h"

#include <map>

// The week's chain of rewards, which are taken one after the other. When the last is taken it reports the id of that
// cell's fish, 0 without one, and leaves.
class EndlessTreasureLayer : public Popup, quorvane::QVScrollLayerDelegate, EndlessCellDelegate {
public:
    static EndlessTreasureLayer* create() { return stage::make<EndlessTreasureLayer>(); }
    void init();

    bool canClose() const override { return Popup::canClose() && !m_locked; }

    // Opened by the hub's entry chain, not by the player.
    PROPERTY(bool, IsForceDisplay, m_forced) = false;

private:
    // Answers where the list hangs.
    stage::Point showTopBar();
    void showTopTimeSprite(float y);
    void showAllCellSprite();
    void setLocked(bool locked) override;
    EndlessCell* cell(int id) const;
    void closeGap(float height);

    stage::ColorAlpha alertLayerShadowColor4B() override { return { 35, 55, 130, 0 }; }
    void panelArrived() override;
    void goAway() override;

    void scrollLayerDidScroll(quorvane::QVScrollLayer*) override { updateCellSpriteVisable(); }
    void scrollLayerContentOffsetAutoMoveing() override { updateCellSpriteVisable(); }
    void scrollLayerDidContentOffsetAnimationDone() override;
    void updateCellSpriteVisable();

    void endlessCellDelegate_LayerIsLock() override { layerIsLock(); }
    void endlessCellDelegate_ShowTips() override;
    void endlessCellDelegate_showBonusSprite(
        int cellID, stage::Point from, int shells, int gold, bool removeAd) override;
    void endlessCellDelegate_CellClaimDone(int cellID) override;

    quorvane::Resources m_resources { "AlertLayer/Shop/EndlessTreasureLayer.plist" };
    stage::Ref<EndlessTreasureData> m_treasure;
    quorvane::QVScrollLayer* m_list = nullptr;
    // Those that are still in the chain, by id.
    std::map<int, EndlessCell*> m_cells;
    TipBubble m_tip;
    float m_contentHeight = 0;
    bool m_locked = false;
    bool m_revealing = false;
};
