#include "aquarium/fishshop/BuyLayer.h"

#include "aquarium/Furnishing.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

bool BuyLayer::build(Ware ware)
{
    Size size { windowSize().width, 855_px };
    if (!ware
        || !Popup::init(
            { .size = size, .shadow = 0.25f, .blur = true, .menuZ = 2, .animation = QVAlertAnimation::None }))
        return false;
    m_ware = std::move(ware);
    m_wasNew = !m_ware.isSeen();
    m_ware.markSeen();

    auto [width, height] = size;
    m_awning = awning(this, 1);
    picture(Ground).on(panel(), -1).anchor(0.5f, 1).at(width / 2, height + 70_px);
    caption(m_ware.nameId(), LabelStyle::Title)
        .scale(0.92f)
        .fit(500_px / 0.92f)
        .on(panel(), 1)
        .at(width / 2, height + 4_px);
    paragraph(m_ware.descriptionId(), LabelStyle::Plain, 610_px, 0.94f, -3)
        .color(InkOnPaper)
        .on(panel())
        .at(width / 2, height - 662_px);
    row(5,
        { digits(format("x%d", m_ware.experience()), "CommonResources/expNum/", -1),
            picture("CommonResources/expSmill.png") })
        .fit(150_px)
        .on(panel(), 1)
        .at(width - 162_px, height - 114_px);

    Point place { 203_px, height - 796_px };
    captionButton(
        "CommonResources/luckyCardBlueBtn.png", caption("BuyFish_Cancle_Btn").fit(210_px), [this] { close(); })
        .on(menu())
        .at(place);
    auto buy
        = caption(m_ware.stored() ? "Decoration_Place_btn" : "BuyFish_Buy_Btn", LabelStyle::WhiteOnGreen).fit(210_px);
    m_buyButton = captionButton(
        "CommonResources/luckyCardGreenBtn.png", buy, [this] { buyItemAction(); }, 20)
                      .on(menu())
                      .at(width - place.x, place.y);
    return true;
}

void BuyLayer::addCell(Node* cell)
{
    put(cell).scale(1.25f).on(panel()).at(getVisibleSize().width / 2, getVisibleSize().height - 345_px);
}

void BuyLayer::showStarted() { put(m_awning).run(awningFlap()); }

void BuyLayer::buyItemAction()
{
    if (auto lack = m_ware.lack())
        return press(lack);
    int paid = m_ware.stored() ? 0 : m_ware.price();
    if (paid)
        m_wasNew = false;
    playSound(SoundEffect::PurchaseComplete);
    layerIsLock();
    m_ware.take();
    if (getDelegate())
        deliver(paid);
}
