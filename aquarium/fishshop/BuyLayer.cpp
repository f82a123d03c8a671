/*
 * Builds the popup around one ware and carries out its purchase. A derived class calls build()
 * first, which stores the ware and makes the panel, and then adds its counter and cell. A press on
 * the buy button runs buyItemAction(), which either reports what is lacking or locks the popup,
 * takes the ware and passes the price to deliver().
 */
#include "aquarium/fishshop/BuyLayer.h"

#include "aquarium/fishshop/ShopFront.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// In authored pixels. The panel stands a little low, clear of the awning; heights are from its upper edge.
static constexpr float PanelHeight = 990, Lowered = 36;
static constexpr float Name = 66, NameWidth = 500, Window = 370, Line = 738, LineWidth = 620, Buttons = 872;
static constexpr float ButtonAside = 162, ButtonWords = 210;
static constexpr Point Experience { 582, 194 };

static Point panelPlace() { return windowCentre() - Point { 0, authored(Lowered) }; }

// Heights count from the panel's upper edge, places from its centre: 990 / 2 - 872 = -377. With
// the 36 by which the panel is lowered, the button stands 413 authored pixels below the window's
// centre and 162 to its right.
Point BuyLayer::buyPlace() { return panelPlace() + authored(Point { ButtonAside, PanelHeight / 2 - Buttons }); }
Point BuyLayer::cancelPlace() { return { windowSize().width - buyPlace().x, buyPlace().y }; }

bool BuyLayer::build(Ware ware)
{
    // An empty ware fails before anything of the popup is built.
    if (!ware
        || !Popup::init({ .picture = "MainMenu/BuyLayerBG.webp",
            .scale = 1,
            .place = panelPlace(),
            .shadow = 0.45f,
            .blur = true,
            .menuZ = 2,
            .animation = QVAlertAnimation::None }))
        return false;
    m_ware = std::move(ware);
    // Has to be read before markSeen(), after which the ware no longer counts as new.
    m_wasNew = !m_ware.isSeen();
    m_ware.markSeen();

    m_awning = shopFront(this, 1);
    caption(m_ware.nameId(), LabelStyle::Title).scale(0.92f).fit(authored(NameWidth)).on(panel(), 1).at(belowTop(Name));
    paragraph(m_ware.descriptionId(), LabelStyle::Plain, authored(LineWidth), 0.94f, -3)
        .color(InkOnPaper)
        .on(panel())
        .at(belowTop(Line));
    row(5,
        { digits(format("x%d", m_ware.experience()), "CommonResources/expNum/", -1),
            picture("CommonResources/expSmill.png") })
        .fit(150_px)
        .on(panel(), 1)
        .at(authored(Experience.x), belowTop(Experience.y).y);

    auto cancel = caption("BuyFish_Cancle_Btn").fit(authored(ButtonWords));
    captionButton("CommonResources/luckyCardBlueBtn.png", cancel, [this] { close(); })
        .on(menu())
        .at(inPanel(cancelPlace()));
    auto buy = caption(m_ware.stored() ? "Decoration_Place_btn" : "BuyFish_Buy_Btn", LabelStyle::WhiteOnGreen)
                   .fit(authored(ButtonWords));
    auto pressed = [this] { buyItemAction(); };
    m_buyButton
        = captionButton("CommonResources/luckyCardGreenBtn.png", buy, pressed, 20).on(menu()).at(inPanel(buyPlace()));
    return true;
}

void BuyLayer::addCell(Node* cell) { put(cell).on(panel()).at(belowTop(Window)); }

void BuyLayer::showStarted() { put(m_awning).run(awningFlap()); }

void BuyLayer::buyItemAction()
{
    // The codes of this popup have the values of the ware's lacks, so a lack can be reported as it
    // is.
    if (auto lack = m_ware.lack())
        return press(lack);
    // Worked out before take(), so that it tells how things stood at the press. A stored ware
    // costs nothing, whatever its price.
    int paid = m_ware.stored() ? 0 : m_ware.price();
    // Only a paid ware clears the mark; placing a stored one leaves it as it was.
    if (paid)
        m_wasNew = false;
    playSound(SoundEffect::PurchaseComplete);
    // Locked before anything is taken, so that a second press cannot pay again.
    layerIsLock();
    m_ware.take();
    if (getDelegate())
        deliver(paid);
}
