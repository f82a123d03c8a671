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

Placed<Node> withAmount(Node* ware, int amount, std::string_view digitSet)
{
    if (!ware)
        return nullptr;
    auto number = digits(std::to_string(amount), digitSet, -2_px).cascading();
    auto [width, height] = ware->boundingBox().size();
    auto holder = put(Node::create())
                      .size({ std::max(width, number->getContentSize().width), height })
                      .anchor(0.5f, 0.5f)
                      .cascading();
    put(ware).on(holder).centred();
    number.on(holder, 1).within(0.5f, 0.04f);
    return holder;
}

Placed<Picture> offerCard(std::string_view name)
{
    auto card = picture(name);
    if (card)
        card->setFlip(QVLanguageHelper::getIsArabic(), false);
    return card;
}

Placed<Node> takenVeil(std::string_view card, Point button)
{
    auto veil = put(Node::create()).cascadingOpacity();
    offerCard(card).opacity(165).on(veil).anchor(0, 0).at(0, 0);
    picture("CommonResources/taken.png").on(veil).at(button);
    return veil;
}

void onPurchase(Node* screen, std::function<void(IAPProduct*)> granted)
{
    screen->observe(kNotificationDidPurchaseProduct, [granted = std::move(granted)](Object* posted) {
        if (auto* product = as<IAPProduct>(posted))
            granted(product);
    });
}
