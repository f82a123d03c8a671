#pragma once

#include "data/events/CollectionData.h"
#include "framework/widgets/Placing.h"
#include "framework/widgets/QVProgressSprite.h"
#include "framework/widgets/Resources.h"

// The step that is being filled, as it is now: what is collected, how many of them, and the reward.
class CollectionProgressNode : public stage::Node {
public:
    // A static prize has no light behind it.
    static CollectionProgressNode* create(CollectionData* collection, bool staticPrize)
    {
        return stage::make<CollectionProgressNode>(collection, staticPrize);
    }
    bool init(CollectionData* collection, bool staticPrize);

    void showCollectionFull() { showCount(m_target); }
    void showBarProgressPercentage(float percent) { m_bar->setProgressPercentage(percent / 100); }

private:
    void showCount(int items);

    quorvane::Resources m_resources { "MainMenu/MainCollection.plist" };
    QVProgressSprite* m_bar = nullptr;
    quorvane::QVLabelSpriteFrame* m_count = nullptr;
    int m_target = 1;
};
