#pragma once

#include "data/shop/IAPProduct.h"
#include "stage/nodes/Node.h"

class PressArea;

// The base of the cards on which a sale or an event offers a pack of the store: its main ware in a niche at the left,
// what comes with it at the right, and below that a button with the price, which starts the purchase. A bought one is
// pale, has a tick in place of its button, and takes no touches. In Arabic the sides are exchanged.
class PackCell : public stage::Node {
public:
    IAPProduct* getProduct() const { return m_product; }
    bool getDidBuy() const { return m_bought; }
    void setDidBuy(bool bought);
    bool getTouchEnable() const;
    void setTouchEnable(bool on);

protected:
    // The cell takes the card's size. False without a product.
    bool build(IAPProduct* product, std::string_view card, std::string_view button);
    void showMainWare(stage::Node* ware);
    // Those that are null are left out.
    void showExtras(const std::vector<stage::Node*>& extras);
    // On a seal at the corner. X is the digits' per cent sign.
    void showDiscount(std::string_view seal, std::string_view digits);

    // Before it is mirrored.
    float rightMiddle() const;

private:
    stage::Ref<IAPProduct> m_product;
    stage::Node* m_button = nullptr;
    PressArea* m_press = nullptr;
    stage::Node* m_seal = nullptr;
    stage::Node* m_veil = nullptr;
    bool m_bought = false;
};
