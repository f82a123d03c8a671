#pragma once

#include "data/events/PenguinData.h"
#include "kit/TipBubble.h"

class PenguinBoxDelegate {
public:
    virtual void penguinBoxDelegate_TouchedBoxAction(PenguinBoxType box) = 0;

protected:
    ~PenguinBoxDelegate() = default;
};

// A chest that stands on the bar of moves, with the moves that open it. While it is shut, a touch shows for a moment
// what is in it.
class PenguinBoxSprite : public stage::Node {
public:
    static PenguinBoxSprite* create(PenguinBoxType box, int threshold, bool claimed)
    {
        return stage::make<PenguinBoxSprite>(box, threshold, claimed);
    }
    void init(PenguinBoxType box, int threshold, bool claimed);

    // Opens the bubble, or closes an open one.
    void selected();
    void unselected() { m_bubble.close(); }

    PROPERTY(PenguinBoxDelegate*, Delegate, m_delegate) = nullptr;
    READ_PROPERTY(PenguinBoxType, BoxType, m_box) = 1;

private:
    bool touched(stage::Point place);

    TipBubble m_bubble;
};
