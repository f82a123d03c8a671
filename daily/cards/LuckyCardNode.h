#pragma once

#include "framework/core/Property.h"
#include "framework/widgets/QVLabelSpriteFrame.h"
#include "kit/ShrinkingItem.h"

enum class LuckyCardType { Small, Middle, Large };

// One of the three lucky cards. It draws its gold when it is made, and lies face up at first. What it pays joins the
// player's pending gold at once, ahead of the show.
class LuckyCardNode : public ShrinkingItem {
public:
    static LuckyCardNode* create(LuckyCardType type, stage::Callback pressed)
    {
        return stage::make<LuckyCardNode>(type, std::move(pressed));
    }
    bool init(LuckyCardType type, stage::Callback pressed);

    static int drawGold(LuckyCardType type);

    void showCardBackRollingAction();
    // On its back: it costs a video.
    void showCardBackADSprite();
    // Opens it and pays, once.
    void showSelectedCardAction();
    // Pays an open card a second time, once.
    void showDoubleAction();

    READ_PROPERTY(int, BonusNum, m_gold) = 0;
    READ_PROPERTY(bool, DidOpen, m_isOpen) = false;

private:
    stage::Node* m_face = nullptr;
    stage::Node* m_back = nullptr;
    quorvane::QVLabelSpriteFrame* m_amount = nullptr;
    bool m_isDoubled = false;
};
