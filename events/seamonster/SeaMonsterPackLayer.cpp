#include "events/seamonster/SeaMonsterPackLayer.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "media/GameAnimationHelper.h"
#include "shop/IAPHelper.h"

using namespace quorvane;
using namespace stage;

static bool isBought(int index)
{
    auto* battle = gameUser()->getSeaMonsterData();
    return index == 0 ? battle->getDidBuyPkg1() : battle->getDidBuyPkg2();
}

bool SeaMonsterPackLayer::init()
{
    if (!Popup::init({ .picture = "AlertLayer/Shop/SeaMonsterPackLayerBg.webp", .scale = 1 }))
        return false;
    auto [width, height] = getVisibleSize();
    caption("SeaMonster_Pack_Title", LabelStyle::Title).scale(0.7f).fit(350).on(panel()).at(width / 2, height - 79_px);
    closeButton(width - 45_px, height - 106_px, "SeaMonsterPackLayer/close.png");
    for (int index : { 0, 1 }) {
        auto* product = IAPHelper::sharedIAPHelper()->getProductSeaMonsterPKG(index + 1);
        m_cells[index] = put(SeaMonsterPackCell::create(product, isBought(index)))
                             .on(panel())
                             .at(width - 279_px, height - 300_px - 276_px * float(index));
    }
    rig("GameEffect/SeaMonster_Gift/SeaMonster_Gift").on(panel()).at(152_px, height - 693_px);
    return true;
}

void SeaMonsterPackLayer::checkRefreshVisible()
{
    for (int index : { 0, 1 }) {
        if (m_cells[index])
            m_cells[index]->setDidBuy(isBought(index));
    }
}
