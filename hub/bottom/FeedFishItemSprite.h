#pragma once

#include "kit/Countdown.h"
#include "kit/ShrinkingItem.h"
#include "kit/VideoOffer.h"
#include "stage/nodes/Progress.h"
#include "stage/skeleton/SkeletonNode.h"

class FeedFishItemDelegate {
public:
    // A video was asked for and none is at hand.
    virtual void feedFishItemDelegate_ShowLoading() = 0;

protected:
    ~FeedFishItemDelegate() = default;
};

// The round button above the bottom bar. It shows the feedings that are left, or the wait for the next ones, which a
// video can skip.
class FeedFishItemSprite : public ShrinkingItem {
public:
    static constexpr int Feedings = 4;

    static FeedFishItemSprite* create(stage::Callback pressed)
    {
        return stage::make<FeedFishItemSprite>(std::move(pressed));
    }
    bool init(stage::Callback pressed);

    // Whether the fish may be fed now. Asking starts a wait that is due, and ends one that is over.
    bool getIsFeedingFish() const;
    void checkRefreshView();
    void updateFeedNumLabel();
    void videoItemAction();
    void stopUpdateTopTime() { m_time->stop(); }

    PROPERTY(FeedFishItemDelegate*, Delegate, m_delegate) = nullptr;

private:
    double showWait();
    void skipWait();

    stage::SkeletonNode* m_rig = nullptr;
    quorvane::QVLabelSpriteFrame* m_feedings = nullptr;
    // Below the rig and above it.
    stage::Node* m_waitBehind = nullptr;
    stage::Node* m_waitInFront = nullptr;
    stage::RadialProgress* m_ring = nullptr;
    Countdown* m_time = nullptr;
    VideoOffer* m_video = nullptr;
};
