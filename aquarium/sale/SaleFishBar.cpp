/*
 * Draws the bar from the state of a FishSelection. init creates the lasting parts, and show() then
 * switches their visibility and builds the summaries anew, so it has to be called after each
 * change of the selection. The parts are children of the bar and rise or sink with it when the
 * banner changes, besides the shift of their own that followBanner gives them.
 */
#include "aquarium/sale/SaleFishBar.h"

#include "ads/QVAdController.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"
#include "stage/actions/Actions.h"
#include "stage/input/Touch.h"

using namespace quorvane;
using namespace stage;

// In authored pixels; heights are from the bar's lower edge. The hint and the summaries sink when the banner changes.
static constexpr Size BarSize { 768, 214 };
static constexpr float ButtonInset = 200, Buttons = 60, HintWidth = 520;
static constexpr float Hint = 102, HintSunk = 82, Summaries = 153, SummariesSunk = 129;
static constexpr float WordsScale = 0.85f, AmountScale = 0.75f, HintScale = 0.72f;

static Placed<Picture> face(
    std::string_view image, std::string_view icon, std::string_view textId, LabelStyle style = LabelStyle::White)
{
    auto words = caption(textId, style).scale(WordsScale).fit(220_px);
    return buttonFace(image, readingRow(6, { picture(icon), words }));
}

static Placed<Node> amountOf(Placed<QVLabelSpriteFrame> amount, std::string_view icon)
{
    return row(2, { amount.scale(AmountScale), picture(icon).fit(36_px) });
}

static Placed<Picture> summary(const FishSelection::Totals& totals)
{
    auto well = picture("SaleFishLayer/amountBG.png");
    // Gold and shells appear only above zero. Totals for storing leave both at 0, so that summary
    // shows nothing but the lost experience.
    readingRow(8,
        { totals.gold > 0 ? amountOf(gain(totals.gold), "CommonResources/goldSuperSm.png") : nullptr,
            totals.shells > 0 ? amountOf(gain(totals.shells), "CommonResources/shell.png") : nullptr,
            amountOf(loss(totals.experience), "CommonResources/expSmill.png") })
        .fit(320_px)
        .on(well)
        .centred();
    return well;
}

void SaleFishBar::init(Callback store, Callback sell)
{
    Size size = authored(BarSize);
    put(this).size(size).at(0, QVAdController::getBannerAdHeight());
    stretched("SaleFishLayer/bottomBG.png", authored(Rect { 15, 0, 40, BarSize.height })).size(size).on(this).centred();
    auto hint = paragraph("SF_SelecteFish_Des", LabelStyle::White, authored(HintWidth), HintScale, -5);
    m_hint = readingRow(12, { picture("SaleFishLayer/net.png"), hint }).on(this).at(size.width / 2, authored(Hint));
    m_summaries = put(Node::create()).on(this, 1);

    // The two places mirror each other: 200 from the left edge and 200 from the right, whatever
    // the width.
    Point left = authored(Point { ButtonInset, Buttons }), right { size.width - left.x, left.y };
    m_buttons = put(Menu::create()).on(this).at(0, 0);
    button(face("SaleFishLayer/storedBtn.png", "SaleFishLayer/stored.png", "SF_Move_Btn", LabelStyle::WhiteOnGreen),
        std::move(store))
        .on(m_buttons)
        .at(left);
    m_sell = button(face("SaleFishLayer/saleBtn.png", "SaleFishLayer/sale.png", "Decoration_Sale"), std::move(sell))
                 .on(m_buttons)
                 .at(right);
    // Shares its place with the real sell button but is a plain picture outside the menu, so it
    // takes no press. show() must not let both be seen at once.
    m_cannotSell
        = face("SaleFishLayer/saleBtn_Gray.png", "SaleFishLayer/sale_Gray.png", "Decoration_Sale").on(this).at(right);

    // Fish that have scrolled below it cannot be chosen.
    auto* cover = TouchListener::create(true);
    // Claims only touches that begin within the bar; others go on to the list.
    cover->began = [this](Touch* touch) { return holds(touch->getLocation()); };
    listen(cover);
    // This selection has no bowl. That works because the bowl is not read while no slot is chosen.
    show(FishSelection());
}

void SaleFishBar::show(const FishSelection& selection)
{
    bool chosen = !selection.isEmpty();
    // Counts only fish that can be sold. With nothing but event fish chosen, sale.fish is 0: the
    // grey button stands in for the sell button, and only the store summary is built.
    auto sale = selection.sold();
    for (auto [node, shown] : { std::pair<Node*, bool> { m_hint, !chosen }, { m_buttons, chosen },
             { m_sell, sale.fish > 0 }, { m_cannotSell, chosen && !sale.fish } }) {
        if (node)
            node->setVisible(shown);
    }
    m_summaries->removeAllChildren();
    // The old summaries have just been removed with their parent's children. Unless nulled, these
    // would still point to them when a hide function is called.
    m_storeSummary = m_saleSummary = nullptr;
    Point left = authored(Point { ButtonInset, Summaries });
    if (chosen)
        m_storeSummary = summary(selection.stored()).on(m_summaries).at(left);
    if (sale.fish)
        m_saleSummary = summary(sale).on(m_summaries).at(getContentSize().width - left.x, left.y);
}

void SaleFishBar::followBanner()
{
    constexpr double Seconds = 0.5;
    // The bar moves to the banner's new height, while the hint and the summaries move within the
    // bar.
    run(moveYTo(Seconds, QVAdController::getBannerAdHeight()));
    put(m_hint).run(moveYTo(Seconds, authored(HintSunk)));
    for (auto& each : m_summaries->children())
        each->run(moveYTo(Seconds, authored(SummariesSunk)));
}
