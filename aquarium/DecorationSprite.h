#pragma once

#include "aquarium/DecorationFloor.h"
#include "data/aquarium/DecorationData.h"
#include "kit/LockSprite.h"
#include "stage/input/Touch.h"
#include "stage/skeleton/SkeletonNode.h"

#include <optional>

class DecorationSpriteDelegate {
public:
    virtual ~DecorationSpriteDelegate() = default;
    // A DecorationSprite was tapped.
    virtual void decorationSpriteDelegate_TouchedSelected(stage::Object* decoration) = 0;
};

// A decoration, anchored at its foot. In the bowl the player taps and drags it, and what he changes goes into its data;
// made without touch it is a picture for the shop's popups.
class DecorationSprite : public stage::Node {
public:
    // In the bowl its tag is this and its slot.
    static constexpr int FirstTag = 11000;

    // Null without data.
    static DecorationSprite* create(DecorationData* data, bool touchEnable)
    {
        return stage::make<DecorationSprite>(data, touchEnable);
    }
    bool init(DecorationData* data, bool touchEnable);

    virtual bool onTouchBegan(stage::Touch* touch);
    virtual void onTouchMoved(stage::Touch* touch);
    virtual void onTouchEnded(stage::Touch* touch);
    virtual void onTouchCancelled(stage::Touch* touch) { onTouchEnded(touch); }
    void left() override;

    // Size and shade by where it stands; unless it is dropping in, also its z and its stored flip.
    void checkRefreshView(bool droppingIn);
    // Size, z and colour for one place. The size is stored in the data and answered, the others are set.
    float getFitScale(stage::Point place);
    void getFitLocalZOrder(stage::Point place);
    void getFitColor(stage::Point place);
    stage::Point checkFitForbidPos(stage::Point place) const;
    void setDecorationsPos(stage::Point place) { m_data->setDecorationPos(place); }

    // Drops the decoration in, which takes no touch until it has landed.
    void startDownAction();
    void startTouchedAction();
    void showSelectedAnimation();
    void hiddenSelectedAnimation();
    void showLockJumpAnimation(float scale);
    // Answers the seconds until the lock is off; 0 without one, and the second time.
    float startLockBreakAction();

    // One step larger or smaller, of five.
    void addScaleLevelNum(int step);
    void setDecorationSpriteFlipX(bool flipped);
    bool getDecorationSpriteFlipX() const { return m_data->getIsFlipX(); }

    DecorationsID getDecorationsID() const { return m_data->getDecorationsID(); }
    int getDecorationRankIndex() const { return m_data->getRankIndex(); }
    int getScaleLevelNum() const { return m_data->getScaleLevelNum(); }
    float getMaxScaleLevelRate() const { return m_data->getMaxScaleLevelRate(); }
    float getMinScaleLevelRate() const { return m_data->getMinScaleLevelRate(); }
    float getFitScaleRateForLevel() const { return m_data->getFitScale(); }
    int getDiscountPrice() const { return m_data->getDiscountPrice(); }
    int getExpNum() const { return m_data->getBonusExpNum(); }
    bool isMapEventsDecorations() const { return m_data->isMapEventsDecoration(); }
    stage::Size getFitContentSize() const { return getContentSize() * getScale(); }

    PROPERTY(DecorationSpriteDelegate*, Delegate, m_delegate) = nullptr;
    READ_PROPERTY(stage::Ref<DecorationData>, DecorationData, m_data);
    PROPERTY(bool, ToucheEnable, m_touchable) = true;

private:
    struct Grip {
        // From the finger to the foot, when it came down and now.
        stage::Point first, offset;
        bool dragging = false;
    };

    void tapped();
    void letGo(stage::Point place);
    void showFlip();
    // Answers its seconds.
    float play(const char* animation, bool loop);

    DecorationFloor m_floor;
    stage::Ref<stage::SkeletonNode> m_animation;
    stage::Ref<LockSprite> m_lock;
    std::vector<stage::Ref<stage::Node>> m_markers;
    std::optional<Grip> m_grip;
    bool m_resizing = false;
    bool m_answeringTap = false;
    bool m_droppingIn = false;
};
