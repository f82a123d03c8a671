/*
 * Lays out a pack's card from the pieces that a subclass asks for: build() first, as it sets the
 * size, the product and the button that the rest relies on, then the ware, the extras and the
 * discount. A press goes straight to the store; the card learns of the outcome through
 * setDidBuy(), which exchanges button and veil.
 */
#include "shop/PackCell.h"

#include "kit/Ground.h"
#include "kit/PressArea.h"
#include "kit/Words.h"
#include "shop/IAPHelper.h"
#include "shop/StoreWords.h"

using namespace quorvane;
using namespace stage;

// In authored pixels: the niche's middle and its right edge, the card's rim, and heights above the card's foot.
static constexpr float NicheMiddle = 124, NicheEdge = 229, Rim = 11, Air = 16;
static constexpr float WareLine = 146, ExtrasLine = 192, ButtonLine = 70;

bool PackCell::build(IAPProduct* product, std::string_view card, std::string_view button)
{
    auto ground = offerCard(card);
    auto face = picture(button).cascadingOpacity();
    // Tested before anything is added, so a failed build leaves the cell empty.
    if (!product || !ground || !face)
        return false;
    m_product = product;
    takeGround(this, ground);
    m_button = face.on(this, 1).at(rightMiddle(), authored(ButtonLine)).mirrored();
    price(product, face->getContentSize().width - 2 * 20_px, 0.9f).on(face).within(0.5f, 0.55f);
    m_press
        = PressArea::on(face, [this] { IAPHelper::sharedIAPHelper()->purchaseProduct(m_product); }, { .held = 0.9f });
    // Comes after the button is placed: its position is mirrored by now, and the veil uses it for
    // the tick as it stands.
    m_veil = takenVeil(card, face->getPosition()).on(this, 2).hidden();
    return true;
}

// Halfway between the niche's edge and the inner side of the rim. On a card 640 authored pixels
// wide that is (640 + 229 - 11) / 2 = 429, the middle of 229 and 629.
float PackCell::rightMiddle() const { return (getContentSize().width + authored(NicheEdge - Rim)) / 2; }

void PackCell::showMainWare(Node* ware) { put(ware).on(this).at(authored(NicheMiddle), authored(WareLine)).mirrored(); }

void PackCell::showExtras(const std::vector<Node*>& extras)
{
    // The room leaves Air on both sides: 640 - 272 = 368 on a card of 640, from 245 to 613.
    readingRow(16_px, extras)
        .fit(getContentSize().width - authored(NicheEdge + Rim + 2 * Air))
        .on(this)
        .at(rightMiddle(), authored(ExtrasLine))
        .mirrored();
}

void PackCell::showDiscount(std::string_view seal, std::string_view digitSet)
{
    m_seal = picture(seal)
                 .cascadingOpacity()
                 .on(this, 1)
                 .at(30_px, getContentSize().height - 34_px)
                 .mirrored()
                 .rotated(onward() * -12);
    digits(format("%dX", m_product->getDiscount()), digitSet, -3_px).on(m_seal).within(0.5f, 0.52f);
}

void PackCell::setDidBuy(bool bought)
{
    m_bought = bought;
    m_veil->setVisible(bought);
    m_button->setVisible(!bought);
    put(m_seal).visible(!bought);
    // Applies the new state to the press area. Taking a purchase back does not turn touches on
    // again; that needs setTouchEnable(true).
    setTouchEnable(getTouchEnable());
}

bool PackCell::getTouchEnable() const { return m_press->isEnabled(); }
void PackCell::setTouchEnable(bool on) { m_press->setEnabled(on && !m_bought); }
