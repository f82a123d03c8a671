/*
 * Shows a fish or a decoration that is new in the shop, with a lock that breaks when the popup is
 * dismissed. init() sends the id to one of two builders, and each sets just one of m_fish and
 * m_decoration; dismiss() relies on that to choose whose lock to break.
 */
#include "aquarium/unlocks/FishUnlockLayer.h"

#include "aquarium/DecorationSprite.h"
#include "aquarium/fishshop/FishItemSprite.h"
#include "data/GameUser.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

// In authored pixels.
static constexpr Size RoomInBubble { 310, 310 };
static constexpr float BubbleBelow = 350;
static constexpr FishID SecondFish = 2;

bool FishUnlockLayer::init(int id, FishUnlockLayerType type)
{
    m_type = type;
    return type == FishUnlockLayerType::Decoration ? showDecoration(id) : showFish(id);
}

bool FishUnlockLayer::showFish(FishID id)
{
    auto* fish = gameUser()->getFishDataInAllFishForID(id);
    bool rare = isRareFish(id);
    if (!fish || !build(Tag, rare ? "FishUnlockRare_Des" : "FishUnlock_Des", "FishUnlock_Btn", rare))
        return false;
    // Marked only after the popup is built, so a failed one leaves the fish unannounced.
    Ware(fish).markListed();
    m_fishId = id;
    m_guideFollows = id == SecondFish;
    m_fish = presentFish(fish, FishItemFrom::Unlocked);
    return true;
}

bool FishUnlockLayer::showDecoration(DecorationsID id)
{
    auto* decoration = gameUser()->getDecorationDataInAllForID(id);
    if (!decoration || !build(Tag, "FishUnlock_Decorations_Des", "FishUnlock_Btn", false))
        return false;
    Ware(decoration).markListed();
    m_decorationId = id;
    picture("FishShopLayer/bubble.png").on(panel(), 1).at(belowTop(BubbleBelow));
    m_decoration = DecorationSprite::create(decoration, false);
    present(fitted(m_decoration, authored(RoomInBubble), 1.1f), BubbleBelow);
    // Divided by the scale that fitted() has just set, so the jump looks equally large for every
    // decoration: at a scale of 0.5 it gets 1.3.
    m_decoration->showLockJumpAnimation(0.65f / m_decoration->getScale());
    return true;
}

void FishUnlockLayer::dismiss()
{
    if (isMoving())
        return;
    // The throw sets off when nine tenths of the breaking are over: after 0.9 s if that lasts 1 s.
    throwToShop(0.9 * (m_fish ? m_fish->startLockBreakAction() : m_decoration->startLockBreakAction()));
    report(Leaving);
}
