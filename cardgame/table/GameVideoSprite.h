#pragma once

#include "framework/core/Property.h"
#include "stage/nodes/MenuItem.h"

// What the video on the card table is good for.
enum class GameVideoType { LuckySpin = 1, FreeCoins, CollectionMultiple };

// The button of a rewarded video on the card table.
class GameVideoSprite : public stage::PictureItem {
public:
    static GameVideoSprite* create(GameVideoType type, stage::Callback pressed)
    {
        return stage::make<GameVideoSprite>(type, std::move(pressed));
    }
    using PictureItem::init;
    bool init(GameVideoType type, stage::Callback pressed);
    void selected() override;
    void unselected() override;

    READ_PROPERTY(GameVideoType, GameVideoType, m_type) = GameVideoType::LuckySpin;

    void addLuckySpin(stage::Node* image);
    void addFreeCoins(stage::Node* image);
    void addCollectionMultiple(stage::Node* image);
};
