#include "shop/StoreWords.h"

#include "shop/IAPCallback.h"

using namespace quorvane;
using namespace stage;

Placed<Node> price(IAPProduct* product, float room, float scale)
{
    auto text = put(QVLabelBMFont::createWithBMFont("AlertLayer/Shop/ShopPrice.fnt", "", Align::Centre));
    if (!product || !text)
        return nullptr;
    auto holder = put(Node::create()).anchor(0.5f, 0.5f).cascading();
    text.on(holder);
    auto refresh = [=, product = Ref<IAPProduct>(product)] {
        text->setString(product->getPrice());
        text->setScale(scale);
        holder.size(text.fit(room / scale)->boundingBox().size());
        text.centred();
    };
    refresh();
    holder->observeAlways(kNotificationDidUpdateAllLocalizedPrice, refresh);
    return holder;
}

void onPurchase(Node* screen, std::function<void(IAPProduct*)> granted)
{
    screen->observe(kNotificationDidPurchaseProduct, [granted = std::move(granted)](Object* posted) {
        if (auto* product = as<IAPProduct>(posted))
            granted(product);
    });
}
