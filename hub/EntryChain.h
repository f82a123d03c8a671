#pragma once

#include "data/Ids.h"
#include "stage/base/Callback.h"

class MainMenuLayer;

// Announces, one thing at a time, what has changed since the player was last in the hub. A run goes through the steps
// until one makes it wait: for a popup, a guide or a movement, whose end starts the next run. A run that gets to the
// end unlocks the bars. What has been announced is kept in the player's records, so no step fires twice.
class EntryChain {
public:
    explicit EntryChain(MainMenuLayer& hub)
        : m_hub(hub)
    { }

    void run();
    // After a moment, once for requests that follow each other.
    void runSoon(double seconds = Moment);
    // runSoon(), unless the chain is done.
    void goOn();
    // After trying to open a popup whose dismissal goes on: if none is there, nothing else would.
    void goOnUnlessPopup();
    // After a moment: opens such a popup.
    void openSoon(stage::Callback open);

    bool isDone() const;
    // Unlocks the bars and lets the fish be touched.
    void finish();
    // Locks them until a run that is yet to be asked for gets to the end.
    void reopen();

    // Each makes the chain offer a guide.
    bool isDecorationUnlockShown = false;
    bool isSecondFishGuidePending = false;
    bool isAquariumShopGuidePending = false;

private:
    static constexpr double Moment = 0.2;
    enum class Then { Next, Wait };
    static Then waitIf(bool started) { return started ? Then::Wait : Then::Next; }
    Then waitForPopup() const;

    Then holdBack();
    Then letPopupLeave();
    Then flyGold();
    Then countIcons();
    Then findUnlocks();
    Then guides();
    Then uniqueFish();
    Then fishUnlock();
    Then decorationUnlock();
    Then newStar();
    Then decorationsGuide();
    Then mapEventBowl();
    Then mapEventOffers();
    Then collectionStart();
    Then oceanPassStart();
    Then penguinStart();
    Then specialSale();
    Then dailyBonus();
    Then frog();
    Then endlessTreasure();
    Then mapEventShop();

    MainMenuLayer& m_hub;
    // Of the present run: what it has unlocked, and whether it has opened a popup and gone on.
    FishID m_newFish = 0;
    DecorationsID m_newDecoration = 0;
    bool m_shown = false;
};
