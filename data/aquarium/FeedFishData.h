#pragma once

#include "framework/core/Property.h"
#include "framework/core/Record.h"

enum class FeedFishStatus { Allowed, CoolingDown };

// How often the fish may be fed: a few touches, then a wait that is longer each time of the day.
class FeedFishData final : public quorvane::Record {
public:
    static FeedFishData* create() { return stage::pooled(new FeedFishData); }

    // Ends a wait that is over, and starts one when the touches are used up.
    bool checkFeedFishEnable();
    void addOneTouchNum() { ++touches; }
    void feedingFishEnd();
    // After a video: at once, whatever is left of the wait.
    void canStartFeedingFish();
    // A new day.
    void resetAllData();
    // The end of the wait.
    double getFeedCoolTime() const;

    PROPERTY(FeedFishStatus, FeedFishStatus, status) = FeedFishStatus::Allowed;
    // The length of the wait in seconds.
    READ_PROPERTY(double, DelayCoolTime, wait) = 0;
    READ_PROPERTY(int, OneTouchNum, touches) = 0;
    // Which wait of the day comes next, from 1.
    READ_PROPERTY(int, FeedCount, nextWait) = 1;

private:
    void fields(quorvane::Fields& f) override;
    void startWait();
    void endWait();

    double waitEnd = 0;
};

// The player's.
FeedFishData* feedFishData();
