/*
 * Pieces that several store screens share: a price that refreshes itself, a ware with its amount,
 * an offer's card and the veil over a taken one. They return placed nodes, or a null one when the
 * product or ware is missing, and the caller sets them into its screen. The last function lets a
 * screen listen for granted purchases.
 */
#include "shop/StoreWords.h"

#include "shop/IAPCallback.h"
#include "stage/base/Text.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

static constexpr char PriceFont[] = "AlertLayer/Shop/ShopPrice.fnt";

// The store writes in the phone's language, whichever the game speaks. Arabic letters join, so they come from the font
// file, in the likeness of the drawn ones.
static void write(Label* label, const std::string& price)
{
    // The block U+0600 to U+06FF. One such character is enough to send the whole price to the font
    // file.
    auto isArabic = [](char32_t character) { return character >= 0x600 && character <= 0x6ff; };
    // Emptied first, so that the change of font meets no old text.
    label->setString("");
    if (std::ranges::any_of(toCodepoints(price), isArabic)) {
        label->setFontSize(45_px);
        label->setFontName("Font/FontAr.ttf");
        label->setOutline({ 0x1c, 0x6a, 0x1c, 255 }, 4_px);
    } else {
        label->setBitmapFont(PriceFont);
    }
    label->setString(price);
}

Placed<Node> price(IAPProduct* product, float room, float scale)
{
    auto text = put(QVLabelBMFont::createWithBMFont(PriceFont, "", Align::Centre));
    if (!product || !text)
        return nullptr;
    auto holder = put(Node::create()).anchor(0.5f, 0.5f).cascading();
    text.on(holder);
    // Holds a Ref, so the product lives as long as the price may still be refreshed.
    auto refresh = [=, product = Ref<IAPProduct>(product)] {
        write(text, product->getPrice());
        // Back to the asked scale before fitting; otherwise a short price that follows a long one
        // would stay shrunk. The holder then takes the fitted size, and its own scale is left to
        // the caller.
        text->setScale(scale);
        holder.size(text.fit(room)->boundingBox().size());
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
    // Measured with the ware's scale applied. A ware 80 wide with a number 100 wide gives a holder
    // of 100, with both centred in it.
    auto [width, height] = ware->boundingBox().size();
    auto holder = put(Node::create())
                      .size({ std::max(width, number->getContentSize().width), height })
                      .anchor(0.5f, 0.5f)
                      .cascading();
    put(ware).on(holder).centred();
    number.on(holder, 1).within(0.5f, 0.04f);
    return holder;
}

Placed<Picture> offerCard(std::string_view name) { return picture(name).flippedInArabic(); }

Placed<Node> takenVeil(std::string_view card, Point button)
{
    auto veil = put(Node::create()).cascadingOpacity();
    // Anchored at the lower left corner, so the veil shares the cell's coordinates and the
    // button's position fits unchanged.
    offerCard(card).opacity(165).on(veil).anchor(0, 0).at(0, 0);
    picture("CommonResources/taken.png").on(veil).at(button);
    return veil;
}

void onPurchase(Node* screen, std::function<void(IAPProduct*)> granted)
{
    screen->observe(kNotificationDidPurchaseProduct, [granted = std::move(granted)](Object* posted) {
        // A posted object that is not a product is ignored.
        if (auto* product = as<IAPProduct>(posted))
            granted(product);
    });
}
