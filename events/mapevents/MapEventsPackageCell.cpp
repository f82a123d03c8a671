#include "events/mapevents/MapEventsPackageCell.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;

bool MapEventsPackageCell::init(IAPProduct* product, bool bought)
{
    if (!build(product, bought, "MapEventsPackageLayer/cellBG.png", "MapEventsPackageLayer/button.png", 218_px))
        return false;
    auto [width, height] = getContentSize();
    digits(std::to_string(product->getRewardGoldNumber()), "MapEventsPackageLayer/pNum/", -2)
        .cascading()
        .on(this)
        .at(134_px, height - 129_px);
    digits(std::to_string(product->getRewardCrystalNumber()), "MapEventsPackageLayer/brNum/", -2)
        .cascading()
        .on(this)
        .at(width - 145_px, height - 148_px);

    if (auto badge = picture("MapEventsPackageLayer/discountBG.png").on(this).at(width - 35_px, height - 55_px))
        badge->setRotation(15);
    digits(std::to_string(product->getDiscount()) + "X", "MapEventsPackageLayer/gNum/", -3)
        .cascading()
        .on(this)
        .at(width - 34_px, height - 55_px)
        ->setRotation(20);
    return true;
}
