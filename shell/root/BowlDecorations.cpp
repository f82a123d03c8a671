/*
 * Builds the decoration sprites of the bowl last shown, and takes single ones out again for a sale
 * or for storage. A full show and the drop of a newcomer both go through add(). Both ways out go
 * through takeOut(), which clears the slot's record at once, while the sprite still plays its
 * exit. The bowl given to showAllDecorationsSprite() serves the later calls until the next show.
 */
#include "shell/root/BowlDecorations.h"

#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/Motions.h"
#include "shell/root/BowlLayers.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr int FirstTag = DecorationSprite::FirstTag;
// From the foot of a decoration that drops in.
static constexpr Point Dust { 0, -5 };

void BowlDecorations::hiddenAllDecorationsSprite()
{
    for (int slot = 1; slot <= FishbowlData::DecorationSlots; ++slot)
        m_water->removeChildByTag(FirstTag + slot);
}

DecorationSprite* BowlDecorations::add(int slot, int z)
{
    auto* sprite = DecorationSprite::create(m_bowl ? m_bowl->getDecorationDataForKey(slot) : nullptr, true);
    if (!sprite)
        return nullptr;
    sprite->setDelegate(m_delegate);
    // The tag must stay unique, or takeOut() could find the slot's earlier sprite instead of this
    // one.
    m_water->removeChildByTag(FirstTag + slot);
    m_water->addChild(sprite, z, FirstTag + slot);
    return sprite;
}

void BowlDecorations::showAllDecorationsSprite(FishbowlData* bowl)
{
    hiddenAllDecorationsSprite();
    m_bowl = bowl;
    for (int slot = 1; slot <= FishbowlData::DecorationSlots; ++slot) {
        auto* sprite = add(slot, BackgroundZ);
        if (!sprite)
            continue;
        auto* data = sprite->getDecorationData();
        // The stored position goes through checkFitForbidPos() first, and the place the sprite
        // really took is then handed back, so that both agree.
        sprite->setPosition(sprite->checkFitForbidPos({ data->getPosX(), data->getPosY() }));
        sprite->setDecorationsPos(sprite->getPosition());
        sprite->checkRefreshView(false);
    }
}

void BowlDecorations::creatBuyNewDecorationsSpForData(int slot, Point place)
{
    auto* sprite = add(slot, NewcomerZ);
    if (!sprite)
        return;
    place = m_water->ownPoint(place);
    sprite->setPosition(place);
    sprite->checkRefreshView(true);
    sprite->startDownAction();
    // The landing place itself is handed over, not the sprite's position, because the drop has
    // already started.
    sprite->setDecorationsPos(place);
    flash(NewcomerEffect, "Decorations", 1.9).on(m_water, NewcomerEffectZ).at(place + Dust);
}

DecorationSprite* BowlDecorations::takeOut(int tag)
{
    auto* sprite = m_water->childByTag<DecorationSprite>(tag);
    if (!sprite)
        return nullptr;
    // While it leaves, its slot is free, and it cannot be sold again.
    sprite->setTag(Node::NoTag);
    sprite->setToucheEnable(false);
    m_bowl->removeDecorationsForRankIndex(sprite->getDecorationRankIndex());
    markChanged();
    return sprite;
}

bool BowlDecorations::sell(int tag)
{
    auto* sprite = takeOut(tag);
    if (!sprite)
        return false;
    sprite->run(sequence(wait(0.4), together(scaleTo(0.2, 0.2f).eased(sineIn), fadeOut(0.2)), removeSelf()));
    // The price counts at once, though the sprite stays for 0.4 + 0.2 seconds more; until
    // removeSelf() runs it can still be asked.
    gameUser()->addGoldChangeNum(sprite->getDiscountPrice());
    QVFirebaseHelper::firebaseEvents("Decorations_Sale");
    return true;
}

bool BowlDecorations::store(int tag, Point shelf)
{
    auto* sprite = takeOut(tag);
    if (!sprite)
        return false;
    // At 1201 it flies over the hub, which lies at 1200.
    sprite->setZ(StoredDecorationZ);
    sprite->run(
        sequence(together(jumpTo(0.5, shelf, 200, 1).eased(sineIn), scaleTo(0.5, 0.2f)), wait(0.02), removeSelf()));
    // Its kind has no record yet if it never came through the shop.
    gameUser()->getDecorationDataInAllForID(sprite->getDecorationsID())->addSavedNum(1);
    QVFirebaseHelper::firebaseEvents("Decorations_Stored");
    return true;
}
