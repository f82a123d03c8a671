#include "aquarium/unlocks/FishUnlockLayer.h"

#include "aquarium/DecorationSprite.h"
#include "aquarium/fishshop/FishItemSprite.h"
#include "data/DataSource.h"
#include "data/GameUser.h"

using namespace quorvane;
using namespace stage;

// Large ones are shown smaller, to fit the bubble.
static float scaleInBubble(DecorationsID id)
{
    switch (id) {
    case 50:
        return 0.75f;
    case 5:
    case 8:
    case 9:
    case 20:
    case 28:
    case 48:
        return 0.8f;
    case 7:
    case 10:
    case 14:
    case 22:
    case 24:
    case 25:
    case 26:
    case 32:
    case 34:
    case 36:
    case 38:
    case 41:
    case 43:
    case 44:
    case 45:
    case 46:
    case 47:
    case 49:
        return 0.92f;
    case 15:
    case 31:
    case 35:
        return 0.95f;
    default:
        return 1.1f;
    }
}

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
    Ware(fish).markListed();
    m_fishId = id;
    m_guideFollows = id == 2;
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
    auto [width, height] = getVisibleSize();
    picture("FishShopLayer/bubble.png").scale(1.32f).on(panel(), 1).at(width / 2, height - 367_px);
    m_decoration = put(DecorationSprite::create(decoration, false)).scale(scaleInBubble(id));
    present(m_decoration, 360_px);
    m_decoration->showLockJumpAnimation(0.5f);
    return true;
}

void FishUnlockLayer::dismiss()
{
    if (isMoving())
        return;
    throwToShop(0.9 * (m_fish ? m_fish->startLockBreakAction() : m_decoration->startLockBreakAction()));
    report(Leaving);
}
