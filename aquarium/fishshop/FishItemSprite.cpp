#include "aquarium/fishshop/FishItemSprite.h"

#include "kit/LockSprite.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

static constexpr Color LockedTint { 150, 150, 150 }, LockedRareTint { 140, 140, 140 };

bool FishItemSprite::init(FishData* fish, Callback pressed, FishItemFrom from)
{
    if (!build(fish, std::move(pressed), authored(Size { 219, 290 })))
        return false;
    auto body = put(Node::create()).cascading().on(this).within(0.5f, 0.63f);
    m_body = body;
    // By then a list has hidden the cells that are out of its view.
    if (from == FishItemFrom::List)
        scheduleOnce("fish", 0, [this] { showFishWhileVisible(); });
    else
        showFishWhileVisible();
    switch (from) {
    case FishItemFrom::List:
        body.scale(0.62f);
        if (ware().isLocked())
            body.color(fish->isRareFish() ? LockedRareTint : LockedTint);
        showInList(0.9f);
        break;
    case FishItemFrom::Buy:
        body.scale(0.96f);
        showOffer(0.85f, -0.2f);
        break;
    case FishItemFrom::Unlocked:
        m_lock = put(LockSprite::create()).scale(0.5f).on(this).within(0.49f, 0.26f);
        m_lock->hop();
        break;
    case FishItemFrom::Event:
        break;
    }
    return true;
}

void FishItemSprite::setVisible(bool on)
{
    if (on == isVisible())
        return;
    ShopCell::setVisible(on);
    showFishWhileVisible();
}

void FishItemSprite::showFishWhileVisible()
{
    if (!isVisible())
        m_body->removeAllChildren();
    else if (m_body->children().empty())
        rig(GameAnimationData::getAnimationTypeForFishType(getFishID()), "Lockidle").on(m_body);
}

float FishItemSprite::startLockBreakAction() { return m_lock && m_lock->breakOpen() ? LockSprite::UntilOpen : 0; }
