#include "aquarium/sale/SaleFishBar.h"

#include "aquarium/Furnishing.h"
#include "framework/bridge/QVAdController.h"
#include "kit/Words.h"
#include "stage/actions/Actions.h"
#include "stage/input/Touch.h"

using namespace quorvane;
using namespace stage;

static constexpr float AmountScale = 0.75f;
static constexpr Color Disabled { 160, 160, 160 };

static Placed<Picture> face(std::string_view image, std::string_view icon, std::string_view textId, LabelStyle style)
{
    return buttonFace(image, row(3, { picture(icon), caption(textId, style).scale(0.7f).fit(94 / 0.7f) }));
}

static Placed<Picture> saleFace()
{
    return face("SaleFishLayer/saleBtn.png", "SaleFishLayer/sale.png", "Decoration_Sale", LabelStyle::White);
}

static Placed<Node> lostExperience(int amount)
{
    return amountOf(loss(amount).scale(AmountScale), "CommonResources/expSmill.png");
}

static Placed<Node> saleSummary(const FishSelection::Totals& sale)
{
    auto gold
        = sale.gold > 0 ? amountOf(gain(sale.gold).scale(AmountScale), "CommonResources/goldSuperSm.png") : nullptr;
    auto lower = row(10, { gold, lostExperience(sale.experience) });
    if (sale.shells <= 0)
        return lower;
    auto upper = row(2, { gain(sale.shells).scale(AmountScale), picture("CommonResources/shell.png").scale(0.48f) });
    auto both = put(Node::create()).size({ lower->getContentSize().width, 84_px }).anchor(0.5f, 0.5f);
    lower.on(both).anchor(1, 0).within(1, 0);
    upper.on(both).anchor(1, 1).within(1, 1);
    return both;
}

bool SaleFishBar::init(Callback store, Callback sell)
{
    Size size { 768_px, 214_px };
    put(this).size(size).at(0, QVAdController::getBannerAdHeight());
    stretched("SaleFishLayer/bottomBG.png", authored(Rect { 15, 0, 40, 214 }))
        .size(size)
        .on(this)
        .anchor(0.5f, 0.5f)
        .centred();
    m_hint = caption("SF_SelecteFish_Des")
                 .lines(482, -5)
                 .scale(0.75f)
                 .fit(362 / 0.75f)
                 .on(this)
                 .at(size.width / 2, 102_px);
    m_summaries = put(Node::create()).on(this);

    m_buttons = put(Menu::create()).on(this).at(0, 0);
    button(face("SaleFishLayer/storedBtn.png", "SaleFishLayer/stored.png", "SF_Move_Btn", LabelStyle::WhiteOnGreen),
        std::move(store))
        .on(m_buttons)
        .at(200_px, 60_px);
    m_sell = button(saleFace(), std::move(sell)).on(m_buttons).at(size.width - 200_px, 60_px);
    m_cannotSell = saleFace().color(Disabled).on(this).at(size.width - 200_px, 60_px);

    // Fish that have scrolled below it cannot be chosen.
    auto* cover = TouchListener::create(true);
    cover->began = [this](Touch* touch) { return holds(touch->getLocation()); };
    listen(cover);
    show(FishSelection());
    return true;
}

void SaleFishBar::show(const FishSelection& selection)
{
    bool chosen = !selection.isEmpty();
    auto sale = selection.sold();
    for (auto [node, shown] : { std::pair<Node*, bool> { m_hint, !chosen }, { m_buttons, chosen },
             { m_sell, sale.fish > 0 }, { m_cannotSell, chosen && !sale.fish } }) {
        if (node)
            node->setVisible(shown);
    }
    m_summaries->removeAllChildren();
    m_storeSummary = m_saleSummary = nullptr;
    if (chosen)
        m_storeSummary = lostExperience(selection.stored().experience).on(m_summaries).at(200_px, 153_px);
    if (sale.fish)
        m_saleSummary = saleSummary(sale).on(m_summaries).at(getContentSize().width - 200_px, 153_px);
}

void SaleFishBar::hide(Node* part)
{
    if (part)
        part->setVisible(false);
}

void SaleFishBar::followBanner()
{
    constexpr double Seconds = 0.5;
    run(moveYTo(Seconds, QVAdController::getBannerAdHeight()));
    put(m_hint).run(moveYTo(Seconds, 82_px));
    for (auto& summary : m_summaries->children())
        summary->run(moveYTo(Seconds, 129_px));
}
