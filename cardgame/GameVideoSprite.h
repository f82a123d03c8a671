#pragma once

#include "framework/core/Property.h"
#include "kit/ShrinkingItem.h"

// What the video on the card table is good for.
enum class GameVideoType { LuckySpin = 1, FreeCoins, CollectionMultiple };

// The button of a rewarded video on the card table.
class GameVideoSprite : public ShrinkingItem {
public:
    static GameVideoSprite* create(GameVideoType type, stage::Callback pressed)
    {
        return stage::make<GameVideoSprite>(type, std::move(pressed));
    }
    void init(GameVideoType type, stage::Callback pressed);

    READ_PROPERTY(GameVideoType, GameVideoType, m_type) = GameVideoType::LuckySpin;

private:
    void addLuckySpin();
    void addFreeCoins();
    void addCollectionMultiple();
};
