#pragma once

#include "data/shop/IAPProduct.h"
#include "framework/widgets/Placing.h"

// The store in the words of a screen.

// A product's price, which changes by itself when the local one arrives. A long one shrinks to `room` on the screen.
// Its own scale stays free.
quorvane::Placed<stage::Node> price(IAPProduct* product, float room, float scale = 1);

// A picture with its amount across its foot, as wide as the wider of the two.
quorvane::Placed<stage::Node> withAmount(stage::Node* ware, int amount, std::string_view digits);

// The ground of an offer, on which all else is placed mirrored(): in Arabic it is turned over.
quorvane::Placed<stage::Picture> offerCard(std::string_view name);

// To lay over an offer that has been taken: its card once more, half clear, and a tick where its button was.
quorvane::Placed<stage::Node> takenVeil(std::string_view card, stage::Point button);

// While the screen is on the stage: a purchase has been granted. The product is another object than the one that was
// bought: compare identifiers.
void onPurchase(stage::Node* screen, std::function<void(IAPProduct*)> granted);
