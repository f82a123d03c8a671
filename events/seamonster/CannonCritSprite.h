#pragma once

#include "events/seamonster/SeaMonsterRules.h"
#include "framework/core/Property.h"
#include "stage/nodes/Node.h"

// The dial behind the cannon: a pointer swings over it, and a shot on its red range is critical. For the guide the
// pointer stands in the middle of that range.
class CannonCritSprite : public stage::Node {
public:
    static CannonCritSprite* create(bool isGuide) { return stage::make<CannonCritSprite>(isGuide); }
    void init(bool isGuide);

    void startCritPointRotation();
    void stopCritPointRotation();
    bool isSelectedCritRang() const { return m_pointer && m_range.holds(m_pointer->getRotation()); }
    // The sector under the pointer, 1 to 12 from the left.
    int gePointAtLevel() const;

    PROPERTY(bool, IsGuide, m_guide) = false;

private:
    void showCritRangSprite();

    stage::Node* m_pointer = nullptr;
    CritRange m_range;
    bool m_rotating = false;
};
