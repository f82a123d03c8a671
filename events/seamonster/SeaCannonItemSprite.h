#pragma once

#include "data/events/SeaMonsterData.h"
#include "events/seamonster/CannonCritSprite.h"
#include "framework/widgets/QVProgressSprite.h"
#include "kit/Motions.h"
#include "kit/ShrinkingItem.h"

class SeaCannonItemDelegate {
public:
    virtual void seaCannonItemDelegate_FireAction(int fireLevel, bool isCrit) = 0;

protected:
    ~SeaCannonItemDelegate() = default;
};

// The cannon as a button, with its count of bombs, its fire level and its dial.
class SeaCannonItemSprite : public ShrinkingItem {
public:
    // For the guide it fires at the first level, and its pointer stands still.
    static SeaCannonItemSprite* create(SeaMonsterData* battle, stage::Callback pressed, bool isGuide)
    {
        return stage::make<SeaCannonItemSprite>(battle, std::move(pressed), isGuide);
    }
    void init(SeaMonsterData* battle, stage::Callback pressed, bool isGuide);

    bool isCannonFireAvailable() const { return m_battle->isCannonFireAvailable(); }
    // Fire level, dial and light for the bombs that there are now.
    void checkRefreshView();
    // The pointer is read now, and the delegate hears of the shot a moment later. The bombs are the caller's to check.
    void startCannonFireAction();

    // The count goes down by what a shot took, or shows the record's at once.
    void startUpdateBomb(int spent);
    void updateBombLableProgress();

    bool getIsGuide() const { return m_guide; }
    void setIsGuide(bool guide);

    PROPERTY(SeaCannonItemDelegate*, Delegate, m_delegate) = nullptr;

private:
    void updateBombLabel();
    void showFireLevelSprite(int level);
    void hiddenFireLevelSprite();
    void showCannonCritSprite(bool rotateNow);
    void hiddenCannonCritSprite();
    void showCannonActivateStataus();
    void hiddenCannonActivateStataus();
    void showCritWord();
    void animate(const char* animation, bool loop);

    stage::Ref<SeaMonsterData> m_battle;
    RunningNumber m_bombs;
    int m_fireLevel = 1;
    bool m_guide = false;

    // All that gives way under the finger.
    stage::Node* m_body = nullptr;
    stage::SkeletonNode* m_rig = nullptr;
    QVProgressSprite* m_bar = nullptr;
    quorvane::QVLabelSpriteFrame* m_count = nullptr;
    stage::Node* m_badge = nullptr;
    CannonCritSprite* m_dial = nullptr;
    stage::Node* m_light = nullptr;
};
