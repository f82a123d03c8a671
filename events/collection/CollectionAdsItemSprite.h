#pragma once

#include "framework/widgets/Placing.h"
#include "kit/ShrinkingItem.h"

// The turntable as one button: a pointer swings over the multipliers, and the video's button shows the one it is on.
class CollectionAdsItemSprite : public ShrinkingItem {
public:
    static CollectionAdsItemSprite* create(stage::Callback pressed)
    {
        return stage::make<CollectionAdsItemSprite>(std::move(pressed));
    }
    bool init(stage::Callback pressed);

    // The pointer swings from the start. Stopped, it fixes the multiplier.
    void startPointerRotation();
    void stopPointerRotation();
    // Whether the multiplier follows the pointer.
    void startUpdateMultiple();
    void stopUpdateMultiple();
    // The video's button. Showing it ends the loading display; hiding it keeps the multiplier as it is.
    void showVideoItemSprite();
    void hiddenVideoItemSprite();
    // Grey and disabled while a video is fetched.
    void showLoadingSprite();
    // Without that display it changes nothing.
    void hiddenLoadingSprite();
    // Multiplies the level's items. A tick takes the place of the video's sign.
    void showBonusAction();

    void setMultipleNum(int multiple);

    READ_PROPERTY(int, MultipleNum, m_multiple) = 1;

private:
    stage::Point pivot() const;
    void updateMultiple();

    stage::Node* m_pointer = nullptr;
    stage::Picture* m_button = nullptr;
    stage::Node* m_offer = nullptr;
    stage::Picture* m_videoSign = nullptr;
    stage::Node* m_loading = nullptr;
    quorvane::QVLabelSpriteFrame* m_label = nullptr;
};
