#include "aquarium/sale/SaleTipsLayer.h"

#include "aquarium/Furnishing.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr float TextWidth = 318, AmountScale = 0.8f, AmountWidth = 66;

static Placed<QVLabelBMFont> question(std::string_view textId)
{
    return caption(textId, LabelStyle::Plain).color(InkOnPaper).fit(TextWidth);
}

bool SaleTipsLayer::init(SaleTipsType type, int gold, int experience, int fish, int shells, int decorationTag)
{
    if (!Popup::init({ .picture = "AlertLayer/QuitLayerBG.pvr.ccz", .shadow = 0.6f, .tag = Tag }))
        return false;
    m_type = type;
    m_gold = gold;
    m_experience = experience;
    m_fish = fish;
    m_shells = shells;
    m_decorationTag = decorationTag;

    Code yes = SellFish;
    switch (type) {
    case SaleTipsType::SellFish:
        add(question("SaleFish_Sale_Des"), 154_px);
        showFishSale();
        break;
    case SaleTipsType::StoreFish:
        yes = StoreFish;
        add(paragraph("SaleFish_Stored_Des", LabelStyle::Plain, TextWidth, 1, -4).color(InkOnPaper), 172_px);
        add(row(5,
                { picture("SaleTipsLayer/stored.png"), loss(experience).scale(1.1f),
                    picture("SaleTipsLayer/smile.png") }),
            304_px);
        break;
    case SaleTipsType::SellDecoration:
        yes = SellDecoration;
        add(question("SaleFish_Sale_Des2"), 174_px);
        add(row(15,
                { amountOf(gain(gold).scale(0.9f), "CommonResources/goldSuperSm.png"),
                    amountOf(loss(experience).scale(0.9f), "CommonResources/expSmill.png") }),
            271_px);
        break;
    }
    add(caption(yes == StoreFish ? "SaleFish_Stored_Title" : "NoMoreMove_AreYou_Des").fit(261), 44_px);

    auto [width, height] = getVisibleSize();
    captionButton("SaleTipsLayer/cancleBtn.png", caption("BuyFish_Cancle_Btn").fit(130), [this] { close(); })
        .on(menu())
        .at(170_px, height - 447_px);
    captionButton(
        "SaleTipsLayer/sureBtn.png", yes == StoreFish ? "SF_Move_Btn" : "Decoration_Sale", [=, this] { press(yes); })
        .on(menu())
        .at(width - 170_px, height - 447_px);
    return true;
}

void SaleTipsLayer::add(Node* node, float below)
{
    put(node).on(panel()).at(getVisibleSize().width / 2, getVisibleSize().height - below);
}

void SaleTipsLayer::showFishSale()
{
    float height = getVisibleSize().height;
    auto column = [&](std::string_view image, Placed<QVLabelSpriteFrame> amount, float x) {
        picture(image).on(panel()).at(x, height - 251_px);
        amount.fit(AmountWidth / AmountScale).scale(AmountScale).on(panel()).at(x, height - 303_px);
    };
    bool both = m_gold > 0 && m_shells > 0;
    column("MainMenu/fish.png", digits(std::to_string(m_fish), "CommonResources/mainTopGoldNum/", -2),
        both ? 114_px : 134_px);
    picture("SaleTipsLayer/arrows.png").on(panel()).at(both ? 200_px : 240_px, height - 271_px);
    if (m_shells > 0)
        column("SaleTipsLayer/shell.png", gain(m_shells), both ? 280_px : 345_px);
    if (m_gold > 0)
        column("SaleTipsLayer/gold.png", gain(m_gold), both ? 402_px : 345_px);
    column("SaleTipsLayer/smile.png", loss(m_experience), both ? 524_px : 495_px);
}
