#include "aquarium/fishshop/SquareSprites.h"

#include "kit/Ground.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

namespace {
// In authored pixels, and heights from the lower edge: the room that a ware has, the middle of a fish, the foot of a
// decoration, and the price.
struct Layout {
    Size room;
    float largest;
    float middle, foot, price;
};
}
static constexpr Layout Cell { { 160, 148 }, 1, 156, 76, 38 }, Preview { { 400, 340 }, 1.5f, 330, 168, 74 };

static void showFish(const FishData* fish, Node* card, const Layout& layout)
{
    fitted(fishPicture(fish->getFishID()), authored(layout.room), layout.largest)
        .on(card)
        .at(card->getContentSize().width / 2, authored(layout.middle));
}

static SkeletonNode* showDecoration(const DecorationData* decoration, Node* card, const Layout& layout)
{
    auto holder = put(Node::create()).size(decoration->getDecorationSizeConfig()).anchor(0.5f, 0).cascadingOpacity();
    fitted(holder, authored(layout.room), layout.largest)
        .on(card)
        .at(card->getContentSize().width / 2, authored(layout.foot));
    return rig(GameAnimationData::getAnimationTypeForDecorationsType(decoration->getDecorationsID()))
        .on(holder)
        .within(0.5f, 0);
}

static Placed<Node> crystalPrice(const Ware& ware, std::string_view icon, std::string_view digitSet, float gap)
{
    return readingRow(2, { picture(icon), digits(std::to_string(ware.price()), digitSet, gap) });
}

bool SquareItemSprite::build(Ware ware, Callback pressed, std::string_view card)
{
    auto image = picture(card);
    if (!ware || !image || !ShrinkingItem::init(image->getContentSize(), std::move(pressed)))
        return false;
    m_ware = std::move(ware);
    image.on(this).centred();
    crystalPrice(m_ware, "MapEventsShop/jewel.png", "MapEventsShop/jewelNum/", -1)
        .scale(0.82f)
        .on(this, 1)
        .at(getContentSize().width / 2, authored(Cell.price));
    return true;
}

bool FishSquareItemSprite::init(FishData* fish, Callback pressed)
{
    if (!build(fish, std::move(pressed), "MapEventsShop/fishBG.png"))
        return false;
    showFish(fish, this, Cell);
    return true;
}

bool DecSquareItemSprite::init(DecorationData* decoration, Callback pressed)
{
    if (!build(decoration, std::move(pressed), "MapEventsShop/decorationBG.png"))
        return false;
    showDecoration(decoration, this, Cell);
    return true;
}

bool SquareSprite::build(Ware ware, std::string_view card)
{
    auto image = picture(card);
    if (!ware || !image)
        return false;
    m_ware = std::move(ware);
    takeGround(this, image);
    auto [width, height] = getContentSize();
    caption(m_ware.nameId(), LabelStyle::Title)
        .scale(0.8f)
        .fit(460_px)
        .on(this, 1)
        .anchor(0.5f, 1)
        .at(width / 2, height - 36_px);
    crystalPrice(m_ware, "MapEventsShop/jewelBig.png", "MapEventsShop/jewelNumBig/", -2)
        .on(this, 1)
        .at(width / 2, authored(Preview.price));
    return true;
}

bool FishSquareSprite::init(FishData* fish)
{
    if (!build(fish, "MainMenu/MapEventsFishBG.webp"))
        return false;
    showFish(fish, this, Preview);
    return true;
}

bool DecSquareSprite::init(DecorationData* decoration)
{
    if (!build(decoration, "MainMenu/MapEventsDecorationBG.webp"))
        return false;
    if ((m_rig = showDecoration(decoration, this, Preview))) {
        m_rig->setCrossFade("idle", "Selected", 0.2f);
        m_rig->setCrossFade("Selected", "idle", 0.2f);
    }
    return true;
}

void DecSquareSprite::showSelectedAction()
{
    if (!m_rig)
        return;
    m_rig->setAnimation("Selected", false);
    m_rig->queueAnimation("idle", true);
}
