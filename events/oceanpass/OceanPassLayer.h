#pragma once

#include "events/oceanpass/OceanPassCellNode.h"
#include "events/oceanpass/OceanPassTopProgressSprite.h"
#include "framework/widgets/QVScrollLayer.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// The Ocean Pass: the bar of the present step over the track of all. When it opens it plays what has happened since the
// last time; the first time it shows the whole track, and then the help.
class OceanPassLayer : public Popup,
                       quorvane::QVScrollLayerDelegate,
                       OceanPassTopProgressDelegate,
                       OceanPassCellNodeDelegate {
public:
    static OceanPassLayer* create() { return stage::make<OceanPassLayer>(); }
    bool init();

    bool canClose() const override { return Popup::canClose() && !m_locked && !m_animating; }
    void showOceanPassHelpLayer();

    // Opened by the hub's entry chain, which waits for it.
    PROPERTY(bool, IsAutoForceDisplay, m_autoDisplay) = false;

private:
    void addHeader();
    bool addList();
    OceanPassCellNode* cell(int id) const;
    float offsetOfStep(int id) const;
    void setLocked(bool locked) override;

    void panelArrived() override;
    void startAnimating();
    void stopAnimating();
    void oceanPassTopProgress_ActionDone() override;
    void fillCompletedRows(int from, int to);
    void scrollToStep(int id);
    void scrollLayerDidScroll(quorvane::QVScrollLayer*) override;
    void scrollLayerDidContentOffsetAnimationDone() override;

    stage::Node* getOceanPassCellNodeDelegate_SuperParent() override { return this; }
    void oceanPassCellNodeDelegate_LayerIsLock() override { layerIsLock(); }
    void oceanPassCellNodeDelegate_LayerIsUnLock() override;

    quorvane::Resources m_resources { "AlertLayer/OceanPassLayer.plist" };
    stage::Ref<OceanPassData> m_pass;
    OceanPassTopProgressSprite* m_bar = nullptr;
    quorvane::QVScrollLayer* m_list = nullptr;
    std::vector<OceanPassCellNode*> m_cells;
    // The list's present step, which follows the bar's.
    int m_shownStep = 1;
    bool m_locked = false;
    bool m_animating = false;
};
