#pragma once

#include "data/shop/IAPProduct.h"
#include "framework/widgets/Placing.h"

// The base of the shop's offers: a card with a button that shows the price and asks the store for the product.
// Places are those of a card that is read from the left; in Arabic they are mirrored.
class ShopOfferCell : public stage::Node {
public:
    IAPProduct* getIAPProduct() const { return m_product; }
    void hiddenBuySprite();

protected:
    // In authored pixels: the middles of the niche in which the ware stands, and of the button.
    static constexpr float NicheColumn = 139, ButtonColumn = 598;

    // The cell takes the card's size. False without a product.
    bool build(IAPProduct* product, std::string_view card);
    void showBuySprite(stage::Point place);
    // A plus and its sign, if the product would end the ads. The place is the plus's.
    void showRemoveAdsBadge(stage::Point place, float iconScale);
    // From this place on.
    quorvane::Placed<quorvane::QVLabelSpriteFrame> amount(int number, stage::Point place, float scale = 0.75f);

private:
    stage::Ref<IAPProduct> m_product;
    stage::Node* m_buy = nullptr;
};
