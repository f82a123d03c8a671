#include "aquarium/sale/SaleFishItemSprite.h"

#include "media/GameAnimationHelper.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr int NetTag = 1;

bool SaleFishItemSprite::init(FishData* fish, Callback pressed)
{
    if (!fish || !ShrinkingItem::init({ 150_px, 150_px }, std::move(pressed)))
        return false;
    m_fish = fish;
    shrinks(this, 0.95f);
    float scale = fish->isRareFish() ? 0.55f : getFishID() < 17 ? 0.51f : 0.56f;
    rig(GameAnimationData::getAnimationTypeForFishType(getFishID())).scale(scale).on(this).within(0.5f, 0.48f);
    return true;
}

void SaleFishItemSprite::showSelectedSprite()
{
    hiddenSelectedSprite();
    m_chosen = true;
    m_net = rig(GameAnimationType::Fishnet, "active", false).on(this, 1).within(0.5f, 0.86f);
    run(wait(0.7).tagged(NetTag));
}

void SaleFishItemSprite::hiddenSelectedSprite()
{
    m_chosen = false;
    removeChild(std::exchange(m_net, nullptr));
}

bool SaleFishItemSprite::getDidStartAction() const { return findAction(NetTag); }
