#pragma once

#include "data/events/CollectionItemConfig.h"
#include "framework/widgets/Placing.h"
#include "framework/widgets/Resources.h"

// What a step of the collection pays: its picture, the amount, and a multiplier if it has one.
class CollectionBonusSprite : public stage::Node {
public:
    static CollectionBonusSprite* create(CollectionBonusType type, int amount)
    {
        return stage::make<CollectionBonusSprite>(type, amount);
    }
    bool init(CollectionBonusType type, int amount);

    // Nothing for a multiplier below 2.
    void showMultipleLabel();
    // Stamps it on after the delay.
    void showMultipleLabelAction(float delay);
    void hiddenMultipleLabel();
    // After the delay the multiplier jumps onto the amount, which then shows their product.
    void startMultipleClaimAction(float delay);

    void showLightAnimation();
    void hiddenLightAnimation();

    // That jump for any two labels on one node.
    static stage::Step multiply(quorvane::QVLabelSpriteFrame* amount, std::string product);

    READ_PROPERTY(CollectionBonusType, BonusType, m_type) {};
    READ_PROPERTY(int, BonusNum, m_amount) = 0;
    PROPERTY(int, BonusMultipleNum, m_multiple) = 1;

private:
    quorvane::Resources m_resources { "MainMenu/MainCollection.plist" };
    quorvane::QVLabelSpriteFrame* m_amountLabel = nullptr;
    stage::Node* m_multipleLabel = nullptr;
    stage::Node* m_light = nullptr;
};
