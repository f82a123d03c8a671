#include "events/collection/CollectionLayer.h"

#include "aquarium/Furnishing.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "events/TimePlate.h"
#include "events/collection/CollectionProgressNode.h"
#include "kit/Ink.h"
#include "kit/Motions.h"
#include "kit/Words.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

bool CollectionLayer::init()
{
    auto* collection = gameUser()->getCollectionData();
    if (!collection || !Popup::init({ .picture = "AlertLayer/CollectionLayerBG.pvr.ccz", .scale = 1 }))
        return false;
    auto [width, height] = getVisibleSize();
    float middle = width / 2;
    wording("CollectionLayer/Titile").on(panel()).at(middle, height - 164_px);
    closeButton(width - 44_px, height - 128_px, "CollectionLayer/close.png");
    put(CollectionProgressNode::create(collection, false)).on(panel(), 1).at(middle, height - 306_px);
    showBigPrize(collection->getLastCollectionItemCfg());
    timePlate("CollectionLayer/timeBG.png", collection->getCollectionCoolTime(), { .digits = "CollectionLayer/time/" })
        .on(panel(), 2)
        .at(middle, height - 716_px);
    paragraph("SeaCollection_Des", LabelStyle::Plain, 570_px, 0.88f, -3)
        .color(InkOnPaper)
        .on(panel())
        .at(middle, height - 812_px);
    captionButton("CommonResources/collectionBtn.png", "SeaCollection_Play_Btn", [this] { press(Play); })
        .on(menu())
        .at(middle, 122_px);
    return true;
}

void CollectionLayer::showBigPrize(const CollectionItemConfig* lastStep)
{
    auto type = lastStep ? lastStep->getBonusType() : CollectionBonusType::None;
    bool isGold = type == CollectionBonusType::Gold;
    if (!isGold && type != CollectionBonusType::Shells)
        return;
    auto [width, height] = getVisibleSize();
    Point place { width / 2 + 132_px, height - 540_px };
    rig(GameAnimationType::CollectionBonusLight).scale(0.66f).on(panel()).at(place);
    auto prize = picture(isGold ? "CollectionLayer/lastBonusGold.png" : "CollectionLayer/lastBonusShell.png")
                     .cascadingOpacity()
                     .on(panel())
                     .at(place)
                     .run(breathe(1, 0.98f, 1.02f, 1.2));
    digits(
        format("%d", lastStep->getBonusNum()), isGold ? "CollectionLayer/PurpuleNum/" : "CollectionLayer/BlueNum/", -2)
        .on(prize, 1)
        .within(0.62f, 0.17f)
        ->setRotation(10);
}
