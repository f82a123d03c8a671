#include "aquarium/fishshop/FishItemSprite.h"

#include "kit/LockSprite.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

// In authored pixels: the cell of a fish without a price, and the room that a fish has on a card and in the window.
static constexpr Size BareSize { 219, 290 }, RoomOnCard { 196, 172 }, RoomInWindow { 440, 340 };
static constexpr float LargestOnCard = 0.7f, LargestInWindow = 1.25f;

bool FishItemSprite::init(FishData* fish, Callback pressed, FishItemFrom from)
{
    bool inList = from == FishItemFrom::List;
    Size size = inList ? CardSize : from == FishItemFrom::Buy ? WindowSize : BareSize;
    if (!build(fish, std::move(pressed), authored(size)))
        return false;
    auto body = put(Node::create()).size(fish->getFishSizeConfig()).anchor(0.5f, 0.5f).cascading();
    m_body = body;
    switch (from) {
    case FishItemFrom::List:
        showCard(fitted(body, authored(RoomOnCard), LargestOnCard));
        body.within(0.5f, 0.63f);
        break;
    case FishItemFrom::Buy:
        fitted(body, authored(RoomInWindow), LargestInWindow).on(this).within(0.5f, 0.52f);
        showPlate();
        break;
    case FishItemFrom::Unlocked:
        m_lock = put(LockSprite::create()).scale(0.5f).on(this, 1).within(0.49f, 0.26f);
        m_lock->hop();
        [[fallthrough]];
    case FishItemFrom::Event:
        body.on(this).within(0.5f, 0.63f);
        break;
    }
    // By then a list has hidden the cells that are out of its view.
    if (inList)
        scheduleOnce("fish", 0, [this] { showFishWhileVisible(); });
    else
        showFishWhileVisible();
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
        rig(GameAnimationData::getAnimationTypeForFishType(getFishID()), "Lockidle").on(m_body).centred();
}

float FishItemSprite::startLockBreakAction() { return m_lock && m_lock->breakOpen() ? LockSprite::UntilOpen : 0; }
