/*
 * Fills a shop cell for one bomb pack: the bombs as the main ware, then gold, shells and, in the
 * big pack, the removal of ads. The product decides the amounts and which of the two looks is
 * used.
 */
#include "events/seamonster/SeaMonsterPackCell.h"

#include "media/GameAnimationHelper.h"
#include "shop/StoreWords.h"

using namespace quorvane;
using namespace stage;

// The big pack's bombs hop in their chest.
static Node* chestOfBombs()
{
    auto chest = put(Node::create()).size({ 170_px, 170_px }).anchor(0.5f, 0.5f).cascadingOpacity();
    rig("GameEffect/SeaMonster_Gift/SeaMonster_Gift").on(chest).within(0.5f, 0);
    return chest;
}

bool SeaMonsterPackCell::init(IAPProduct* product, bool bought)
{
    // The base builds the cell first; if it refuses the product, nothing below reads it.
    if (!build(product, "SeaMonsterPackLayer/cellBG.png", "SeaMonsterPackLayer/button.png"))
        return false;
    bool big = product->isBigSeaMonsterProduct();
    Node* bombs = big ? chestOfBombs() : picture("SeaMonsterPackLayer/bomb.png").get();
    showMainWare(withAmount(bombs, product->getRewardBombNumber(), "SeaMonsterPackLayer/bombNum/"));
    // An amount of zero gives null in place of a picture, so no "0" is drawn.
    auto extra = [](const char* image, int amount) -> Node* {
        return amount > 0 ? withAmount(picture(image), amount, "SeaMonsterPackLayer/num/") : nullptr;
    };
    showExtras(
        { extra(big ? "SeaMonsterPackLayer/boxBig.png" : "SeaMonsterPackLayer/box.png", product->getRewardGoldNumber()),
            extra("SeaMonsterPackLayer/shell.png", product->getRewardShellNumber()),
            big ? picture("SeaMonsterPackLayer/removeAd.png") : nullptr });
    setDidBuy(bought);
    return true;
}
