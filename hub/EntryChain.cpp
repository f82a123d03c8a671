/*
 * Works through a fixed table of steps, in which each either passes on or stops the run. Every run
 * starts at the top, so a step that has had its turn must pass the next time, which it learns from
 * the player's records, the hub or a flag. The public flags are set by other parts of the hub and
 * lead to guides. Whether the chain is done is kept in the bottom bar: finish() sets it, reopen()
 * clears it, and goOn() obeys it.
 */
#include "hub/EntryChain.h"

#include "aquarium/unlocks/FishUnlockLayer.h"
#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/tutorial/GuideMark.h"
#include "hub/MainMenuLayer.h"

using namespace quorvane;
using namespace stage;

// Tags the queued run, so that a newer request can replace it and reopen() can cancel it.
static constexpr int NextRun = 100;

void EntryChain::run()
{
    // The order matters: findUnlocks() fills the fields that fishUnlock() and decorationUnlock()
    // read, and collectionStart() sets m_shown before the steps that test it.
    static constexpr std::array steps {
        &EntryChain::holdBack,
        &EntryChain::letPopupLeave,
        &EntryChain::flyGold,
        &EntryChain::countIcons,
        &EntryChain::findUnlocks,
        &EntryChain::guides,
        &EntryChain::fishUnlock,
        &EntryChain::decorationUnlock,
        &EntryChain::newStar,
        &EntryChain::decorationsGuide,
        &EntryChain::mapEventBowl,
        &EntryChain::mapEventOffers,
        &EntryChain::collectionStart,
        &EntryChain::oceanPassStart,
        &EntryChain::penguinStart,
        &EntryChain::specialSale,
        &EntryChain::dailyBonus,
        &EntryChain::frog,
        &EntryChain::endlessTreasure,
        &EntryChain::mapEventShop,
    };
    m_shown = false;
    for (auto step : steps) {
        // A waiting step leaves the bars as they are. Only getting past the last step, or a step
        // that calls finish() itself, unlocks them here.
        if ((this->*step)() == Then::Wait)
            return;
    }
    finish();
}

// --- The steps

EntryChain::Then EntryChain::holdBack() { return waitIf(m_hub.getMainMenuFrom() != MainMenuFrom::Normal); }

// A popup that the player has opened: its end may start no run.
EntryChain::Then EntryChain::letPopupLeave()
{
    if (!m_hub.popups().common())
        return Then::Next;
    // Looks again every 0.2 seconds until the popup is gone, since its end can't be relied on to
    // do so.
    runSoon();
    return Then::Wait;
}

EntryChain::Then EntryChain::flyGold() { return waitIf(m_hub.goldFlyChangeAction()); }
EntryChain::Then EntryChain::countIcons() { return waitIf(m_hub.topBar()->startNextCollectionAction()); }

EntryChain::Then EntryChain::findUnlocks()
{
    // Asked anew in each run, so nothing is left over from an earlier one. A result of 0 means
    // nothing new.
    m_newFish = gameUser()->checkFishUnlockForLevel();
    m_newDecoration = gameUser()->checkDecorationsForLevel();
    return Then::Next;
}

// Only the first that is due.
EntryChain::Then EntryChain::guides()
{
    auto& guides = m_hub.guides();
    // Each case returns, so if the guide that is due doesn't open, the step passes on without
    // trying the later ones.
    if (!guideMark()->getDidGuideBuyFish())
        return waitIf(guides.show(GuideKind::FirstFish));
    if (!guideMark()->getDidGuideStartMiniGame() || gameUser()->getMiniUnlockLevel() == 1)
        return waitIf(guides.show(GuideKind::MiniGame));
    if (!guideMark()->getDidGuideHomePlayGame())
        return waitIf(guides.showWithoutBanner(GuideKind::Play));
    if (gameUser()->getRareFishUnlockRemainLevel() <= 0 && !guideMark()->getDidDisplayRareFishUnlock())
        return uniqueFish();
    // The flag is used up only if the guide has not been given yet, as && stops before the
    // exchange otherwise. It opens the guide once, and the next run finds it false.
    if (!guideMark()->getDidGuideBuySecondFish() && std::exchange(isSecondFishGuidePending, false))
        return waitIf(guides.showWithoutBanner(GuideKind::SecondFish));
    if (!guideMark()->getDidGuideAquariumShop() && std::exchange(isAquariumShopGuidePending, false))
        return waitIf(guides.showWithoutBanner(GuideKind::Fishbowls));
    return Then::Next;
}

