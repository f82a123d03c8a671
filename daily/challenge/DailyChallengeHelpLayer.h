#pragma once

#include "framework/widgets/QVScrollPageLayer.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// Explains the daily challenge on four pages, which a finger or two arrows turn.
class DailyChallengeHelpLayer : public Popup, quorvane::QVScrollPageLayerDelegate {
public:
    static DailyChallengeHelpLayer* create() { return stage::make<DailyChallengeHelpLayer>(); }
    void init();

private:
    void turnBy(int pages);
    void showPage(int page);
    void scrollPageLayerWillScrollToPage(quorvane::QVScrollPageLayer*, int slot) override;

    quorvane::Resources m_resources { "AlertLayer/DailyChallengeHelpLayer.plist" };
    // Counted from 1, in reading order.
    int m_page = 1;
    quorvane::QVScrollPageLayer* m_pages = nullptr;
    quorvane::QVLabelSpriteFrame* m_counter = nullptr;
    stage::Node* m_back = nullptr;
    stage::Node* m_onward = nullptr;
};
