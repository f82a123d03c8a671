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
    using ShrinkingItem::init;
    bool init(stage::Callback pressed);

    // For good: the multiplier is fixed.
    void stopPointerRotation();
    // Grey and disabled while a video is fetched. Without that display the second one changes nothing.
    void showLoadingSprite();
    void hiddenLoadingSprite();
    // Multiplies the level's items.
    void showBonusAction();

    READ_PROPERTY(int, MultipleNum, m_multiple) = 1;

    stage::Point pivot() const;
    void updateMultiple();

    stage::Node* m_pointer = nullptr;
    stage::Node* m_button = nullptr;
    stage::Node* m_offer = nullptr;
    stage::Node* m_loading = nullptr;
    quorvane::QVLabelSpriteFrame* m_label = nullptr;
};
