#include "shop/sale/SpecialSaleFreeNode.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "kit/Ink.h"
#include "kit/PressArea.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr Color Taken { 100, 100, 100 };

bool SpecialSaleFreeNode::init()
{
    auto ground = picture("SpecialSaleLayer/freeBG.png");
    auto text = caption("LuckyCard_Claim", LabelStyle::WhiteOnGreen).scale(0.8f).fit(200_px);
    auto face = buttonFace("SpecialSaleLayer/btn.png", text, 0.54f);
    if (!ground || !face)
        return false;
    put(this).size(ground->getContentSize()).anchor(0.5f, 0.5f).cascading();
    auto [width, height] = getContentSize();
    ground.on(this).centred();
    digits(format("A%d", Gold), "SpecialSaleLayer/freeNum/", -1_px).on(this).at(236_px, 116_px);
    wording("SpecialSaleLayer/free").fit(220_px).on(this).at(452_px, 138_px);
    caption("SpecialOff_OneTime_Des", LabelStyle::Plain)
        .color(InkOnPaper)
        .scale(0.7f)
        .fit(330_px)
        .on(this)
        .at(452_px, 84_px);
    face.on(this, 1).at(width / 2, height - 195_px);
    m_press = PressArea::on(face, [this] { claim(); }, { .held = 0.9f });
    if (gameUser()->getDidClaimSpeicalFree())
        showDidPurchasedSprite();
    return true;
}

bool SpecialSaleFreeNode::getTouchEnable() const { return m_press->isEnabled(); }
void SpecialSaleFreeNode::setTouchEnable(bool on) { m_press->setEnabled(on && !gameUser()->getDidClaimSpeicalFree()); }

void SpecialSaleFreeNode::showDidPurchasedSprite()
{
    setTouchEnable(false);
    setColor(Taken);
}

void SpecialSaleFreeNode::claim()
{
    showDidPurchasedSprite();
    gameUser()->setDidClaimSpeicalFree(true);
    if (m_delegate)
        m_delegate->specialSaleFreeDelegate_ClaimFreeGolds();
}
