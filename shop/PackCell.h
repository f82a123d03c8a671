#pragma once

#include "shop/IAPProduct.h"
#include "stage/nodes/Node.h"

class PressArea;

// The base of the cards on which a sale or an event offers a pack of the store: a picture, and a button with the price
// that starts the purchase. A bought one is grey and takes no touches.
class PackCell : public stage::Node {
public:
    IAPProduct* getProduct() const { return m_product; }
    bool getDidBuy() const { return m_bought; }
    void setDidBuy(bool bought);
    bool getTouchEnable() const;
    void setTouchEnable(bool on);

protected:
    // It takes the card's size. The button's middle lies so far below its upper edge. The price takes at most the same
    // share of the button as its scale. False without a product.
    bool build(IAPProduct* product, bool bought, std::string_view card, std::string_view button, float below,
        float priceScale = 0.75f);

private:
    stage::Ref<IAPProduct> m_product;
    PressArea* m_press = nullptr;
    bool m_bought = false;
};
