#pragma once

#include "aquarium/fishshop/Ware.h"
#include "framework/widgets/Resources.h"
#include "kit/ShrinkingItem.h"
#include "stage/skeleton/SkeletonNode.h"

// What the shop of the map events offers for crystals: a cell, and its large preview, for a fish and for a decoration.
// Each is null without a record.

enum class FishSquareItemFrom { Shop };

class SquareItemSprite : public ShrinkingItem {
public:
    bool init(Ware ware, stage::Callback pressed);

protected:
    Ware m_ware;

private:
    quorvane::Resources m_resources { "MainMenu/MapEventsShop.plist" };
};

class FishSquareItemSprite : public SquareItemSprite {
public:
    static FishSquareItemSprite* create(FishData* fish, stage::Callback pressed, FishSquareItemFrom = {})
    {
        return stage::make<FishSquareItemSprite>(fish, std::move(pressed));
    }
    FishData* getFishData() const { return m_ware.fish(); }
};

class DecSquareItemSprite : public SquareItemSprite {
public:
    static DecSquareItemSprite* create(DecorationData* decoration, stage::Callback pressed)
    {
        return stage::make<DecSquareItemSprite>(decoration, std::move(pressed));
    }
    DecorationData* getDecorationData() const { return m_ware.decoration(); }
};

class SquareSprite : public stage::Node {
public:
    bool init(Ware ware);
    // A decoration answers as to a tap.
    void showSelectedAction();

protected:
    Ware m_ware;

private:
    // Of a decoration.
    stage::SkeletonNode* m_rig = nullptr;
    quorvane::Resources m_resources { "MainMenu/MapEventsShop.plist" };
};

class FishSquareSprite : public SquareSprite {
public:
    static FishSquareSprite* create(FishData* fish) { return stage::make<FishSquareSprite>(fish); }
    FishData* getFishData() const { return m_ware.fish(); }
};

class DecSquareSprite : public SquareSprite {
public:
    static DecSquareSprite* create(DecorationData* decoration) { return stage::make<DecSquareSprite>(decoration); }
    DecorationData* getDecorationData() const { return m_ware.decoration(); }
};
