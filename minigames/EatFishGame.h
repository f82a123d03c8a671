#pragma once

#include "framework/core/Property.h"
#include "stage/nodes/Layer.h"

class EatFishLayerDelegate {
public:
    virtual void eatFishLayerDelegate_GameFailed() = 0;
    virtual void eatFishLayerDelegate_GameSuccess() = 0;
    virtual void eatFishLayerDelegate_IsLock() = 0;
    virtual void eatFishLayerDelegate_IsUnlock() = 0;

protected:
    ~EatFishLayerDelegate() = default;
};

// The base of the mini-games. It is locked until it is told otherwise, during each move, and for good after the last.
class EatFishGame : public stage::Layer {
public:
    // Shows the way, and answers the seconds after which the player may begin.
    virtual double startPrepareGameAction() = 0;
    void layerIsLock() { setLocked(true); }
    void layerIsUnlock() { setLocked(false); }
    void onTouchCancelled(stage::Touch* touch) override { onTouchEnded(touch); }

    PROPERTY(EatFishLayerDelegate*, Delegate, m_delegate) = nullptr;
    READ_PROPERTY(bool, IsLock, m_locked) = true;

protected:
    void report(void (EatFishLayerDelegate::*news)())
    {
        if (m_delegate)
            (m_delegate->*news)();
    }

private:
    void setLocked(bool locked)
    {
        m_locked = locked;
        report(locked ? &EatFishLayerDelegate::eatFishLayerDelegate_IsLock
                      : &EatFishLayerDelegate::eatFishLayerDelegate_IsUnlock);
    }
};
