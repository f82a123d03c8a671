#pragma once

#include "aquarium/fishshop/BuyLayer.h"

// Tells its delegate alertLayerDelegateBuyDecorations(), with the experience of a bought one. Its gold counter reports
// NeedsGold.
class BuyDecorationsLayer : public BuyLayer {
public:
    // Null for a decoration without a record.
    static BuyDecorationsLayer* create(DecorationsID decoration)
    {
        return stage::make<BuyDecorationsLayer>(decoration);
    }
    bool init(DecorationsID decoration);

private:
    void deliver(int paid) override;
};