EntryChain::Then EntryChain::uniqueFish()
{
    // Only its popup unlocks them.
    if (m_hub.showUniqueFishUnlockLayer())
        guideMark()->setDidDisplayRareFishUnlock(true);
    // If another popup was in the way, the mark is still unset, so the run after that popup's end
    // tries again.
    return waitForPopup();
}

EntryChain::Then EntryChain::fishUnlock()
{
    // The first fish is the guide's.
    if (m_newFish < 2)
        return Then::Next;
    // The test above passes over 0, nothing new, together with fish 1. A result of 5 opens the
    // popup for fish 5.
    m_hub.showUnlockFishLayer(m_newFish, FishUnlockLayerType::Fish);
    return waitForPopup();
}

EntryChain::Then EntryChain::decorationUnlock()
{
    if (!m_newDecoration)
        return Then::Next;
    // Remembered for decorationsGuide(), which gets its turn in a later run when this one waits
    // for the popup.
    isDecorationUnlockShown = true;
    m_hub.showUnlockFishLayer(m_newDecoration, FishUnlockLayerType::Decoration);
    return waitForPopup();
}

EntryChain::Then EntryChain::newStar()
{
    if (!m_hub.topBar()->checkForceUserWaittingAction())
        return Then::Next;
    m_hub.topBar()->startAquariumStarAction();
    // Waits whatever happens, so the end of the star's movement has to lead to the next run.
    return Then::Wait;
}

// This guide leaves the player in the shop, so the chain ends with it.
EntryChain::Then EntryChain::decorationsGuide()
{
    // Opening the guide is the last test, so it is tried only after an unlock was shown and while
    // the guide is still to be given.
    if (!isDecorationUnlockShown || guideMark()->getDidGuideBuyDecorations()
        || !m_hub.guides().showWithoutBanner(GuideKind::Decorations))
        return Then::Next;
    // finish() also clears the flag tested above. Wait then keeps run() from going on to steps
    // that would open popups over the shop.
    finish();
    return Then::Wait;
}

EntryChain::Then EntryChain::mapEventBowl()
{
    FishbowlID bowl = gameUser()->getApportionMapEventsFishbowlID();
    if (!isMapEventsBowl(bowl))
        return Then::Next;
    m_hub.showUnlockMEAquariumLayer(bowl);
    return waitForPopup();
}

EntryChain::Then EntryChain::mapEventOffers()
{
    if (!gameUser()->checkMapEventsAvaiable())
        return Then::Next;
    // The guide to the shop goes before the offer of crystals, which waits for a run in which the
    // guide has been given.
    if (!guideMark()->getDidGuideMEShop())
        return waitIf(m_hub.guides().show(GuideKind::MapEventsShop, m_hub.topBar()->getMapEventsShopItemPos()));
    if (!gameUser()->checkDisplayCrystalPkg())
        return Then::Next;
    // Recorded before the popup opens, so the run started by its dismissal finds the offer already
    // made.
    mapEventsData()->setDidDisplayPKGForMain(true);
    markChanged();
    m_hub.showMapEventsPackageLayer();
    return waitForPopup();
}

EntryChain::Then EntryChain::collectionStart()
{
    if (!gameUser()->beginCollection())
        return Then::Next;
    m_hub.topBar()->reloadCheckCollectionEnable();
    m_hub.showCollectionLayer();
    // Going on lets the run reach finish() behind the open popup, while m_shown keeps out the
    // later steps that test it.
    m_shown = true;
    return Then::Next;
}

EntryChain::Then EntryChain::oceanPassStart()
{
    // With m_shown set, beginOceanPass() isn't even called, so the start stays due for a later
    // run.
    if (m_shown || !gameUser()->beginOceanPass())
        return Then::Next;
    openSoon([this] {
        m_hub.topBar()->reloadOceanPassSprite();
        m_hub.showOceanPassUnlockLayer();
    });
    // openSoon() asks for the next run itself if no popup comes up, so waiting here can't leave
    // the chain stuck.
    return Then::Wait;
}

