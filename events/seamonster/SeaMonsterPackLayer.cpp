/*
 * Shows the two bomb packs one above the other and marks those already bought, reading the
 * purchase flags from the battle record both at the start and on each refresh.
 */
#include "events/seamonster/SeaMonsterPackLayer.h"

#include "data/events/SeaMonsterData.h"
#include "shop/IAPHelper.h"

using namespace quorvane;
using namespace stage;

// Authored pixels below the panel's top.
static constexpr float PackRows[] = { 458, 734 };

static bool isBought(int index)
{
    auto* battle = seaMonsterData();
    return index == 0 ? battle->getDidBuyPkg1() : battle->getDidBuyPkg2();
}

void SeaMonsterPackLayer::init()
{
    HeroPopup::init({ .picture = "AlertLayer/Shop/SeaMonsterPackLayerBg.webp" });
    showHead(title("SeaMonster_Pack_Title"), "SeaMonsterPackLayer/close.png");
    for (int index : { 0, 1 }) {
        // The store numbers the packs from 1, the cells from 0.
        auto* product = IAPHelper::sharedIAPHelper()->getProductSeaMonsterPKG(index + 1);
        m_cells[index]
            = put(SeaMonsterPackCell::create(product, isBought(index))).on(panel()).at(belowTop(PackRows[index]));
    }
}

void SeaMonsterPackLayer::checkRefreshVisible()
{
    for (int index : { 0, 1 }) {
        // A cell may be null, so each is checked before it is marked.
        if (m_cells[index])
            m_cells[index]->setDidBuy(isBought(index));
    }
}
