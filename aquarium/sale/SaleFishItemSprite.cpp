/*
 * Stacks a cell from the tile at the back, the golden tile over it, then the fish and the net in
 * front. The two marks exist only while the cell is chosen, and the first one doubles as the flag
 * for that.
 */
#include "aquarium/sale/SaleFishItemSprite.h"

#include "aquarium/sale/FishSelection.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr int NetTag = 1;
// In authored pixels.
static constexpr Size TileSize { 178, 182 }, Room { 146, 128 };
static constexpr float LargestScale = 0.56f, NetScale = 0.9f;

static const char* tileOf(const FishData* fish)
{
    // Asked before rarity, so a rare fish from an event gets the event tile.
    if (!FishSelection::isForSale(fish))
        return "SaleFishLayer/tile_event.png";
    return fish->isRareFish() ? "SaleFishLayer/tile_unique.png" : "SaleFishLayer/tile_fish.png";
}

bool SaleFishItemSprite::init(FishData* fish, Callback pressed)
{
    if (!fish || !ShrinkingItem::init(authored(TileSize), std::move(pressed)))
        return false;
    // Has to be set before getFishID() is called below, which reads it.
    m_fish = fish;
    shrinks(this, 0.95f);
    picture(tileOf(fish)).on(this, -1).centred();
    fitted(fishPicture(getFishID()), authored(Room), LargestScale).on(this, 1).within(0.5f, 0.54f);
    return true;
}

void SaleFishItemSprite::showSelectedSprite()
{
    // Drops marks that are already there, so that a second call does not leave a pair behind.
    hiddenSelectedSprite();
    m_marks = { picture("SaleFishLayer/tile_chosen.png").on(this).centred(),
        rig(GameAnimationType::Fishnet, "active", false).scale(NetScale).on(this, 2).within(0.5f, 0.82f) };
    // An empty wait that serves as a timer: getDidStartAction() is true for as long as it runs,
    // 0.7 seconds.
    run(wait(0.7).tagged(NetTag));
}

void SaleFishItemSprite::hiddenSelectedSprite()
{
    for (Node* mark : std::exchange(m_marks, {}))
        removeChild(mark);
}

bool SaleFishItemSprite::getDidStartAction() const { return findAction(NetTag); }