EntryChain::Then EntryChain::penguinStart()
{
    // Not begun while m_shown is set, for the same reason as the ocean pass.
    if (m_shown || !gameUser()->beginPenguin())
        return Then::Next;
    openSoon([this] {
        m_hub.topBar()->reloadPenguinItemSprite();
        m_hub.showPenguinUnlockLayer();
    });
    return Then::Wait;
}

// Once a day, in place of the daily bonus.
EntryChain::Then EntryChain::specialSale()
{
    if (m_shown || gameUser()->getDidDisplaySpeicalSale() || !GameUser::checkSpecialOfferAvailabel())
        return Then::Next;
    m_hub.showSpecialSaleLayer();
    // Keeps dailyBonus() out of this run.
    m_shown = true;
    return Then::Next;
}

EntryChain::Then EntryChain::dailyBonus()
{
    if (m_shown || !gameUser()->checkDailyBonusForDaysEnable())
        return Then::Next;
    m_hub.showDailyBonueLayer();
    m_shown = true;
    return Then::Next;
}

EntryChain::Then EntryChain::frog()
{
    auto* frog = frogData();
    if (!gameUser()->checkTreasureFrogEnable() || frog->getDidForceDisplay())
        return Then::Next;
    // Set before the popup opens, so that the run after its dismissal passes this step.
    // endlessTreasure() works the same way.
    frog->setDidForceDisplay(true);
    markChanged();
    m_hub.showFrogLayer(true);
    return waitForPopup();
}

EntryChain::Then EntryChain::endlessTreasure()
{
    auto* treasure = endlessTreasureData();
    if (!gameUser()->checkEndlessTreasureEnable() || treasure->getDidAutoDisplay())
        return Then::Next;
    treasure->setDidAutoDisplay(true);
    markChanged();
    m_hub.showEndlessTreasureLayer(true);
    return waitForPopup();
}

EntryChain::Then EntryChain::mapEventShop()
{
    // The guide to this shop must have been given first, which is the work of mapEventOffers(). As
    // the last step, this one has no need to set m_shown.
    if (m_shown || !guideMark()->getDidGuideMEShop() || mapEventsData()->getMapEventsStatus() != MapEventsStatus::New)
        return Then::Next;
    m_hub.showMapEventsShopLayer();
    markChanged();
    return Then::Next;
}

// --- Running

// For the step's own popup, or for one that was in its way.
EntryChain::Then EntryChain::waitForPopup() const { return waitIf(m_hub.popups().common()); }

void EntryChain::runSoon(double seconds)
{
    // Requests don't add up: one at 0 and another at 0.1 seconds give a single run at 0.3.
    m_hub.stopAction(NextRun);
    m_hub.run(sequence(wait(seconds), call([this] { run(); })).tagged(NextRun));
}

void EntryChain::goOn()
{
    // Popups opened by the player after the chain is done end here too, and must not start it
    // again.
    if (!isDone())
        runSoon();
}

void EntryChain::goOnUnlessPopup()
{
    if (!m_hub.popups().common())
        goOn();
}

void EntryChain::openSoon(Callback open)
{
    // The test for a popup has to follow open() in the same callback; made earlier, it would find
    // none and start a run too soon.
    m_hub.after(Moment, [=, this] {
        open();
        goOnUnlessPopup();
    });
}

bool EntryChain::isDone() const { return m_hub.bottomBar()->getIsDoNextActionDone(); }

void EntryChain::finish()
{
    isDecorationUnlockShown = false;
    m_hub.bottomBar()->setIsDoNextActionDone(true);
    m_hub.bottomBar()->bottomLayerIsUnlock();
    gameUser()->setFishTouchEnable(true);
}

void EntryChain::reopen()
{
    // A run queued before this would otherwise get to the end and unlock the bars too early.
    m_hub.stopAction(NextRun);
    m_hub.bottomBar()->bottomLayerIsLock();
    m_hub.bottomBar()->setIsDoNextActionDone(false);
}
