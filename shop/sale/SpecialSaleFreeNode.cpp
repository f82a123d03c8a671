/*
 * Shows the free gift of the special sale and lets it be claimed. A press runs claim(), which
 * veils the cell, records the claim with the user and then tells the delegate to pay. The user's
 * record also decides at building time whether the veil is there from the start, and it keeps the
 * button off afterwards.
 */
#include "shop/sale/SpecialSaleFreeNode.h"

#include "data/GameUser.h"
#include "kit/Ground.h"
#include "kit/Ink.h"
#include "kit/Paragraph.h"
#include "kit/PressArea.h"
#include "kit/Words.h"
#include "shop/StoreWords.h"

using namespace quorvane;
using namespace stage;

static constexpr char Card[] = "SpecialSaleLayer/freeBG.png";
// In authored pixels: the middles of the gift, the words and the button.
static constexpr float GiftColumn = 94, WordsColumn = 290, ButtonColumn = 500;
static constexpr float TitleWidth = 190, WordsWidth = 220;

bool SpecialSaleFreeNode::init()
{
    auto ground = offerCard(Card);
    auto text = caption("LuckyCard_Claim", LabelStyle::WhiteOnGreen).scale(0.75f).fit(144_px);
    m_button = buttonFace("SpecialSaleLayer/claim.png", text, 0.55f);
    if (!ground || !m_button)
        return false;
    takeGround(this, ground);
    digits(format("A%d", Gold), "SpecialSaleLayer/freeNum/", -1_px).on(this).at(authored(GiftColumn), 56_px).mirrored();
    wording("SpecialSaleLayer/free").fit(authored(TitleWidth)).on(this).at(authored(WordsColumn), 130_px).mirrored();
    paragraph("SpecialOff_OneTime_Des", LabelStyle::Plain, authored(WordsWidth), 0.72f, -8_px)
        .color(InkOnPaper)
        .on(this)
        .at(authored(WordsColumn), 68_px)
        .mirrored();
    put(m_button).on(this, 1).at(authored(ButtonColumn), 96_px).mirrored();
    m_press = PressArea::on(m_button, [this] { claim(); }, { .held = 0.9f });
    // Comes after the press area is made, since showing the veil switches that area off.
    if (gameUser()->getDidClaimSpeicalFree())
        showDidPurchasedSprite();
    return true;
}

bool SpecialSaleFreeNode::getTouchEnable() const { return m_press->isEnabled(); }
// Once the claim is recorded, a request to switch on is refused, so a layer that unlocks its cells
// does not revive the gift.
void SpecialSaleFreeNode::setTouchEnable(bool on) { m_press->setEnabled(on && !gameUser()->getDidClaimSpeicalFree()); }

void SpecialSaleFreeNode::showDidPurchasedSprite()
{
    setTouchEnable(false);
    // The hidden button still gives the veil its position.
    takenVeil(Card, put(m_button).hidden()->getPosition()).on(this, 2);
}

// The record is written before the delegate is called. The delegate locks and later unlocks its
// layer, and by then the gift must already refuse to be switched on.
void SpecialSaleFreeNode::claim()
{
    showDidPurchasedSprite();
    gameUser()->setDidClaimSpeicalFree(true);
    if (m_delegate)
        m_delegate->specialSaleFreeDelegate_ClaimFreeGolds();
}
