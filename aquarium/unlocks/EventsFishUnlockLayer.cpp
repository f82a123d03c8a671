/*
 * Gives the player one fish from an event and, on dismissal, sends it one of two ways. With room
 * and a host it is taken out of the store and handed to the host for the bowl; otherwise it flies
 * to the shop's tab and stays stored.
 */
#include "aquarium/unlocks/EventsFishUnlockLayer.h"

#include "aquarium/fishshop/FishItemSprite.h"
#include "data/GameUser.h"
#include "media/GameSound.h"

using namespace stage;

bool EventsFishUnlockLayer::init(FishID fish)
{
    m_fish = gameUser()->getFishDataInAllFishForID(fish);
    // The record is checked before build() because its rarity is an argument.
    if (!m_fish || !build(Tag, "ActiveFishUnlock_Des", "NewStar_Btn", m_fish->isRareFish()))
        return false;
    // Only counted once nothing can fail any more, so a popup that is not made gives no fish.
    gameUser()->addSaveFishNum(fish, 1);
    presentFish(m_fish, FishItemFrom::Event);
    return true;
}

void EventsFishUnlockLayer::dismiss()
{
    if (isMoving())
        return;
    Ware ware(m_fish.get());
    // Without a host nobody would put it into the bowl.
    if (ware.lack() || !m_host) {
        playSound(SoundEffect::Button);
        return throwToShop();
    }
    // Marked and locked before the host is told, so that it already finds the popup leaving.
    setIsDismissing(true);
    layerIsLock();
    playSound(SoundEffect::PurchaseComplete);
    ware.markSeen();
    ware.take();
    m_host->eventsFishLayerDelegateBuyFish(this, getFishID(), 0);
    didDismissActionDone();
}

Point EventsFishUnlockLayer::tabPlace(int tab, float flight)
{
    return m_host ? m_host->eventsFishLayerDelegateGetTargetPos(this, tab, flight) : Point {};
}

void EventsFishUnlockLayer::thrown()
{
    if (m_host)
        m_host->eventsFishLayerDelegateDidPressMenuItem(this, getFishID(), BowlIsFull);
}

void EventsFishUnlockLayer::didDismissActionDone()
{
    gameUser()->setDidShowGamePause(false);
    ArrivalPopup::didDismissActionDone();
}
