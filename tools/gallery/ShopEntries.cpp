/*
 * Shows the shop, the special sale and the card themes as players with different purchases find
 * them. Where a screen depends on what was bought, the entry writes that into the player's data
 * before it creates the layer. A celebration is started on the layer itself once it has been
 * opened, while the entry returns the scene around it.
 */
#include "data/GameUser.h"
#include "data/shop/IAPInfo.h"
#include "kit/Countdown.h"
#include "shop/gold/ShopLayer.h"
#include "shop/gold/ShopRemoveAdsCellNode.h"
#include "shop/sale/SpecialSaleLayer.h"
#include "shop/themes/BuyThemesLayer.h"
#include "shop/themes/ThemesDiplayLayer.h"
#include "shop/themes/ThemesLayer.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"

using namespace quorvane;
using namespace stage;

namespace gallery {
namespace {

Entry shop("ShopLayer", "gold and packages; 1: for a player who has paid", [] {
    // With 0 nothing is added, and the player has paid only what the save says.
    gameUser()->addUserPurcasedPrice(float(number(0)));
    return opened(ShopLayer::create());
});

Entry purchased("PurchasedLayer", "what a purchase in the shop has paid", [] {
    iapInfo()->setIsDisplayIconAds(true);
    auto* layer = ShopLayer::create();
    auto* scene = opened(layer);
    layer->showPurchasedLayer(120000, true, 280);
    return scene;
});

Entry spares("ShopRemoveAdsCellNode", "what the shop has but does not list", [] {
    // The sheets have to be there before the nodes below are made from their pictures.
    Resources resources { "AlertLayer/Shop/ShopLayer.plist", "AlertLayer/ThemesLayer.plist" };
    auto spares = put(Node::create()).size(windowSize());
    put(ShopRemoveAdsCellNode::create()).on(spares).centred();
    put(ShopLayer::getRestorNode()).on(spares).within(0.5f, 0.38f);
    put(ThemesLayer::getCardFaceSprite(false)).on(spares).within(0.3f, 0.62f);
    put(ThemesLayer::getCardBackSprite(true)).on(spares).within(0.7f, 0.62f);
    return overBowl(spares);
});

Entry sale("SpecialSaleLayer", "two packages and a gift; 1: it and the first are taken, 2: and being celebrated", [] {
    // Taking away secondsUntil(0) adds the present time, so the offer runs for another 3 * 3600 +
    // 309 = 11109 seconds, which is 3:05:09.
    gameUser()->setSpeicalOfferCoolTime(3 * 3600 + 309 - secondsUntil(0));
    gameUser()->setDidPurcasedSpecialOne(number(0) >= 1);
    gameUser()->setDidClaimSpeicalFree(number(0) >= 1);
    iapInfo()->setIsDisplayIconAds(true);
    auto* layer = SpecialSaleLayer::create();
    auto* scene = opened(layer);
    // 2 also satisfies both conditions above, so the celebration comes on top of the taken gift
    // and first package.
    if (number(0) == 2)
        layer->showPurchasedLayer(15000, true, 30);
    return scene;
});

// The first is in use, the second owned, the next two for sale.
CardThemeData* theme(int id)
{
    using enum CardThemeStatus;
    // The counter runs from 1 to 4 beside the statuses. All four are set whichever theme is asked
    // for; a theme past 4 keeps the status it has.
    for (int next = 1; auto status : { Owned, Owned, ForSale, ForSale })
        gameUser()->getCardThemeDataForID(CardThemesID(next++))->setCardThemeStatus(status);
    return gameUser()->getCardThemeDataForID(CardThemesID(id));
}

Entry themes("ThemesLayer", "card themes in use, owned, for sale and locked", [] {
    // Called only to set the statuses; the layer needs no single theme.
    theme(1);
    return opened(ThemesLayer::create());
});
Entry preview("ThemesDiplayLayer", "a card theme in large, by its number",
    [] { return opened(ThemesDiplayLayer::create(theme(number(3)))); });
// Themes 3 and 4 are the ones put up for sale.
Entry buy("BuyThemesLayer", "a card theme for sale, by its number",
    [] { return opened(BuyThemesLayer::create(theme(number(4)))); });

}
}
