#pragma once

#include "framework/core/Property.h"
#include "stage/nodes/Node.h"

class PressArea;

class SpecialSaleFreeDelegate {
public:
    virtual ~SpecialSaleFreeDelegate() = default;
    // The gift is marked as taken; the delegate pays it.
    virtual void specialSaleFreeDelegate_ClaimFreeGolds() = 0;
};

// The gold that a player may take from the special sale, once in his life.
class SpecialSaleFreeNode : public stage::Node {
public:
    static constexpr int Gold = 100;

    static SpecialSaleFreeNode* create() { return stage::make<SpecialSaleFreeNode>(); }
    bool init();

    // A gift that is taken stays out of reach.
    void setTouchEnable(bool on);
    bool getTouchEnable() const;

    PROPERTY(SpecialSaleFreeDelegate*, Delegate, m_delegate) = nullptr;

private:
    void claim();
    void showDidPurchasedSprite();

    stage::Node* m_button = nullptr;
    PressArea* m_press = nullptr;
};
