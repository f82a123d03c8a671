#include "events/seamonster/SeaMonsterPackCell.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

bool SeaMonsterPackCell::init(IAPProduct* product, bool bought)
{
    if (!build(product, bought, "SeaMonsterPackLayer/cellBG.png", "SeaMonsterPackLayer/button.png", 209_px))
        return false;
    auto [width, height] = getContentSize();
    bool big = product->isBigSeaMonsterProduct();
    picture(big ? "SeaMonsterPackLayer/boxBig.png" : "SeaMonsterPackLayer/box.png").on(this).at(94_px, height - 94_px);
    digits(std::to_string(product->getRewardGoldNumber()), "SeaMonsterPackLayer/num/", -1)
        .cascading()
        .on(this)
        .at(96_px, height - 143_px)
        ->setRotation(5);
    if (big)
        picture("SeaMonsterPackLayer/removeAd.png").on(this).at(226_px, height - 96_px);
    Point bombs { width - (big ? 88_px : 122_px), height - 84_px };
    picture("SeaMonsterPackLayer/bomb.png").on(this).at(bombs);
    digits(std::to_string(product->getRewardBombNumber()), "SeaMonsterPackLayer/bombNum/", -1)
        .cascading()
        .on(this)
        .at(bombs.x, height - 143_px);
    return true;
}
