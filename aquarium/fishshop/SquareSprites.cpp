#include "aquarium/fishshop/SquareSprites.h"

#include "kit/Words.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

// The scale at which a thing just fits these shares of a card.
static float scaleToFit(Size thing, const Node* card, float width, float height)
{
    Size room = card->getContentSize();
    return std::min(width * room.width / thing.width, height * room.height / thing.height);
}

static Placed<SkeletonNode> rigOf(const DecorationData* decoration)
{
    return rig(GameAnimationData::getAnimationTypeForDecorationsType(decoration->getDecorationsID()));
}

static Placed<Node> crystalPrice(const Ware& ware, std::string_view icon, std::string_view digitSet, float gap)
{
    return row(2, { picture(icon), digits(std::to_string(ware.price()), digitSet, gap) });
}

bool SquareItemSprite::build(Ware ware, Callback pressed, std::string_view card)
{
    auto image = picture(card);
    if (!ware || !image || !ShrinkingItem::init(image->getContentSize(), std::move(pressed)))
        return false;
    m_ware = std::move(ware);
    auto [width, height] = getContentSize();
    image.on(this).centred();
    crystalPrice(m_ware, "MapEventsShop/jewel.png", "MapEventsShop/jewelNum/", -1)
        .scale(0.82f)
        .on(this, 1)
        .at(width / 2, height - 208_px);
    return true;
}

bool FishSquareItemSprite::init(FishData* fish, Callback pressed)
{
    if (!build(fish, std::move(pressed), "MapEventsShop/fishBG.png"))
        return false;
    float scale = std::min(scaleToFit(fish->getFishSizeConfig(), this, 0.75f, 0.64f), 1.0f);
    fishPicture(fish->getFishID()).scale(scale).on(this).within(0.5f, 0.62f);
    return true;
}

bool DecSquareItemSprite::init(DecorationData* decoration, Callback pressed)
{
    if (!build(decoration, std::move(pressed), "MapEventsShop/decorationBG.png"))
        return false;
    auto [width, height] = getContentSize();
    Size size = decoration->getDecorationSizeConfig();
    float scale = std::min(scaleToFit(size, this, 0.75f, 0.6f), 1.0f);
    rigOf(decoration).scale(scale).on(this).at(width / 2, 0.61f * height - scale * size.height / 2);
    return true;
}

bool SquareSprite::build(Ware ware, std::string_view card)
{
    auto image = picture(card).scale(QVResolutionHelper::getBackgroundContentScale());
    if (!ware || !image)
        return false;
    m_ware = std::move(ware);
    put(this).size(image->boundingBox().size()).anchor(0.5f, 0.5f).cascadingOpacity();
    auto [width, height] = getContentSize();
    image.on(this).centred();
    caption(m_ware.nameId(), LabelStyle::Title)
        .scale(0.8f)
        .fit(312.5f)
        .on(this, 1)
        .anchor(0.5f, 1)
        .at(width / 2, height - 50_px);
    crystalPrice(m_ware, "MapEventsShop/jewelBig.png", "MapEventsShop/jewelNumBig/", -2)
        .on(this, 1)
        .at(width / 2, height - 544_px);
    return true;
}

bool FishSquareSprite::init(FishData* fish)
{
    if (!build(fish, "MainMenu/MapEventsFishBG.webp"))
        return false;
    float scale = std::max(scaleToFit(fish->getFishSizeConfig(), this, 0.7f, 0.52f), 1.0f);
    fishPicture(fish->getFishID()).scale(scale).on(this).within(0.5f, 0.53f);
    return true;
}

bool DecSquareSprite::init(DecorationData* decoration)
{
    if (!build(decoration, "MainMenu/MapEventsDecorationBG.webp"))
        return false;
    float scale = scaleToFit(decoration->getDecorationSizeConfig(), this, 0.7f, 0.55f);
    if ((m_rig = rigOf(decoration).scale(scale).on(this).within(0.5f, 0.27f))) {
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
