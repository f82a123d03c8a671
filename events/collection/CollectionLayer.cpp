/*
 * Builds the popup in one pass, placing its parts by distances below the panel's top. The progress
 * bar and the big prize take their values from the collection's data at that moment and aren't
 * refreshed here, while the time plate runs a countdown of its own. The play button only reports
 * Play and starts nothing itself.
 */
#include "events/collection/CollectionLayer.h"

#include "data/events/CollectionData.h"
#include "events/TimePlate.h"
#include "events/collection/CollectionProgressNode.h"
#include "kit/Motions.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

// Authored pixels below the panel's top.
static constexpr float TitleY = 198, CloseY = 168, BarY = 358, PrizeY = 604, TimeY = 816, TextY = 904, ButtonY = 1020;
static constexpr float PrizeAside = 160, BarScale = 1.15f;

void CollectionLayer::init()
{
    Popup::init({ .picture = "AlertLayer/CollectionLayerBG.pvr.ccz", .scale = 1 });
    auto* collection = collectionData();
    auto [width, height] = getVisibleSize();
    wording("CollectionLayer/Titile").on(panel()).at(belowTop(TitleY));
    // The close button takes a height measured from the foot, so its distance from the top is
    // converted and subtracted here, whereas belowTop() is given the plain constant.
    closeButton(width - 50_px, height - authored(CloseY), "CollectionLayer/close.png");
    // Passing false asks for the light behind the reward.
    put(CollectionProgressNode::create(collection, false))
        .scale(BarScale)
        .on(panel(), 1)
        .at(belowTop(BarY) - Point { 8_px, 0 });
    showBigPrize(collection->getLastCollectionItemCfg());
    timePlate("CollectionLayer/timeBG.png", collection->getCollectionCoolTime(), { .digits = "CollectionLayer/time/" })
        .on(panel(), 2)
        .at(belowTop(TimeY));
    paragraph("SeaCollection_Des", LabelStyle::Plain, 610_px, 0.9f, -3)
        .color(InkOnPaper)
        .on(panel())
        .at(belowTop(TextY));
    captionButton("CommonResources/collectionBtn.png", "SeaCollection_Play_Btn", [this] { press(Play); })
        .on(menu())
        .at(belowTop(ButtonY));
}

void CollectionLayer::showBigPrize(const CollectionItemConfig* lastStep)
{
    // A missing last step counts as None and is turned away below, so lastStep can be read without
    // a check where the amount is needed.
    auto type = lastStep ? lastStep->getBonusType() : CollectionBonusType::None;
    bool isGold = type == CollectionBonusType::Gold;
    // There are pictures for gold and shells only; with another type neither the light nor the
    // prize appears.
    if (!isGold && type != CollectionBonusType::Shells)
        return;
    Point place = belowTop(PrizeY) + Point { authored(PrizeAside), 0 };
    rig(GameAnimationType::CollectionBonusLight).scale(0.8f).on(panel()).at(place);
    auto prize = picture(isGold ? "CollectionLayer/lastBonusGold.png" : "CollectionLayer/lastBonusShell.png")
                     .cascadingOpacity()
                     .on(panel())
                     .at(place)
                     .run(breathe(1, 0.98f, 1.02f, 1.2));
    std::string amount = std::to_string(lastStep->getBonusNum());
    // The digits hang on the prize rather than on the panel, so they breathe along with it.
    digits(amount, isGold ? "CollectionLayer/PurpuleNum/" : "CollectionLayer/BlueNum/", -2)
        .on(prize, 1)
        .within(0.62f, 0.17f)
        ->setRotation(10);
}
