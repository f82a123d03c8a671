/*
 * Dresses the shared pack cell for one product, with the crystals as the main ware and the gold as
 * an extra.
 */
#include "events/mapevents/MapEventsPackageCell.h"

#include "shop/StoreWords.h"

using namespace quorvane;
using namespace stage;

bool MapEventsPackageCell::init(IAPProduct* product, bool bought)
{
    // A failed build ends here, before the product is read below.
    if (!build(product, "MapEventsPackageLayer/cellBG.png", "MapEventsPackageLayer/button.png"))
        return false;
    // Picks the art for both wares: 2 gives crystals2.png with gold2.png.
    int pack = product->isCrystalPkg2Product() ? 2 : 1;
    auto crystals = picture(format("MapEventsPackageLayer/crystals%d.png", pack));
    showMainWare(withAmount(crystals, product->getRewardCrystalNumber(), "MapEventsPackageLayer/brNum/"));
    auto gold = picture(format("MapEventsPackageLayer/gold%d.png", pack));
    showExtras({ picture("MapEventsPackageLayer/add.png"),
        withAmount(gold, product->getRewardGoldNumber(), "MapEventsPackageLayer/pNum/") });
    showDiscount("MapEventsPackageLayer/discountBG.png", "MapEventsPackageLayer/gNum/");
    setDidBuy(bought);
    return true;
}
