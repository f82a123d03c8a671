#include "shop/PackCell.h"

#include "kit/PressArea.h"
#include "shop/IAPHelper.h"
#include "shop/StoreWords.h"

using namespace quorvane;
using namespace stage;

static constexpr Color Unbought { 255, 255, 255 }, Bought { 150, 150, 190 };

bool PackCell::build(
    IAPProduct* product, bool bought, std::string_view card, std::string_view button, float below, float priceScale)
{
    auto ground = picture(card);
    auto face = picture(button).cascading();
    if (!product || !ground || !face)
        return false;
    m_product = product;
    put(this).size(ground->getContentSize()).anchor(0.5f, 0.5f).cascading();
    auto [width, height] = getContentSize();
    ground.on(this).centred();
    face.on(this, 1).at(width / 2, height - below);
    price(product, priceScale * face->getContentSize().width, priceScale).on(face).within(0.5f, 0.53f);
    m_press
        = PressArea::on(face, [this] { IAPHelper::sharedIAPHelper()->purchaseProduct(m_product); }, { .held = 0.9f });
    setDidBuy(bought);
    return true;
}

void PackCell::setDidBuy(bool bought)
{
    m_bought = bought;
    setColor(bought ? Bought : Unbought);
    setTouchEnable(getTouchEnable());
}

bool PackCell::getTouchEnable() const { return m_press->isEnabled(); }
void PackCell::setTouchEnable(bool on) { m_press->setEnabled(on && !m_bought); }
