#pragma once

#include "events/collection/CollectionBonusSprite.h"
#include "framework/widgets/QVProgressSprite.h"
#include "kit/Countdown.h"
#include "kit/Motions.h"
#include "kit/ShrinkingItem.h"

class CollectionItemDelegate {
public:
    // The step is full. `start` is where its reward stands in the window.
    virtual void collectionItemDelegate_showBonusLayer(
        CollectionBonusType type, int amount, stage::Point start, int multiple)
        = 0;
    // Counting has stopped below the step's target.
    virtual void collectionItemDelegate_updateDone() = 0;
    // Its time has run out, or its last step is paid.
    virtual void collectionItemDelegate_ColelctionCompleted() = 0;

protected:
    ~CollectionItemDelegate() = default;
};

// Where the bar stands, which gives it its size. Only the top bar has one at present.
enum class CollectionFrom { TopBar, Narrow };

// The wide bar of the collection event: what is collected, the step's count, the time left, and the step's reward.
class CollectionItemSprite : public ShrinkingItem {
public:
    static CollectionItemSprite* create(stage::Callback pressed, CollectionFrom from = CollectionFrom::TopBar)
    {
        return stage::make<CollectionItemSprite>(std::move(pressed), from);
    }
    bool init(stage::Callback pressed, CollectionFrom from);

    // Whether items wait to be counted, or a full step to be paid. Those behind it wait until its reward has been
    // taken.
    bool checkStartCollectionAction() const;
    // They appear large below the bar, fly in, and are counted.
    void startCollectionAction();
    // The reward's popup has taken it over.
    void hiddenBonusIconSprite() { removeChild(std::exchange(m_reward, nullptr)); }
    // The reward has been taken: the next one comes in, and what was left over is counted.
    void showNewBonusIconSprite();
    void stopAllUpdate();

    // These change the look alone, until the next count.
    void showBarProgressPercentage(float percent) { m_bar->setProgressPercentage(percent / 100); }
    // Empties the bar after half a second.
    void resetLastProgressData();
    // To the record's count.
    void updateCollectionLabel();

    void showIconSprite() { m_emblem->setVisible(true); }
    void hiddenIconSprite() { m_emblem->setVisible(false); }
    void showTimeLabel() { m_time->setVisible(true); }
    void hiddenTimeLabel() { m_time->setVisible(false); }
    void showCollectionLabel() { m_count->setVisible(true); }
    // Makes it if it has been taken away.
    void showBonusIconSprite();
    // Dims the window behind the bar.
    void showShadowLayer();
    void hiddenShadowLayer();
    // A fifth more than the items, rounded up, and at least 1.
    static int displaySpeed(int items);

    READ_PROPERTY(CollectionFrom, CollectionFrom, m_from) {};

    PROPERTY(CollectionItemDelegate*, Delegate, m_delegate) = nullptr;

private:
    void showClockSprite();
    stage::Point rewardPlace() const;
    void showReward(stage::Point place, float scale);
    void showCount();
    bool isClaimPending() const;
    void flyLead(const char* image, stage::Point start, double extra);
    void flyFollowers(const char* image, stage::Point start, double extra);
    stage::Step intoTheBar() const;
    void count();
    void countDone();
    void reportCompleted();

    quorvane::Resources m_resources { "MainMenu/MainCollection.plist" };
    stage::Node* m_emblem = nullptr;
    stage::Node* m_shadow = nullptr;
    QVProgressSprite* m_bar = nullptr;
    quorvane::QVLabelSpriteFrame* m_count = nullptr;
    Countdown* m_time = nullptr;
    CollectionBonusSprite* m_reward = nullptr;
    RunningNumber m_items;
    bool m_collecting = false;
    bool m_awaitsClaim = false;
};
