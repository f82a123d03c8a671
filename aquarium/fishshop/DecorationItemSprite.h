/*
 * A shop cell for one decoration that reads status and seen state through its ware and keeps
 * neither itself.
 */
#pragma once

#include "aquarium/fishshop/ShopCell.h"

enum class DecorationsFrom { List, Buy };

// A decoration with its price, as a button.
class DecorationItemSprite : public ShopCell {
public:
    // Null without a record.
    static DecorationItemSprite* create(DecorationData* decoration, stage::Callback pressed, DecorationsFrom from)
    {
        return stage::make<DecorationItemSprite>(decoration, std::move(pressed), from);
    }
    bool init(DecorationData* decoration, stage::Callback pressed, DecorationsFrom from);

    DecorationsID getDecorationID() const { return ware().id(); }
    DecorationStatus getDecorationStatus() const { return ware().decoration()->getDecorationStatus(); }
    bool getDidBuy() const { return ware().isSeen(); }
    // Changes the record only: a badge already on the cell stays until showNewSprite() or
    // hiddenNewSprite() is called.
    void setDidBuy(bool seen) { ware().decoration()->setDidBuy(seen); }

private:
    quorvane::Resources m_resources { "MainMenu/DecorationsShopLayer.plist" };
};
