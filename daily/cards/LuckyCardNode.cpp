/*
 * Keeps a card's two faces, its gold and its state. Opening adds the gold to the player and then
 * turns the back over to the face; doubling adds the same gold again and updates the number. The
 * flags are set before anything is paid, so a repeated call pays nothing.
 */
#include "daily/cards/LuckyCardNode.h"

#include "daily/DailyWords.h"
#include "data/GameUser.h"
#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

// A card turns over in two of these.
static constexpr double QuarterTurn = 0.1;

static Placed<QVLabelSpriteFrame> amountOf(int gold)
{
    return digits(format("A%d", gold), "LuckyCardLayer/bonusNum/", -2);
}

static void turnOver(Node* up, Node* down)
{
    // The side going away turns to 90 degrees, where it is edge-on, and hides. The other is then
    // set to 270, also edge-on, before it is shown, and turns on to 360, so the swap is not
    // noticed.
    up->run(sequence(turnBy(QuarterTurn, 0, 90), hide()));
    down->run(sequence(wait(QuarterTurn), turnBy(0, 270, 0), show(), turnBy(QuarterTurn, 270, 90)));
}

int LuckyCardNode::drawGold(LuckyCardType type)
{
    // In steps of 25; the second of each pair is never drawn.
    static constexpr std::pair<int, int> Steps[] = { { 1, 4 }, { 4, 6 }, { 6, 8 } };
    // Small gives 25, 50 or 75, Middle 100 or 125, and Large 150 or 175.
    auto [least, beyond] = Steps[int(type)];
    return 25 * QVRandomHelper::randomIntBetween(least, beyond);
}

bool LuckyCardNode::init(LuckyCardType type, Callback pressed)
{
    static constexpr const char* Heaps[]
        = { "LuckyCardLayer/gold.png", "LuckyCardLayer/gold2.png", "LuckyCardLayer/gold3.png" };
    ShrinkingItem::init(Size { 173_px, 222_px }, std::move(pressed));
    m_gold = drawGold(type);
    m_face = picture("LuckyCardLayer/cardFace.png").cascadingOpacity().on(this).centred();
    m_back = picture("LuckyCardLayer/cardBack.png").cascadingOpacity().on(this).centred().hidden();
    picture(Heaps[int(type)]).on(m_face).within(0.5f, 0.63f);
    m_amount = amountOf(m_gold).on(m_face).within(0.5f, 0.22f);
    return m_face && m_back;
}

void LuckyCardNode::showCardBackRollingAction() { turnOver(m_face, m_back); }

void LuckyCardNode::showCardBackADSprite()
{
    auto [width, height] = m_back->getContentSize();
    picture("LuckyCardLayer/ad.png").on(m_back).at(width - 44.5_px, height - 174_px);
}

void LuckyCardNode::showSelectedCardAction()
{
    if (std::exchange(m_isOpen, true))
        return;
    gameUser()->addGoldChangeNum(m_gold);
    // An open card must not be pressed again, as that would start a video for it.
    setEnabled(false);
    auto shine = [this] { flash("GameEffect/VideoCardLight/VideoCardLight", "active", 1.18).on(m_face, 2).centred(); };
    // The wait of 0.3 covers the turn of 0.2, so the card shrinks back only once its face is up.
    run(sequence(scaleTo(0.2, 1.5f), call([this] { turnOver(m_back, m_face); }), wait(2 * QuarterTurn + 0.1),
        scaleTo(0.1, 0.95f), sound(SoundEffect::Bonus), call(shine), swell({ { 0.1, 1.05f }, { 0.1, 1 } })));
}

void LuckyCardNode::showDoubleAction()
{
    // The open check comes first, so a closed card is not marked as doubled.
    if (!m_isOpen || std::exchange(m_isDoubled, true))
        return;
    gameUser()->addGoldChangeNum(m_gold);
    constexpr Point Rise { 0, 50 };
    amountOf(m_gold).on(this, 4).centred().opacity(100).scale(0.5f).run(sequence(
        together(fadeIn(0.1), scaleTo(0.1, 1.8f), moveBy(0.1, Rise)), moveBy(0.6, Rise), fadeOut(1), removeSelf()));
    // Only after the payment and the rising number, which both need the single amount. A card of
    // 50 has then paid 50 twice, and shows 100.
    m_gold *= 2;
    m_amount->run(changeNumber(1, 2, [this] { m_amount->setString(format("A%d", m_gold)); }));
    goldBurst().on(this, 3).centred();
}
