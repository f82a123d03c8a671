#pragma once

#include "framework/widgets/Placing.h"
#include "shop/IAPProduct.h"

// The store in the words of a screen.

// A product's price, which changes by itself when the local one arrives. A long one shrinks to `room` on the screen.
// Its own scale stays free.
quorvane::Placed<stage::Node> price(IAPProduct* product, float room, float scale = 1);

// While the screen is on the stage: a purchase has been granted. The product is another object than the one that was
// bought: compare identifiers.
void onPurchase(stage::Node* screen, std::function<void(IAPProduct*)> granted);
