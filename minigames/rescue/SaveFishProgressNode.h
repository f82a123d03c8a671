#pragma once

#include "framework/widgets/QVLabelSpriteFrame.h"
#include "framework/widgets/QVProgressSprite.h"

// How many of the rescue's hammers have landed.
class SaveFishProgressNode : public stage::Node {
public:
    static SaveFishProgressNode* create() { return stage::make<SaveFishProgressNode>(); }
    void init();
    void updateHummerData(int hammers);
    // Of its hammer, in the window.
    stage::Point getHummerPos() const;

private:
    QVProgressSprite* m_bar = nullptr;
    quorvane::QVLabelSpriteFrame* m_count = nullptr;
};
