/*
 * Builds a row of words and an icon on a background, fits the cell to it, and reports one press to
 * the delegate.
 */
#include "shop/gold/ShopMoreCellNode.h"

#include "kit/Ground.h"
#include "kit/PressArea.h"
#include "kit/Words.h"

using namespace quorvane;

bool ShopMoreCellNode::init()
{
    auto ground = picture("ShopLayer/moreBG.png");
    if (!ground)
        return false;
    takeGround(this, ground);
    readingRow(8_px, { wording("ShopText/more"), picture("ShopLayer/moreIcon.png") })
        .fit(getContentSize().width - 2 * 28_px)
        .on(this)
        .within(0.5f, 0.57f);
    m_press = PressArea::on(this, [this] {
        // Switched off before the delegate is told, so that a second press cannot ask again.
        m_press->setEnabled(false);
        if (m_delegate)
            m_delegate->shopMoreCellNodeDelegate_DidSelected();
    });
    return true;
}
