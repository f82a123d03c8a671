/*
 * Fills a notice popup that asks for a yes before fish are sold or stored, or a decoration is
 * sold. The type picks the scene: what goes away on one side of an arrow, and what it becomes on
 * the other. Below come the question, a row of gains and losses, and two buttons. The helpers take
 * their numbers from the fields, so init() stores those before it calls any of them.
 */
#include "aquarium/sale/SaleTipsLayer.h"

#include "aquarium/DecorationSprite.h"
#include "data/GameUser.h"
#include "data/aquarium/FishbowlData.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

// In the scene.
static constexpr Point Goes { 142, 200 }, Arrow { 298, 176 }, Becomes { 452, 170 }, Count { 196, 92 };
static constexpr Point DecorationFoot { 136, 40 };
// In authored pixels.
static constexpr Size DecorationRoom { 240, 300 };

// The number is shrunk or grown to a fixed width, so that a long sum stays on its plate.
static Placed<Picture> amount(std::string_view well, Placed<QVLabelSpriteFrame> number)
{
    // The opacity cascades so that the number fades together with the plate it lies on.
    auto plate = picture(well).cascadingOpacity();
    number.fit(114_px).on(plate).at(128_px, 37_px);
    return plate;
}

void SaleTipsLayer::init(SaleTipsType type, int gold, int experience, int fish, int shells, int decorationTag)
{
    // Only storing has a title of its own; both kinds of sale share the other one.
    bool storing = type == SaleTipsType::StoreFish;
    build(storing ? "SaleFish_Stored_Title" : "NoMoreMove_AreYou_Des", Tag);
    m_type = type;
    m_gold = gold;
    m_experience = experience;
    m_fish = fish;
    m_shells = shells;
    m_decorationTag = decorationTag;

    facing(picture("SaleTipsLayer/arrows.png"), Arrow);
    switch (type) {
    case SaleTipsType::SellFish:
        showCatch();
        showProceeds();
        ask("SaleFish_Sale_Des", "Decoration_Sale", SellFish);
        break;
    case SaleTipsType::StoreFish:
        showCatch();
        inScene(picture("SaleTipsLayer/stored.png"), Becomes);
        ask("SaleFish_Stored_Des", "SF_Move_Btn", StoreFish);
        break;
    case SaleTipsType::SellDecoration:
        showDecoration();
        showProceeds();
        ask("SaleFish_Sale_Des2", "Decoration_Sale", SellDecoration);
        break;
    }
}

void SaleTipsLayer::showCatch()
{
    facing(picture("SaleTipsLayer/fish.png"), Goes);
    inScene(label(format("×%d", m_fish)), Count);
}

void SaleTipsLayer::showDecoration()
{
    auto* bowl = gameUser()->getInUseFishbowlData();
    // The tag counts from FirstTag while the bowl's keys count from 0, so FirstTag + 3 asks for
    // key 3. Without a bowl in use the decoration is null.
    auto* decoration = bowl ? bowl->getDecorationDataForKey(m_decorationTag - DecorationSprite::FirstTag) : nullptr;
    inScene(fitted(DecorationSprite::create(decoration, false), authored(DecorationRoom)), DecorationFoot);
}

void SaleTipsLayer::showProceeds()
{
    // The shells are tested first: 50 gold and 0 shells give the gold heap, 0 gold and 5 shells
    // the shell heap, 50 and 5 both. With neither it is the gold heap.
    const char* heap = m_shells <= 0 ? "SaleTipsLayer/goldHeap.png"
        : m_gold <= 0                ? "SaleTipsLayer/shellHeap.png"
                                     : "SaleTipsLayer/bothHeaps.png";
    inScene(picture(heap), Becomes);
}

void SaleTipsLayer::ask(std::string_view questionId, std::string_view yesId, Code yes)
{
    // Gold and shells that are not above 0 pass null in place of a plate. The experience has its
    // plate in any case, even at 0, and is written as a loss.
    say(questionId,
        readingRow(2,
            { m_gold > 0 ? amount("SaleTipsLayer/gold.png", gain(m_gold)) : nullptr,
                m_shells > 0 ? amount("SaleTipsLayer/shell.png", gain(m_shells)) : nullptr,
                amount("SaleTipsLayer/smile.png", loss(m_experience)) }),
        panel());
    captionButton("SaleTipsLayer/cancleBtn.png", caption("BuyFish_Cancle_Btn").fit(220_px), [this] { close(); })
        .on(menu())
        .at(buttonPlace(-1));
    // The code is copied into the handler, because the handler runs long after ask() has returned.
    captionButton("SaleTipsLayer/sureBtn.png", yesId, [=, this] { press(yes); }).on(menu()).at(buttonPlace(1));
}
