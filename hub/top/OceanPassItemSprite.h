#pragma once

#include "framework/widgets/QVProgressSprite.h"
#include "hub/top/MainTopItemSprite.h"
#include "kit/Motions.h"

// The icon of the Ocean Pass also has a bar, which counts the fish cakes of the step as they arrive.
class OceanPassItemSprite : public MainTopItemSprite {
public:
    bool init(MainTopItem item, stage::Callback pressed);

    void checkRefreshView() override;
    // Also for a step that is full already. That is reported once, until the view is refreshed.
    bool checkStartCollectionAction() const override;
    void startCollectionAction() override;

    void showCollectionLabel() { m_count->setVisible(true); }
    void hiddenCollectionLabel() { m_count->setVisible(false); }
    // To the record's count, until the next counting.
    void updateCollectionLabel();
    // Only for a pass that is over: a word takes the place of the bar and its count.
    void showFullTextSprite();
    void hiddenFullTextSprite() { m_solved->setVisible(false); }

private:
    void collectionActionDone() override;
    bool checkAutoForceOpen() const;
    void showCount();
    void countDone();

    QVProgressSprite* m_bar = nullptr;
    quorvane::QVLabelSpriteFrame* m_count = nullptr;
    stage::Node* m_solved = nullptr;
    RunningNumber m_cakes;
    bool m_reportedFull = false;
};
