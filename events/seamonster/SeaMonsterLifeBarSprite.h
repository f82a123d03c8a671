#pragma once

#include "data/events/SeaMonsterData.h"
#include "framework/widgets/QVProgressSprite.h"
#include "kit/Motions.h"

class SeaMonsterLifeBarDelegate {
public:
    // The count-down has ended, and emptied bars that paid so much.
    virtual void seaMonsterLifeBarDelegate_BonusAction(int gold) = 0;

protected:
    ~SeaMonsterLifeBarDelegate() = default;
};

// The monster's life as the topmost of its bars, how many of them there are, and the time that is left.
class SeaMonsterLifeBarSprite : public stage::Node {
public:
    static SeaMonsterLifeBarSprite* create(SeaMonsterData* battle)
    {
        return stage::make<SeaMonsterLifeBarSprite>(battle);
    }
    void init(SeaMonsterData* battle);

    // Down to the record's life, through the record's last damage. The gold is what that shot has paid.
    void startUpdateLifeBar(int gold);

    PROPERTY(SeaMonsterLifeBarDelegate*, Delegate, m_delegate) = nullptr;

private:
    void showLifeBarProgress(int life);
    void showTimeLabel();
    void countedDown();

    stage::Ref<SeaMonsterData> m_battle;
    RunningNumber m_life;
    int m_gold = 0;
    // Of the bar on show; 0 without one.
    int m_colour = 0;
    QVProgressSprite* m_bar = nullptr;
    quorvane::QVLabelSpriteFrame* m_fill = nullptr;
    quorvane::QVLabelSpriteFrame* m_barsLeft = nullptr;
};
