#include "data/DataSource.h"
#include "data/GameUser.h"
#include "data/IAPInfo.h"
#include "shop/gold/ShopLayer.h"
#include "shop/gold/ShopRemoveAdsCellNode.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"

using namespace quorvane;
using namespace stage;

namespace gallery {
namespace {

Entry shop("ShopLayer", "gold and packages; 1: for a player who has paid", [] {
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

}
}
