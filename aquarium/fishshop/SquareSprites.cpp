/*
 * Draws a ware with its crystal price in two sizes: a small pressable cell and a large preview
 * with a name. Both choose their background by fish or decoration and share showWare(), which
 * takes the measures from a Layout. A decoration is an animated rig and a fish a picture, so only
 * the preview of a decoration has something for showSelectedAction() to play.
 */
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
    // The scale that fits the ware into the room is limited by the value after it.
    Size room;
    float largest;
    float middle, foot, price;
};
}
static constexpr Layout Cell { { 160, 148 }, 1, 156, 76, 38 }, Preview { { 400, 340 }, 1.5f, 330, 168, 74 };

// Answers a decoration's rig.
static SkeletonNode* showWare(const Ware& ware, Node* card, const Layout& layout)
{
    auto* decoration = ware.decoration();
    // A decoration's holder is anchored at its lower edge and placed by its foot, so tall and
    // short ones stand on the same line; a fish is placed by its middle.
    auto holder = decoration
        ? put(Node::create()).size(decoration->getDecorationSizeConfig()).anchor(0.5f, 0).cascadingOpacity()
        : fishPicture(ware.id());
    fitted(holder, authored(layout.room), layout.largest)
        .on(card)
        .at(card->getContentSize().width / 2, authored(decoration ? layout.foot : layout.middle));
    if (!decoration)
        return nullptr;
    // The rig hangs in the holder, already scaled to the layout, and so needs no scale of its own.
    return rig(GameAnimationData::getAnimationTypeForDecorationsType(ware.id())).on(holder).within(0.5f, 0);
}

static Placed<Node> crystalPrice(const Ware& ware, std::string_view icon, std::string_view digitSet, float gap)
{
    return readingRow(2, { picture(icon), digits(std::to_string(ware.price()), digitSet, gap) });
}

bool SquareItemSprite::init(Ware ware, Callback pressed)
{
    auto image = picture(ware.fish() ? "MapEventsShop/fishBG.png" : "MapEventsShop/decorationBG.png");
    if (!ware || !image || !ShrinkingItem::init(image->getContentSize(), std::move(pressed)))
        return false;
    // From here on only m_ware may be read, as the parameter has been moved from.
    m_ware = std::move(ware);
    image.on(this).centred();
    showWare(m_ware, this, Cell);
    crystalPrice(m_ware, "MapEventsShop/jewel.png", "MapEventsShop/jewelNum/", -1)
        .scale(0.82f)
        .on(this, 1)
        .at(getContentSize().width / 2, authored(Cell.price));
    return true;
}

bool SquareSprite::init(Ware ware)
{
    auto image = picture(ware.fish() ? "MainMenu/MapEventsFishBG.webp" : "MainMenu/MapEventsDecorationBG.webp");
    if (!ware || !image)
        return false;
    m_ware = std::move(ware);
    takeGround(this, image);
    // Stays null for a fish, which showSelectedAction() tests for.
    m_rig = showWare(m_ware, this, Preview);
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

void SquareSprite::showSelectedAction()
{
    if (!m_rig)
        return;
    // The blends of 0.2 seconds are set for both directions before anything plays, so neither the
    // start of the gesture nor the return to idle jumps. The gesture runs once, and the queued
    // idle then loops.
    m_rig->setCrossFade("idle", "Selected", 0.2f);
    m_rig->setCrossFade("Selected", "idle", 0.2f);
    m_rig->setAnimation("Selected", false);
    m_rig->queueAnimation("idle", true);
}
