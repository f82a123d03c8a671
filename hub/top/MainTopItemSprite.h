#pragma once

#include "framework/widgets/Resources.h"
#include "hub/top/EventIcons.h"
#include "kit/Countdown.h"
#include "kit/ShrinkingItem.h"

class MainTopItemDelegate {
public:
    // The event's time is up, or it has turned out to be closed.
    virtual void mainTopItemDelegate_TimeOver(MainTopItem item) = 0;
    // What a level has paid has arrived in the icon; it may have filled the event's step.
    virtual void mainTopItemDelegate_CollectionActionDone(MainTopItem item, bool full) = 0;

protected:
    ~MainTopItemDelegate() = default;
};

// The icon of an event, as its row in EventIcons.cpp has it: look, red dot, clock, and the arrival of what a won level
// has paid. It opens nothing itself.
class MainTopItemSprite : public ShrinkingItem {
public:
    // Of the class that the item needs; null for one that is no event's.
    static MainTopItemSprite* create(MainTopItem item, stage::Callback pressed);
    bool init(MainTopItem item, stage::Callback pressed);

    // Follows the event's record again.
    virtual void checkRefreshView();
    void showRedPointSprite();
    void hiddenRedPointSprite() { removeChild(std::exchange(m_redPoint, nullptr)); }
    // For an icon that shows its time: the count-down goes on, with a tick at once.
    virtual void showTimeLabel();

    // Whether something waits to arrive, and its arrival.
    virtual bool checkStartCollectionAction() const;
    virtual void startCollectionAction();
    bool isCollecting() const { return m_collecting; }
    void stopUpdateTime();

    PROPERTY(MainTopItemDelegate*, Delegate, m_delegate) = nullptr;

protected:
    virtual void collectionActionDone();
    void reportArrival(bool full);
    // On a plate below the icon.
    Countdown* addTime(double (*end)(), stage::Callback ended);

private:
    void timeIsUp();
    void reportEnd();
    void showBreakParticular();

    quorvane::Resources m_resources { "MainMenu/MainTopLayer.plist" };
    const EventIcon* m_icon = nullptr;
    Countdown* m_time = nullptr;
    stage::Node* m_redPoint = nullptr;
    bool m_collecting = false;
};
